/*
 * Reads the tweets about a saved travel through NavigationBffService. Before the request goes out,
 * it registers with RequestsToInterceptService how that request is to be treated: cached, retried,
 * and with a modal when it fails.
 */
import { Injectable, inject } from '@angular/core';
import { type Observable, defer } from 'rxjs';

import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';

import { NavigationBffService } from './navigation-bff.service';
import type { Tweet } from './traffic';

/** What people write about the roads of a saved travel. An answer serves for a minute. */
@Injectable({ providedIn: 'root' })
export class TweetService {
  private readonly navigationBffService = inject(NavigationBffService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);

  getTweetsByTravel(travelId: number): Observable<Tweet[]> {
    // Deferred, so that the rule is registered at each subscription, just ahead of its request,
    // and not when the method is merely called.
    return defer(() => {
      this.requestsToInterceptService.addRequestToIntercept({
        url: `/navigation/${travelId}/tweets`,
        openModalNetworkDisabled: true,
        openModalHttpError: true,
        retryRequest: true,
        cache: true,
        maxCacheAge: 60_000,
      });
      return this.navigationBffService.getTweetsByTravelId(travelId);
    });
  }
}
