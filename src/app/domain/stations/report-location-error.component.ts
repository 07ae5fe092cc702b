/*
 * Opens an external error form for a station, with its fields prefilled through the address. A tap
 * is first reported to the analytics, then the customer identifier is awaited, the address is
 * built and the browser is asked to open it. A browser that fails to open is logged and the user
 * stays where they are.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { BrowserService } from '@core/device/browser.service';
import { TYPEFORM_ELEC_REPORT_ERROR_URL } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { oneTap } from '@core/overlays/one-tap';
import { TrackingService } from '@core/tracking/tracking.service';
import type { ChargingLocation } from '@domain/charging/charging-location';

/** Leads to the form that takes errors about a station; it arrives with what is known filled in. */
@Component({
  selector: 'app-report-location-error',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="curved" (click)="reportError()">
      <ion-icon name="app-chat" aria-hidden="true" />
      <span [innerHTML]="'pages.charging-location.report-pool-error.title' | translate"></span>
      <ion-icon name="app-chevron-forward" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      --ground: var(--pelm-pass-pale);
      --curve: color-mix(in srgb, var(--pelm-pass-pale), var(--ion-color-blue) 12%);
      font-weight: 600;
    }
    span {
      flex: 1;
    }
    ion-icon {
      font-size: 24px;
    }
  `,
})
export class ReportLocationErrorComponent {
  private readonly authService = inject(AuthService);
  private readonly browserService = inject(BrowserService);
  private readonly loggerService = inject(LoggerService);
  private readonly trackingService = inject(TrackingService);
  /**
   * Must already end where the first field can follow, because the fields are appended with no
   * separator in between.
   */
  private readonly form = inject(TYPEFORM_ELEC_REPORT_ERROR_URL);

  readonly location = input.required<ChargingLocation>();
  readonly screenName = input('');

  protected reportError(): Promise<void> {
    // The promise is handed back through oneTap, so the wrapper can tell when the form has been
    // opened.
    return oneTap(() => this.openForm());
  }

  private async openForm(): Promise<void> {
    // Read once before the await, so the event and the form speak of the same station even if the
    // input changes meanwhile.
    const location = this.location();
    this.trackingService.sendCTAEvent(this.screenName(), `signaler-erreur-borne-${location.cpoName ?? ''}`);
    const url = this.form + fieldsOf(location, await this.authService.getRdqId());
    try {
      await this.browserService.open(url);
    } catch (error) {
      // The original failure goes along in the details, as the logged Error is a new one that
      // carries the address.
      this.loggerService.error(new Error(`Unable to open Website URL (${url})`), { url, error });
    }
  }
}

/**
 * The keys are the field names the form expects, so renaming one here breaks its prefilling.
 * Without a customer identifier the placeholder "XXXXX" is sent.
 */
function fieldsOf({ code, displayableLabel, cpoName, msps }: ChargingLocation, customer: string | null): string {
  const fields = {
    idborne: code,
    nomborne: displayableLabel,
    nomcpo: cpoName,
    idrdq: customer ?? 'XXXXX',
    isbornepelmelectric: !!msps?.length,
  };
  // An undefined value becomes an empty text instead of the word "undefined". Encoding keeps
  // spaces and "&" inside a value from splitting it: a label "Gare Sud" gives
  // "nomborne=Gare%20Sud".
  return Object.entries(fields)
    .map(([name, value = '']) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
}
