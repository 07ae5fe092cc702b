import { Directive, ElementRef, forwardRef, inject, input } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

import { type FieldMask, withMask, withoutMask } from './field-mask';

/** Groups what is typed into a field, whose form gets the text as it is shown. */
@Directive({
  selector: 'input[appFieldMask]',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => FieldMaskDirective), multi: true }],
  host: { '(input)': 'regroup()', '(focus)': 'goToEnd()', '(blur)': 'leave()' },
})
export class FieldMaskDirective implements ControlValueAccessor {
  private readonly element = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  readonly mask = input.required<FieldMask>({ alias: 'appFieldMask' });

  private value = '';
  private changed: (value: string) => void = () => {};
  private touched = (): void => {};

  writeValue(value: string | null): void {
    const { maxLength } = this.element;
    this.value = (value ?? '').slice(0, maxLength < 0 ? undefined : maxLength);
    this.element.value = this.value;
  }

  registerOnChange(changed: (value: string) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.element.disabled = isDisabled;
  }

  protected regroup(): void {
    const { value: typed, selectionStart } = this.element;
    const mask = this.mask();
    // Whoever deletes a separator is on the way to the character before it.
    if (withoutMask(typed, mask) === withoutMask(this.value, mask)) {
      return;
    }
    const caret = selectionStart ?? typed.length;
    const isAtEnd = caret === typed.length;
    this.change(withMask(typed, mask));
    if (!isAtEnd) {
      // behind the same character, wherever it stands now
      const before = withMask(typed.slice(0, caret), mask);
      this.moveTo(before.endsWith(mask.separator) ? before.length - mask.separator.length : before.length);
    }
  }

  protected goToEnd(): void {
    // the browser has a place of its own until the tap is over
    setTimeout(() => this.moveTo(this.value.length));
  }

  protected leave(): void {
    if (this.value !== this.value.trim()) {
      this.change(this.value.trim());
    }
    this.touched();
  }

  private change(value: string): void {
    this.writeValue(value);
    this.changed(this.value);
  }

  private moveTo(position: number): void {
    this.element.setSelectionRange(position, position);
  }
}
