/*
 * Taps a disabled chip and then an enabled one, and records callbacks and emitted indexes in one
 * list, so that their order is checked too.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { RadioChipComponent } from './radio-chip.component';

it('makes a chip active by a tap unless it is disabled', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(RadioChipComponent);
  const happened: unknown[] = [];
  fixture.componentRef.setInput('buttons', [
    { text: 'a', icon: '', onclick: () => happened.push('a') },
    { text: 'b', icon: '', disabled: true, onDisabled: () => happened.push('not b') },
    { text: 'c', icon: '' },
  ]);
  fixture.componentRef.setInput('activeIndex', 2);
  fixture.componentInstance.activeIndexChange.subscribe((index) => happened.push(index));
  await fixture.whenStable();
  const chips: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('button')];
  const active = (): number => chips.findIndex((chip) => chip.ariaPressed === 'true');
  expect(active()).toBe(2);

  chips[1].click();
  chips[0].click();
  await fixture.whenStable();
  // The disabled chip runs its own callback and emits no index. For 'a' the index 0 comes before
  // its onclick.
  expect(happened).toEqual(['not b', 0, 'a']);
  // The activeIndex input still holds 2, so the chip moved by the component's own state.
  expect(active()).toBe(0);
});
