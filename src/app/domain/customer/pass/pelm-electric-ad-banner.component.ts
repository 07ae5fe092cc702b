/*
 * Shows the advertisement while the banner service allows it. The service's answer arrives in
 * `isWanted` and feeds the writable `isShown`. Closing takes two steps: `close` sets the class for
 * the fade, and the end of that animation calls `rest`, which hides the banner and stores the
 * date. Following the offer stores the date too, once the subscription call has ended. The service
 * is shared, so other banners that keep to the rest disappear as well.
 */
import { Component, inject, input, linkedSignal, output, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

import { PelmElectricAdBannerService } from './pelm-electric-ad-banner.service';
import { PelmElectricSubscriptionService } from './pelm-electric-subscription.service';

/** Advertises the charging pass, in a page or, with the class `pinned`, on its lower edge. */
@Component({
  selector: 'app-pelm-electric-ad-banner',
  imports: [CloseButtonComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <aside class="curved ad" [class.closing]="isClosing()" (animationend)="rest()">
        <button type="button" (click)="open()">
          <img src="/assets/images/pass.svg" alt="" />
          <span>
            <b>{{ 'features.pelm-electric.ad-banner.title' | translate }}</b>
            {{ 'features.pelm-electric.ad-banner.cta' | translate }}
          </span>
        </button>
        @if (displayCloseBtn()) {
          <app-close-button class="on-dark" (click)="close()" />
        }
      </aside>
    }
  `,
  styleUrl: './pelm-electric-ad-banner.component.scss',
})
export class PelmElectricAdBannerComponent {
  private readonly adBannerService = inject(PelmElectricAdBannerService);
  private readonly subscriptionService = inject(PelmElectricSubscriptionService);
  private readonly trackingService = inject(TrackingService);

  readonly screenName = input.required<string>();
  readonly displayCloseBtn = input(true);
  /** Whether the banner stays away for a while after the user has closed or followed it. */
  readonly restrictDisplayByInteraction = input(true);
  readonly ctaClicked = output();

  /**
   * Undefined until the service first answers, so the banner starts hidden.
   */
  private readonly isWanted = toSignal(
    toObservable(this.restrictDisplayByInteraction).pipe(
      switchMap((isRestricted) => this.adBannerService.canDisplayAdBanner(isRestricted)),
    ),
  );
  /**
   * Writable so that `rest` can also hide a banner that ignores the rest, for which the service's
   * answer does not change. The next change of `isWanted` overrides the written value, which
   * brings the banner back after its rest.
   */
  protected readonly isShown = linkedSignal(() => this.isWanted());
  protected readonly isClosing = signal(false);

  protected close(): void {
    this.trackingService.sendCTAEvent(this.screenName(), 'pelm-electric-banniere-fermer');
    this.isClosing.set(true);
  }

  /** Runs once the closed banner has faded. */
  protected rest(): void {
    // The component can outlive the rest; without this reset the banner would come back already
    // fading.
    this.isClosing.set(false);
    this.isShown.set(false);
    void this.adBannerService.refreshAdBannerLastInteractionDate();
  }

  protected async open(): Promise<void> {
    this.ctaClicked.emit();
    this.trackingService.sendCTAEvent(this.screenName(), 'pelm-electric-banniere-voir-offre');
    await this.subscriptionService.subscribe(this.screenName());
    // `subscribe` catches a failed opening itself, so the date is stored in that case too.
    await this.adBannerService.refreshAdBannerLastInteractionDate();
  }
}
