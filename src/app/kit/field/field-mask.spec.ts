/*
 * Checks the grouping of digits twice: as a pure function, then through a native input that
 * carries the directive. The helper plays the browser's part, setting value and caret and then
 * dispatching the event, since a value set from code fires none. The host's own listener records
 * what is read after the directive has regrouped the text.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { withMask } from './field-mask';
import { FieldMaskDirective } from './field-mask.directive';

/**
 * 13 digits and 3 separators make 16 characters, exactly the `maxlength` of the host's input.
 */
const PASS = { separator: ' ', groupLength: [4, 4, 4, 1] };

@Component({
  imports: [FieldMaskDirective],
  template: `<input maxlength="16" [appFieldMask]="mask" (input)="heard.set($event.target.value)" />`,
})
class HostComponent {
  readonly mask = PASS;
  readonly heard = signal('');
}

// Old separators are removed before grouping, so misplaced ones do no harm. A full group gets its
// separator at once if another length follows in the mask, hence the blank after '4027'.
it.each([
  ['', ''],
  ['402', '402'],
  ['4027', '4027 '],
  ['40271', '4027 1'],
  ['402718365290', '4027 1836 5290 '],
  ['4027 18365 2907', '4027 1836 5290 7'],
])('groups "%s" as "%s"', (typed, shown) => expect(withMask(typed, PASS)).toBe(shown));

// The only group is also the last, so a separator appears only when text remains: 'abc' stays as
// it is until a fourth character comes.
it('repeats a single group', () => {
  expect(withMask('abcdefg', { separator: '-', groupLength: [3] })).toBe('abc-def-g');
  expect(withMask('abc', { separator: '-', groupLength: [3] })).toBe('abc');
});

describe('A field with a mask', () => {
  /** The bar stands for the caret. */
  function type(before: string, typed: string) {
    const fixture = TestBed.createComponent(HostComponent);
    // Sets the required mask, which the directive reads at the first event.
    fixture.detectChanges();
    const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
    // The first pass lets the directive store the earlier text, against which it compares the
    // second.
    for (const text of [`${before}|`, typed]) {
      const caret = text.indexOf('|');
      // A value set from code is not held to `maxlength`, so the directive's own cut is put to the
      // test.
      input.value = text.replace('|', '');
      input.setSelectionRange(caret, caret);
      input.dispatchEvent(new Event('input'));
    }
    const { value, selectionStart } = input;
    const shown = `${value.slice(0, selectionStart!)}|${value.slice(selectionStart!)}`;
    return { input, shown, heard: fixture.componentInstance.heard };
  }

  // In the first case '40271| 836' has its caret at 5; the text before it regroups to '4027 1', so
  // the caret moves to 6. Where that text ends with a separator, the caret stays in front of it,
  // as in '4027| 8365 '.
  it.each([
    ['is typed at the end of a group', '4027 836', '40271| 836', '4027 1|836 '],
    ['is typed as the last of a group', '402 8365', '4027| 8365', '4027| 8365 '],
    ['is deleted at the start of a group', '4027 1836 5', '4027 |836 5', '4027| 8365 '],
    ['is typed at the end', '402', '4027|', '4027 |'],
    ['is pasted with all others', '', '4027183652907|', '4027 1836 5290 7|'],
    ['is one too many', '4027 1836 52907', '4027 1836 529071|', '4027 1836 5290 7|'],
  ])('keeps the caret behind the same digit when one %s', (_, before, typed, expected) => {
    const { heard, shown } = type(before, typed);
    expect(shown).toBe(expected);
    expect(heard()).toBe(expected.replace('|', ''));
  });

  // The first text has 17 characters, one more than fits, but only 13 once bare.
  it.each([' 4027 1836 5290 7', '4027\u00a01836\u00a05290\u00a07', '4027-1836-5290-7'])(
    'takes all digits of "%s"',
    (data) => {
      const { heard, input } = type('', '40|');
      // The paste replaces the selected '40', whose length is added to the room left.
      input.select();
      input.dispatchEvent(new InputEvent('beforeinput', { data, cancelable: true }));
      expect([input.value, heard()]).toEqual(['4027 1836 5290 7', '4027 1836 5290 7']);
    },
  );

  it('leaves to the browser what it inserts in any case', () => {
    const { input } = type('', '40|');
    // An event made without `cancelable` cannot be prevented, so the handler returns early; being
    // synthetic, it inserts nothing itself.
    input.dispatchEvent(new InputEvent('beforeinput', { data: '40 2', inputType: 'insertCompositionText' }));
    expect(input.value).toBe('40');
  });

  it('lets a separator be deleted, and keeps none at its end', () => {
    // The first pass yields '4027 ', the second takes the blank away; the digits are the same, so
    // it is not added again.
    expect(type('4027', '4027|').shown).toBe('4027|');
    const { heard, input } = type('402', '4027|');
    // Trimming dispatches another input event, so the host hears the shorter value too.
    input.dispatchEvent(new Event('blur'));
    expect([input.value, heard()]).toEqual(['4027', '4027']);
  });
});
