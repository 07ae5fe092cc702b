/*
 * Tells whether the Tavik option can be offered, shown and used. PaidOptionsService supplies the
 * first two from the conditions given here; the third joins the switch, the customer's standing
 * and the subscription itself.
 */
import { Injectable, inject } from '@angular/core';
import { type Observable, combineLatest, map } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { ProfileService } from '@domain/customer/profile.service';

import { CommitmentStatus } from './commitment-status';
import { OptionType } from './option-type';
import { type SubscribedOption, PaidOptionsService } from './paid-options.service';

/** Help around the driving licence, committed to for a year. */
@Injectable({ providedIn: 'root' })
export class OptionTavikService {
  private readonly profileService = inject(ProfileService);

  private readonly isEnabled = inject(ConfigService).getOptionTavikEnabled();
  private readonly option = inject(PaidOptionsService).follow({
    type: OptionType.OptionTavik,
    isEnabled: this.isEnabled,
    isEligible: ({ isOptionTavikEligible }) => isOptionTavikEligible,
    // each status hides it, the one called "None" too
    isShown: ({ cancellationStatus }) => !cancellationStatus,
  });

  canDisplayOffer(): Observable<boolean> {
    return this.option.canOffer;
  }

  canDisplayFeature(): Observable<SubscribedOption | false> {
    return this.option.feature;
  }

  /** Whether the customer may use what the option brings. */
  canUse(): Observable<boolean> {
    // Takes the subscription, not the feature, so isShown plays no part: an option that is
    // cancelled but still covers is hidden by canDisplayFeature and can yet be used.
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
}

/**
 * Decided by exclusion: Retractable, Cancellable and Commited count as activated, and so does a
 * missing status.
 */
export const isActivated = ({ commitmentStatus }: SubscribedOption): boolean =>
  commitmentStatus !== CommitmentStatus.SubscriptionInProgress;
