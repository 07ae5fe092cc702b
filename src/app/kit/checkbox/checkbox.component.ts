/*
 * Bridges a native check box and Angular forms. Values come in through the inputs or through
 * `writeValue` and `setDisabledState`; both paths end in the same two signals, which the template
 * and the host classes read. A user's change goes out through `toggle`.
 */
import { Component, forwardRef, input, linkedSignal } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

/** The app's check box. It takes its taps from the label around it. */
@Component({
  selector: 'app-checkbox',
  template: `
    <input
      type="checkbox"
      [checked]="isChecked()"
      [disabled]="isDisabled()"
      (change)="toggle($event.target.checked)"
      (blur)="touched()"
    />
  `,
  styleUrl: './checkbox.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => CheckboxComponent), multi: true }],
  host: { '[class.checked]': 'isChecked()', '[class.disabled]': 'isDisabled()' },
})
export class CheckboxComponent implements ControlValueAccessor {
  readonly checked = input(false);
  readonly disabled = input(false);

  /**
   * A linked signal can be set here, yet takes the input's value again when that input changes, so
   * the latest source wins.
   */
  protected readonly isChecked = linkedSignal(this.checked);
  protected readonly isDisabled = linkedSignal(this.disabled);
  protected touched = (): void => {};
  private changed: (checked: boolean) => void = () => {};

  writeValue(checked: boolean | null): void {
    // A form may write null, for instance on a reset; that shows as unchecked.
    this.isChecked.set(!!checked);
  }

  registerOnChange(changed: (checked: boolean) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(disabled: boolean): void {
    this.isDisabled.set(disabled);
  }

  protected toggle(checked: boolean): void {
    this.isChecked.set(checked);
    this.changed(checked);
  }
}
