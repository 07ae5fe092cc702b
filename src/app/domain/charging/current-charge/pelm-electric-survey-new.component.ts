/*
 * Shows one button that asks either for a photo or for an opinion on a charge, as the surveyType
 * input decides. That input picks an entry of surveys, which supplies the label and icon for the
 * template and the form address and event name for the tap. On a tap, the event goes out first and
 * StationFormService then opens the form with the location's details.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TYPEFORM_ELEC_PHOTO_URL, TYPEFORM_ELEC_SURVEY_URL } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { BorneLocationType } from '@map/identifiers/borne-location-type';
import { SurveyType } from '@map/identifiers/survey-type';

import type { ChargeInfo } from '../charging-location';
import { StationFormService } from '../station-form.service';

/** Asks a driver for photos of the charging location, or how the charge went. Each question opens a hosted form. */
@Component({
  selector: 'app-pelm-electric-survey-new',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="curved" (click)="ctaClick()">
      <ion-icon [name]="survey().icon" aria-hidden="true" />
      <span>{{ 'features.pelm-electric.charge-state-info.' + survey().label | translate }}</span>
      <ion-icon name="app-chevron-forward" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      --ground: var(--pelm-pass);
      --curve: #56699a;
      color: #fff;
      font-weight: 600;
    }
    span {
      flex: 1;
      text-wrap: balance;
    }
    ion-icon {
      font-size: 24px;
    }
  `,
})
export class PelmElectricSurveyNewComponent {
  private readonly stationFormService = inject(StationFormService);
  private readonly trackingService = inject(TrackingService);

  /** What analytics call the page. */
  readonly screenName = input('');
  readonly chargingLocation = input.required<NonNullable<ChargeInfo['chargingLocation']>>();
  readonly surveyType = input.required<SurveyType>();
  readonly borneLocationType = input(BorneLocationType.Normal);

  /**
   * Both addresses are injected while the component is being built, because inject works only in
   * an injection context; moved into ctaClick it would throw.
   */
  private readonly surveys = {
    [SurveyType.ChargeSurvey]: {
      form: inject(TYPEFORM_ELEC_SURVEY_URL),
      action: 'pelm-electric-sondage-recharge',
      label: 'charge-survey-cta',
      icon: 'app-chat',
    },
    [SurveyType.PhotoShare]: {
      form: inject(TYPEFORM_ELEC_PHOTO_URL),
      action: 'pelm-electric-partager-une-photo',
      label: 'share-photo-title',
      icon: 'app-camera',
    },
  };
  protected readonly survey = computed(() => this.surveys[this.surveyType()]);

  protected async ctaClick(): Promise<void> {
    const { msps } = this.chargingLocation();
    const { action, form } = this.survey();
    // One provider with the flag is enough, and an empty list gives false.
    const takesPass = msps.some(({ isPelmMsp }) => isPelmMsp);
    const params = new Map<string, string>([['borne_chargingLocation_type', this.borneLocationType()]]);
    // Without listed providers borne_type is left out, so that analytics do not count an unknown
    // as 'autre'. Two providers of which one has isPelmMsp give 'pelm'; two without it give
    // 'autre'.
    if (msps.length) {
      params.set('borne_type', takesPass ? 'pelm' : 'autre');
    }
    // Sent before the form opens, so the tap is counted even when opening fails.
    this.trackingService.sendCTAEvent(this.screenName(), action, params);
    await this.stationFormService.open(form, this.chargingLocation(), takesPass);
  }
}
