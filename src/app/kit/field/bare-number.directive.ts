import { Directive, ElementRef, inject } from '@angular/core';

/** Takes a number without the blanks and dashes that stand in it elsewhere: for them, a paste would lose its last digits. */
@Directive({ selector: 'input[appBareNumber]', host: { '(beforeinput)': 'insertBare($event)' } })
export class BareNumberDirective {
  private readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  protected insertBare(event: InputEvent): void {
    const typed = event.data ?? '';
    const bare = typed.replace(/\W/g, '');
    if (bare === typed) {
      return;
    }
    event.preventDefault();
    if (bare) {
      const { maxLength, selectionStart, selectionEnd, value } = this.element;
      const [start, end] = [selectionStart ?? value.length, selectionEnd ?? value.length];
      const room = maxLength < 0 ? Infinity : maxLength - value.length + end - start;
      this.element.setRangeText(bare.slice(0, room), start, end, 'end');
      this.element.dispatchEvent(new Event('input', { bubbles: true }));
    }
  }
}
