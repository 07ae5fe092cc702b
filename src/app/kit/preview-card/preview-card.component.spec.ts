import { TestBed } from '@angular/core/testing';

import { PreviewCardComponent } from './preview-card.component';

it('leaves before it comes back with something else, and stays away for nothing', async () => {
  const fixture = TestBed.createComponent(PreviewCardComponent);
  const element = fixture.nativeElement as HTMLElement;
  const shown: unknown[] = [];
  const card = () => element.querySelector('section');
  const give = async (id: string | null) => {
    fixture.componentRef.setInput('id', id);
    await fixture.whenStable();
  };
  const endMove = async () => {
    card()!.dispatchEvent(new Event('animationend'));
    await fixture.whenStable();
  };
  fixture.componentInstance.cardWillShow.subscribe(() => shown.push(fixture.componentInstance.id()));

  await give(null);
  expect(card()).toBeNull();
  await give('a');
  await endMove();
  await give('b');
  await give('c');
  expect(card()!.className).toBe('slide-out-bottom');
  expect(shown).toEqual(['a']);
  await endMove();
  expect(card()!.className).toBe('slide-in-bottom');
  await give(null);
  await endMove();
  expect(card()).toBeNull();
  expect(shown).toEqual(['a', 'c']);
});
