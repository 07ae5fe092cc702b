/*
 * Shows a button that records a tracking event and then opens the error form for one charging
 * location. The parent hands in the location and the screen name as inputs, and both are read at
 * the moment of the tap, so event and form get the values current by then. The address of the form
 * is injected rather than written here.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TYPEFORM_ELEC_REPORT_ERROR_URL } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { StationFormService } from '@domain/charging/station-form.service';

/** Opens the form for errors about a station, with everything that is known already filled in. */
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
  private readonly stationFormService = inject(StationFormService);
  private readonly trackingService = inject(TrackingService);
  private readonly form = inject(TYPEFORM_ELEC_REPORT_ERROR_URL);

  readonly location = input.required<ChargingLocation>();
  readonly screenName = input('');

  protected async reportError(): Promise<void> {
    // The default keeps the word "undefined" out of the event name, which then just ends in
    // "signaler-erreur-borne-".
    const { cpoName = '', msps } = this.location();
    // Sent before the form opens, so the tap is recorded even if the opening fails.
    this.trackingService.sendCTAEvent(this.screenName(), `signaler-erreur-borne-${cpoName}`);
    // The last argument is false only for an empty list of msps.
    await this.stationFormService.open(this.form, this.location(), !!msps.length);
  }
}
