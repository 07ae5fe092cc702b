/*
 * Drives one card from nothing to an item, on to another item and back to nothing. The end of each
 * slide is dispatched by hand, so each state between two slides can be checked.
 */
import { TestBed } from '@angular/core/testing';

import { PreviewCardComponent } from './preview-card.component';

it('leaves before it comes back with something else, and stays away for nothing', async () => {
  const fixture = TestBed.createComponent(PreviewCardComponent<string | null>);
  const element = fixture.nativeElement as HTMLElement;
  const shown: unknown[] = [];
  const card = () => element.querySelector('section');
  const content = () => fixture.componentInstance.shown();
  const give = async (id: string | null, item = id) => {
    fixture.componentRef.setInput('id', id);
    fixture.componentRef.setInput('item', item);
    await fixture.whenStable();
  };
  const endMove = async () => {
    // Sent from the section itself, as the template ignores an animation that ends on something
    // inside the card.
    card()!.dispatchEvent(new Event('animationend'));
    await fixture.whenStable();
  };
  fixture.componentInstance.cardWillShow.subscribe(() => shown.push(fixture.componentInstance.id()));

  await give(null);
  expect(card()).toBeNull();
  await give('a');
  await endMove();
  await give('a', 'news of a');
  expect(content()).toBe('news of a');
  // 'c' overtakes 'b' before 'a' has left, so 'b' is neither shown nor announced.
  await give('b');
  await give('c');
  expect(card()!.className).toBe('slide-out-bottom');
  expect(content()).toBe('news of a');
  expect(shown).toEqual(['a']);
  await endMove();
  expect(card()!.className).toBe('slide-in-bottom');
  expect(content()).toBe('c');
  await give(null);
  await endMove();
  expect(card()).toBeNull();
  expect(shown).toEqual(['a', 'c']);
});
