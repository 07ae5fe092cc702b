/*
 * Turns the stream of the customer's charge and the stream of its time into signals for the
 * sheet's template. Station, survey and phone number are computed from the one charge signal, so
 * they change together, and a null charge leaves neither station nor survey. The sheet never
 * requests a charge; it shows what the charge service tells. Its one action reports the tap to
 * tracking and then calls for help at the station.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { LoadingService } from '@core/overlays/loading.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { Utils } from '@core/utils/utils';
import { HelpService } from '@domain/customer/account/help.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { SurveyType } from '@map/identifiers/survey-type';

import { ChargeState } from '../charge-state';
import { ChargingLocationService } from '../charging-location.service';
import { PelmElectricChargeInfoComponent } from './pelm-electric-charge-info.component';
import { PelmElectricChargeService } from './pelm-electric-charge.service';
import { PelmElectricSurveyNewComponent } from './pelm-electric-survey-new.component';

/** What is asked of a driver at the station, and afterwards. */
const SURVEYS: Partial<Record<ChargeState, SurveyType>> = {
  [ChargeState.InProgress]: SurveyType.PhotoShare,
  [ChargeState.Finished]: SurveyType.ChargeSurvey,
};

/** The customer's charge on a sheet of its own: where it is, how long it lasts, and who helps. */
@Component({
  selector: 'app-pelm-electric-charge-state',
  imports: [
    CloseButtonComponent,
    IonIcon,
    PelmElectricChargeInfoComponent,
    PelmElectricSurveyNewComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './pelm-electric-charge-state.component.html',
  styleUrl: './pelm-electric-charge-state.component.scss',
  host: { class: 'pop-in' },
})
export class PelmElectricChargeStateComponent {
  private readonly chargeService = inject(PelmElectricChargeService);
  private readonly chargingLocationService = inject(ChargingLocationService);
  private readonly helpService = inject(HelpService);
  private readonly loadingService = inject(LoadingService);
  private readonly trackingService = inject(TrackingService);

  readonly modalRef = injectModalRef();

  protected readonly screenPath = '/charge-state-modal/';
  /**
   * Undefined until the service has an answer and null when no charge is known; the signals below
   * treat both alike. The subscription ends with the component.
   */
  protected readonly charge = toSignal(this.chargeService.getChargeInfo());
  /**
   * The service replays its last time, so a sheet opened during a charge need not wait a second
   * for it.
   */
  protected readonly timeDisplay = toSignal(this.chargeService.getTimerSubject(), { initialValue: '' });
  protected readonly chargingLocation = computed(() => this.charge()?.chargingLocation);
  /**
   * Without a charge the state counts as Unknown, which has no entry in SURVEYS, so the result is
   * undefined.
   */
  protected readonly surveyType = computed(() => SURVEYS[this.charge()?.chargeState ?? ChargeState.Unknown]);
  /**
   * For reading only; the call below takes the unformatted number of the station.
   */
  protected readonly phoneNumber = computed(() =>
    this.chargingLocationService.getFormatedPoolNumber(this.chargingLocation()),
  );

  protected async callPoolCustomerService(): Promise<void> {
    const { displayableLabel = '', phoneNumber = '' } = this.chargingLocation() ?? {};
    // Sent before the call, so the tap is reported even when the call then fails.
    this.trackingService.sendCTAEvent(this.screenPath, `pool-details-${Utils.toSlug(displayableLabel)}-appeler`);
    await this.loadingService.cover(() => this.helpService.call(phoneNumber));
  }
}
