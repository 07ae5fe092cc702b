import { Directive, ElementRef, inject } from '@angular/core';

/** Drops the blanks and dashes of a pasted number: they would count for `maxlength`, and its last digits would be lost. */
@Directive({ selector: 'input[appBareNumber]' })
export class BareNumberDirective {
  constructor() {
    insertBare(inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement);
  }
}

/** Does the same for an input that has another directive already. */
export function insertBare(input: HTMLInputElement): void {
  input.addEventListener('beforeinput', (event) => {
    const typed = event.data ?? '';
    const bare = typed.replace(/\W/g, '');
    // What a phone's keyboard composes cannot be replaced: the browser inserts it in any case.
    if (bare === typed || !event.cancelable) {
      return;
    }
    event.preventDefault();
    if (bare) {
      const { maxLength, selectionStart, selectionEnd, value } = input;
      const [start, end] = [selectionStart ?? value.length, selectionEnd ?? value.length];
      const room = maxLength < 0 ? Infinity : maxLength - value.length + end - start;
      input.setRangeText(bare.slice(0, room), start, end, 'end');
      input.dispatchEvent(new Event('input', { bubbles: true }));
    }
  });
}
