/*
 * Derives from the profile whether sponsoring is offered, and opens its page after reporting the
 * tap.
 */
import { Injectable, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';

import { ProfileService } from '../profile.service';
import { PelmWebsitesLinksService } from '../subscriber-site/pelm-websites-links.service';

/** Customers may be rewarded for bringing their relatives. */
@Injectable({ providedIn: 'root' })
export class SponsoringService {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly profileService = inject(ProfileService);
  private readonly trackingService = inject(TrackingService);

  watchEligibility(): Observable<boolean> {
    // No profile, or a profile without the flag, counts as not eligible. The result follows later
    // profiles as well.
    return this.profileService.getProfile().pipe(map(({ profile }) => !!profile?.isSponsoringEligible));
  }

  openSponsoringPage(screenName: string, cta: string): void {
    this.trackingService.sendCTAEvent(screenName, cta);
    // `cta` serves twice: as the name of the tracking event and as the argument of the link
    // service.
    this.pelmWebsitesLinksService.openSponsoringPage(cta);
  }
}
