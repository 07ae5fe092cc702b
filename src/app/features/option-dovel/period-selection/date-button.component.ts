/*
 * Draws a card with a date, or with a placeholder while there is none, and a cross that asks for
 * the date to be cleared. It keeps no state: taps go out as events, and the display changes when
 * the parent passes in another text. An empty text is what counts as no date, which hides the
 * cross and makes the placeholder visible.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

/** A date that is chosen elsewhere, and can be cleared. */
@Component({
  selector: 'app-date-button',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="date" [disabled]="disabled()" (click)="clicked.emit()">
      <ion-icon name="app-calendar" color="primary" aria-hidden="true" />
      <span [class.empty]="!text()">{{ placeholder() }}</span>
      <b>{{ text() }}</b>
    </button>
    @if (text()) {
      <button
        type="button"
        class="touch"
        [attr.aria-label]="('common.a11y.clear' | translate) + ' : ' + placeholder()"
        (click)="clear.emit()"
      >
        <ion-icon name="app-close" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      padding-right: 16px;
    }
    :host(.disabled) {
      box-shadow: none;
    }
    .date {
      flex: 1;
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: var(--pelm-control);
      padding: 8px 16px;
    }
    .date > ion-icon {
      font-size: 24px;
    }
    .date:disabled > ion-icon {
      opacity: 0.5;
    }
    /* Beside a date, the placeholder is there for screen readers only. */
    span:not(.empty) {
      position: absolute;
      width: 1px;
      height: 1px;
      overflow: hidden;
      clip-path: inset(50%);
      white-space: nowrap;
    }
    .empty {
      color: var(--pelm-soft);
    }
    b {
      font-weight: 600;
    }
    .touch {
      display: grid;
      color: var(--ion-color-medium-dark);
      font-size: 20px;
    }
  `,
  host: { class: 'card', '[class.disabled]': 'disabled()' },
})
export class DateButtonComponent {
  /**
   * The date already formatted for display. Once it is filled, the placeholder stays in the page
   * for screen readers and also completes the label of the cross.
   */
  readonly text = input('');
  readonly placeholder = input('');
  /**
   * Applies to the date button and the look of the card. The cross depends on the text alone.
   */
  readonly disabled = input(false);
  /**
   * Not called click, because native click events bubble up to the host, and a parent listening
   * for that name would also hear taps on the cross.
   */
  readonly clicked = output();
  readonly clear = output();
}
