import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ConfigService } from '@core/config/config.service';

import { CancellationStatus } from './cancellation-status';
import { OptionType } from './option-type';
import { type SubscribedOption, PaidOptionsService } from './paid-options.service';

/** Breakdown cover for the dates of one trip. */
@Injectable({ providedIn: 'root' })
export class OptionDovelService {
  private readonly option = inject(PaidOptionsService).follow({
    type: OptionType.OptionDovel,
    isEnabled: inject(ConfigService).getOptionDovelEnabled(),
    isEligible: ({ isOptionDovelEligible }) => isOptionDovelEligible,
    isShown: ({ cancellationStatus }) => cancellationStatus !== CancellationStatus.CancelledStillCovered,
  });

  canPresentOffer(): Observable<boolean> {
    return this.option.canOffer;
  }

  canDisplayFeature(): Observable<SubscribedOption | false> {
    return this.option.feature;
  }
}
