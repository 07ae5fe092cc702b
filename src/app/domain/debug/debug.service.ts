import { Injectable, inject } from '@angular/core';
import { Subject } from 'rxjs';

import { OidcService } from '@core/auth/oidc.service';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { NavigationService } from '@domain/guidance/navigation.service';

const CLICKS_TARGET = 7;
const WINDOW_MS = 4000;

/** What the debug menu tells, and its button, which testers see when they tap often enough in a short time. */
@Injectable({ providedIn: 'root' })
export class DebugService {
  private readonly geolocationService = inject(GeolocationService);
  private readonly navigationService = inject(NavigationService);
  private readonly oidcService = inject(OidcService);

  readonly canDisplayBtn = new Subject<boolean>();

  private clickCount = 0;
  /** The time in which the taps count: it starts with the first tap, and later ones do not extend it. */
  private window?: ReturnType<typeof setTimeout>;

  debugMenuClickSequence(): void {
    this.window ??= setTimeout(() => this.startAnew(), WINDOW_MS);
    this.clickCount++;
    if (this.clickCount === CLICKS_TARGET) {
      this.canDisplayBtn.next(true);
    } else if (this.clickCount > CLICKS_TARGET) {
      this.startAnew();
    }
  }

  hideDebugBtn(): void {
    this.canDisplayBtn.next(false);
  }

  getDebugSettings(): { navigation: { simulating: boolean }; geolocation: PositionOptions } {
    return {
      navigation: { simulating: this.navigationService.getSimulating() },
      geolocation: this.geolocationService.getGeolocationOptions(),
    };
  }

  /** Whether the sign-in plugin holds a customer's tokens. */
  isAuthenticated(): Promise<boolean> {
    return this.oidcService.isAuthorized();
  }

  private startAnew(): void {
    clearTimeout(this.window);
    this.window = undefined;
    this.clickCount = 0;
  }
}
