import { Injectable, inject } from '@angular/core';
import { type Observable, combineLatest, map } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { type DateInterval, TimeService } from '@core/language/time.service';
import { type RouteCommand, RoutesService } from '@core/routing/routes.service';

import { CancellationStatus } from '../cancellation-status';
import { OptionType } from '../option-type';
import { type SubscribedOption, PaidOptionsService } from '../paid-options.service';

/** Breakdown cover for the dates of one trip. */
@Injectable({ providedIn: 'root' })
export class OptionDovelService {
  private readonly configService = inject(ConfigService);
  private readonly paidOptionsService = inject(PaidOptionsService);
  private readonly routesService = inject(RoutesService);
  private readonly timeService = inject(TimeService);

  private readonly isEnabled = this.configService.getOptionDovelEnabled();
  private readonly option = this.paidOptionsService.follow({
    type: OptionType.OptionDovel,
    isEnabled: this.isEnabled,
    isEligible: ({ isOptionDovelEligible }) => isOptionDovelEligible,
    isShown: ({ cancellationStatus }) => cancellationStatus !== CancellationStatus.CancelledStillCovered,
  });

  /** Guests see the advertisement, too: only the offer itself checks who may have the option. */
  canAdvertise(): Observable<boolean> {
    return combineLatest([this.isEnabled, this.option.subscription, this.option.isOrdered]).pipe(
      map(([isEnabled, subscription, isOrdered]) => isEnabled && !subscription && !isOrdered),
    );
  }

  canPresentOffer(): Observable<boolean> {
    return this.option.canOffer;
  }

  canDisplayFeature(): Observable<SubscribedOption | false> {
    return this.option.feature;
  }

  /** The customer's subscription, even a cancelled one that still runs. */
  getOptionDovelSubscription(): Observable<SubscribedOption | null> {
    return this.option.subscription;
  }

  /** The period starts at midnight, when its first day begins. */
  hasPeriodStarted({ startDate }: SubscribedOption): boolean {
    return !!startDate && this.timeService.startOfToday() >= this.timeService.parseISO(startDate);
  }

  subscribeToOptionDovel(days: DateInterval): Promise<SubscribedOption | null> {
    return this.paidOptionsService.order(OptionType.OptionDovel, days);
  }

  /**
   * The page of the subscription, or else of the offer. For those who may have neither, or whose profile cannot be read
   * now, the home page of guests.
   */
  async getDestinationForIncomingLink(): Promise<RouteCommand> {
    const { isEnabled, isEligible, isProfileNew, subscription } = await this.option.readAnew();
    return isEnabled && isEligible && isProfileNew
      ? ['tabs', 'home', 'option-dovel', subscription ? 'detail' : 'presentation']
      : this.routesService.unauthenticatedHomepage();
  }
}
