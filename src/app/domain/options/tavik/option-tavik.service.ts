import { Injectable, inject } from '@angular/core';
import { type Observable, combineLatest, filter, map, take } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { ConfigService } from '@core/config/config.service';
import { TimeService } from '@core/language/time.service';
import { ModalService } from '@core/overlays/modal.service';
import { type RouteCommand, RoutesService } from '@core/routing/routes.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { ProfileService } from '@domain/customer/profile.service';

import { CommitmentStatus } from '../commitment-status';
import { OptionType } from '../option-type';
import { type SubscribedOption, PaidOptionsService } from '../paid-options.service';

export const CONDITIONS_SCREEN = '/accueil/souscription-option-tavik/CP/';

/** Help around the driving licence, committed to for a year. */
@Injectable({ providedIn: 'root' })
export class OptionTavikService {
  private readonly authService = inject(AuthService);
  private readonly configService = inject(ConfigService);
  private readonly modalService = inject(ModalService);
  private readonly profileService = inject(ProfileService);
  private readonly routesService = inject(RoutesService);
  private readonly timeService = inject(TimeService);
  private readonly trackingService = inject(TrackingService);

  private readonly isEnabled = this.configService.getOptionTavikEnabled();
  private readonly option = inject(PaidOptionsService).follow({
    type: OptionType.OptionTavik,
    isEnabled: this.isEnabled,
    isEligible: ({ isOptionTavikEligible }) => isOptionTavikEligible,
    // any cancellation status hides the option, even the one called "None"
    isShown: ({ cancellationStatus }) => !cancellationStatus,
  });

  canDisplayOffer(): Observable<boolean> {
    return this.option.canOffer;
  }

  canDisplayFeature(): Observable<SubscribedOption | false> {
    return this.option.feature;
  }

  /** The customer's subscription, even a cancelled one that is not shown. */
  getOptionTavikSubscription(): Observable<SubscribedOption | null> {
    return this.option.subscription;
  }

  /** Whether the customer may use what the option brings. */
  canUse(): Observable<boolean> {
    return combineLatest([
      this.isEnabled,
      this.profileService.isCustomerStatusUnpaidOrUnsubscribed(),
      this.option.subscription,
    ]).pipe(
      map(
        ([isEnabled, isBarred, subscription]) => isEnabled && !isBarred && !!subscription && isActivated(subscription),
      ),
    );
  }

  /** The last day of a further year, which begins on the day after the current end. */
  calculateEndDateAfterExtension(): Observable<Date> {
    return this.option.subscription.pipe(
      map((subscription) => subscription?.endDate),
      filter((endDate) => !!endDate),
      take(1),
      map((endDate) => this.timeService.addYears(this.timeService.addDays(this.timeService.parseISO(endDate!), 1), 1)),
    );
  }

  async presentSubscribeConfirmation(isExtension = false): Promise<void> {
    await this.modalService.open(
      async () => (await import('./option-tavik-confirm.component')).OptionTavikConfirmComponent,
      { isExtension },
      { cssClass: 'pop-in-modal', isTracked: true },
    );
  }

  /**
   * Shows the conditions. Answers whether the customer wants to subscribe, where the screen asks for that. Analytics count
   * two views of the conditions, one for the tap and one for the modal.
   */
  async displayConditionsModal(displaySubscribeButton = true): Promise<boolean> {
    this.trackingService.trackScreen(CONDITIONS_SCREEN);
    const wantsToSubscribe = await this.modalService.open(
      async () => (await import('./option-tavik-conditions.component')).OptionTavikConditionsComponent,
      { displaySubscribeButton },
      { isTracked: true },
    );
    return !!wantsToSubscribe;
  }

  /** The page of the subscription, or else of the offer. Null leads nowhere. */
  async getDestinationForIncomingLink(): Promise<RouteCommand | null> {
    if (!(await this.authService.isAuthorized())) {
      return this.routesService.unauthenticatedHomepage();
    }
    const { isEnabled, isEligible, subscription } = await this.option.readAnew();
    if (isEnabled && subscription && isActivated(subscription)) {
      return ['tabs', 'home', 'option-tavik', 'detail'];
    }
    return isEnabled && isEligible ? ['tabs', 'home', 'option-tavik', 'presentation'] : null;
  }
}

export const isActivated = ({ commitmentStatus }: SubscribedOption): boolean =>
  commitmentStatus !== CommitmentStatus.SubscriptionInProgress;
