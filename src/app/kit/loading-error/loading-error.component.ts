/*
 * Shows a failure in place and emits an event without a payload when its button is pressed. It
 * does not know what failed: `LoadedDirective` creates it, gives its host the role `alert` and
 * answers the event by reloading the resource. Without a listener the button has no effect.
 */
import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** Takes the place of a block that did not load, and offers to try again. `--error-ground` sets its background. */
@Component({
  selector: 'app-loading-error',
  imports: [IonIcon, SecondaryButtonComponent, TranslatePipe],
  template: `
    <p>
      <ion-icon name="app-warning-round" aria-hidden="true" />
      {{ 'components.loading-error.content' | translate }}
    </p>
    <app-secondary-button [text]="'components.loading-error.button' | translate" (clicked)="reloadPageEvent.emit()" />
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      padding: 16px 16px 8px;
      border-radius: var(--pelm-radius);
      background: var(--error-ground, var(--ion-background-color));
    }
    p {
      display: flex;
      align-items: center;
      gap: 8px;
      font-weight: 600;
    }
    ion-icon {
      font-size: 24px;
    }
  `,
})
export class LoadingErrorComponent {
  /**
   * `LoadedDirective` subscribes to this on the instance, outside a template, so a rename has to
   * be made there too.
   */
  readonly reloadPageEvent = output();
}
