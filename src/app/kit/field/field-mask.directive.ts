import { Directive, ElementRef, inject, input } from '@angular/core';

import { insertBare } from './bare-number.directive';
import { type FieldMask, withMask, withoutMask } from './field-mask';

/** Groups the characters typed into a native input before other listeners read its value. */
@Directive({
  selector: 'input[appFieldMask]',
  host: { '(focus)': 'goToEnd()', '(blur)': 'trim()' },
})
export class FieldMaskDirective {
  private readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  readonly mask = input.required<FieldMask>({ alias: 'appFieldMask' });

  private text = '';

  constructor() {
    insertBare(this.element);
    this.element.addEventListener('input', () => this.regroup(), { capture: true });
  }

  protected goToEnd(): void {
    // The browser places the caret when a tap ends, so it moves to the end after that, unless a key was pressed
    // meanwhile.
    const timer = setTimeout(() => this.moveTo(this.element.value.length));
    this.element.addEventListener('keydown', () => clearTimeout(timer), { once: true });
  }

  protected trim(): void {
    const { value } = this.element;
    if (value !== value.trim()) {
      this.element.value = value.trim();
      this.element.dispatchEvent(new Event('input', { bubbles: true }));
    }
  }

  private regroup(): void {
    const { value: typed, selectionStart, maxLength } = this.element;
    const mask = this.mask();
    // A deleted separator is not put back, so that the next deletion reaches the character before it.
    if (withoutMask(typed, mask) !== withoutMask(this.text, mask)) {
      this.element.value = withMask(typed, mask).slice(0, maxLength < 0 ? undefined : maxLength);
      if (selectionStart !== null && selectionStart < typed.length) {
        // The caret stays behind the same character, wherever that stands now.
        const before = withMask(typed.slice(0, selectionStart), mask);
        this.moveTo(before.endsWith(mask.separator) ? before.length - mask.separator.length : before.length);
      }
    }
    this.text = this.element.value;
  }

  private moveTo(position: number): void {
    this.element.setSelectionRange(position, position);
  }
}
