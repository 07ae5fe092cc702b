/*
 * Shows a banner until its button or a timer hides it, with one signal driving the template. Both
 * `tempShow` and `hide` clear the pending timer, so at most one runs and the latest call sets the
 * end.
 */
import { Component, DestroyRef, inject, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

/** A red banner over the page: the server failed. */
@Component({
  selector: 'app-header-generic-error',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (!hidden()) {
      <header role="alert">
        <ion-icon name="app-warning" aria-hidden="true" />
        <span [innerHTML]="'components.header-generic-error.title' | translate"></span>
        <button type="button" class="touch" [attr.aria-label]="'common.a11y.close' | translate" (click)="hide()">
          <ion-icon name="app-close-circle" aria-hidden="true" />
        </button>
      </header>
    }
  `,
  styleUrl: './header-generic-error.component.scss',
})
export class HeaderGenericErrorComponent {
  readonly closeEvent = output();

  readonly hidden = signal(true);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    // Keeps a pending timer from calling `hide()` after the component is gone.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  /**
   * Leaves a running timer alone: the banner still closes when that one ends.
   */
  show(): void {
    this.hidden.set(false);
  }

  tempShow(milliseconds: number): void {
    clearTimeout(this.timer);
    this.show();
    this.timer = setTimeout(() => this.hide(), milliseconds);
  }

  hide(): void {
    // After a click on the button, a timer left running would emit the event a second time.
    clearTimeout(this.timer);
    this.hidden.set(true);
    this.closeEvent.emit();
  }
}
