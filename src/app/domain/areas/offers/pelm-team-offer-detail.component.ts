/*
 * Shows a club partner's offer and opens its coupon as a PDF. The view and the use of the coupon
 * are each reported twice, to analytics and to `PelmTeamService`, which receives the whole offer.
 * The brand, the coupon button and the legal notice appear only when the offer has them.
 */
import { Component, type OnInit, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PdfService } from '@core/device/pdf.service';
import { IonIcon } from '@core/icons/ion-icon';
import { LoadingService } from '@core/overlays/loading.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { PelmTeamService } from '@domain/options/club/pelm-team.service';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { StoryComponent } from '@kit/story/story.component';

import type { PelmTeamOffer } from '../area';

/**
 * Views add the offer's title to this path. Taps are sent under the bare path, with the title in
 * the name of the action instead.
 */
const SCREEN = '/pelm-team-presentation/pelm-team/offre-aire';

/** A partner's offer to members of the club, with its coupon. */
@Component({
  selector: 'app-pelm-team-offer-detail',
  imports: [FormatDateTimePipe, IonIcon, StoryComponent, TranslatePipe],
  template: `
    @let offer = pelmTeamOffer();
    @let end = offer.endDate | formatDateTime: 'DD/MM/YYYY';
    <app-story
      [heading]="offer.title"
      [imageUrl]="offer.imageUrl"
      [dates]="end && ('common.until' | translate) + ' ' + end"
    >
      <p>{{ offer.description }}</p>
      @if (offer.brandName; as brand) {
        <p class="fact">
          <ion-icon name="app-destination" aria-hidden="true" /><b>{{ brand }}</b>
        </p>
      }
      @if (offer.offerUrl; as url) {
        <button type="button" class="button" (click)="displayCoupon(url)">
          {{ 'pages.pelm-team.offer-detail.display-coupon' | translate }}
        </button>
      }
      @if (offer.legalNotice; as notice) {
        <p class="legal">{{ notice }}</p>
      }
    </app-story>
  `,
  styles: `
    app-story {
      --picture-fit: contain; /* the picture may hold words */
    }
  `,
})
export class PelmTeamOfferDetailComponent implements OnInit {
  private readonly loadingService = inject(LoadingService);
  private readonly pdfService = inject(PdfService);
  private readonly pelmTeamService = inject(PelmTeamService);
  private readonly trackingService = inject(TrackingService);

  readonly pelmTeamOffer = input.required<PelmTeamOffer>();

  /**
   * Runs once for each opened modal, when the required input can be read. For an offer titled
   * "club", the screen ends in "/offre-aire/club".
   */
  ngOnInit(): void {
    this.trackingService.trackScreen(`${SCREEN}/${this.pelmTeamOffer().title}`);
    this.pelmTeamService.trackOfferDisplay(this.pelmTeamOffer());
  }

  /**
   * Both reports go out before the PDF opens, so a use is counted even when opening fails. The
   * failure is swallowed at the end, so the click handler's promise does not reject on it.
   */
  protected async displayCoupon(url: string): Promise<void> {
    this.trackingService.sendCTAEvent(SCREEN, `affichage-coupon-${this.pelmTeamOffer().title}`);
    this.pelmTeamService.trackOfferUsage(this.pelmTeamOffer());
    // The service has already logged the failure.
    await this.loadingService.cover(() => this.pdfService.openPdf(url)).catch(() => {});
  }
}
