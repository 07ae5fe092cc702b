/*
 * Wires the Dovel option to the generic PaidOptionsService: it hands over a switch and two
 * conditions, and gets back streams for the offer, the feature, the subscription and the order
 * state. The methods pass these streams on or, for the advertisement, combine them.
 */
import { Injectable, inject } from '@angular/core';
import { type Observable, combineLatest, map } from 'rxjs';

import { ConfigService } from '@core/config/config.service';

import { CancellationStatus } from './cancellation-status';
import { OptionType } from './option-type';
import { type SubscribedOption, PaidOptionsService } from './paid-options.service';

/** Breakdown cover for the dates of one trip. */
@Injectable({ providedIn: 'root' })
export class OptionDovelService {
  private readonly isEnabled = inject(ConfigService).getOptionDovelEnabled();
  private readonly option = inject(PaidOptionsService).follow({
    type: OptionType.OptionDovel,
    isEnabled: this.isEnabled,
    isEligible: ({ isOptionDovelEligible }) => isOptionDovelEligible,
    // Only this one status hides the card; an option with another status, or with none, stays
    // visible.
    isShown: ({ cancellationStatus }) => cancellationStatus !== CancellationStatus.CancelledStillCovered,
  });

  /** To guests, too: only the offer itself asks who may have it. */
  canAdvertise(): Observable<boolean> {
    // Gives nothing until all three streams have emitted once.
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
}
