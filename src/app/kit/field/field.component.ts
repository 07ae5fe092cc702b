import { Component, ElementRef, effect, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

let count = 0;

/**
 * A field with what is wrong with it: `<app-field label="Numéro" [error]="error()"><input [formControl]="number" /></app-field>`.
 * The native input or text area keeps its own attributes and its form; another button may stand beside it.
 */
@Component({
  selector: 'app-field',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './field.component.html',
  styleUrl: './field.component.scss',
  host: { class: 'form-field', '[class.alert]': 'error()', '[class.success]': '!error() && success()' },
})
export class FieldComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly label = input.required<string>();
  readonly error = input('');
  readonly success = input('');
  readonly hint = input('');

  protected readonly id = `field-${++count}`;

  constructor() {
    effect(() => {
      const control = this.control;
      control.id = this.id;
      control.placeholder = ' '; // the styles recognise an empty field by its visible placeholder
      control.ariaInvalid = this.error() ? 'true' : null;
      control.setAttribute('aria-describedby', `${this.id}-message`);
    });
  }

  protected clear(): void {
    this.control.value = '';
    this.control.dispatchEvent(new Event('input', { bubbles: true }));
    this.control.focus();
  }

  private get control(): HTMLInputElement | HTMLTextAreaElement {
    return this.element.querySelector('input, textarea')!;
  }
}
