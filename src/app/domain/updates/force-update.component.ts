/*
 * Shows the forced update prompt, whose one button leads to the store. Nothing here closes the
 * prompt: it stays open after a press, and taking it down is left to `AppUpdateService`, which
 * holds its abort signal. That service loads this component with a dynamic import, while the
 * component imports the service statically; static imports on both sides would form a cycle.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PelmLogoComponent } from '@kit/pelm-logo/pelm-logo.component';

import { AppUpdateService } from './app-update.service';

/** Asks for a newer version of the app. The user cannot leave this screen without one. */
@Component({
  selector: 'app-force-update',
  imports: [PelmLogoComponent, TranslatePipe],
  template: `
    <app-pelm-logo />
    <h2>{{ 'modals.force-update.title' | translate }}</h2>
    <p>{{ 'modals.force-update.message' | translate }}</p>
    <button type="button" class="button" (click)="openStore()">
      {{ 'modals.force-update.button-update-label' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 100%;
      align-content: safe center;
      justify-items: center;
      padding: 24px var(--pelm-side);
      overflow-y: auto;
      background: rgba(34, 48, 63, 0.93);
      color: #fff;
      text-align: center;
      text-wrap: balance;
    }
    app-pelm-logo {
      margin-bottom: 40px;
      zoom: 0.5;
    }
    h2 {
      max-width: 340px;
      font-size: min(2.1333rem, 9vw);
      line-height: 1.25;
      letter-spacing: -0.015em;
    }
    p {
      max-width: 340px;
      margin: 12px 0 32px;
    }
  `,
})
export class ForceUpdateComponent {
  private readonly appUpdateService = inject(AppUpdateService);

  /**
   * The service logs a failure to open the store, so the template can ignore the promise.
   */
  openStore(): Promise<void> {
    return this.appUpdateService.openStore();
  }
}
