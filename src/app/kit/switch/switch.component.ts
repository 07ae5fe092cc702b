/*
 * Draws a native checkbox as a sliding switch and keeps its state in a two-way model. The model
 * sets the box, and a change by the user is written back to it. The look is CSS alone: the knob is
 * the box's `::before`, and its 20px of travel is the 51px track less the 27px knob and 2px at
 * either end.
 */
import { Component, input, model } from '@angular/core';

/** Switches something on and off at once. */
@Component({
  selector: 'app-switch',
  template: `
    <input
      type="checkbox"
      role="switch"
      [attr.aria-label]="label()"
      [checked]="checked()"
      [disabled]="disabled()"
      (change)="checked.set($event.target.checked)"
    />
  `,
  styles: `
    input {
      appearance: none;
      position: relative;
      display: block;
      width: 51px;
      height: 31px;
      margin: 0;
      border-radius: 16px;
      background: #c9d0d8;
      transition: background 200ms;
    }
    input::before {
      content: '';
      position: absolute;
      top: 2px;
      left: 2px;
      width: 27px;
      height: 27px;
      border-radius: 50%;
      background: #fff;
      box-shadow: 0 2px 4px rgba(var(--ion-color-dark-rgb), 0.25);
      transition: transform 200ms;
    }
    input:checked {
      background: var(--ion-color-primary);
    }
    input:checked::before {
      transform: translateX(20px);
    }
    input:disabled {
      opacity: 0.5;
    }
    input:focus-visible {
      outline: var(--pelm-focus);
      outline-offset: 2px;
    }
  `,
})
export class SwitchComponent {
  /** The name for screen readers, needed where no `<label>` surrounds the switch. */
  readonly label = input<string>();
  /**
   * A model, not an input, because the template itself sets it; a parent bound with `[(checked)]`
   * gets the new value.
   */
  readonly checked = model(false);
  readonly disabled = input(false);
}
