/*
 * Gives a guest two ways on, to the guest home page or to the login page. Each handler first
 * reports the choice under this page's screen name, then starts the navigation without waiting for
 * it to end.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';

import { LOGIN_ROUTE } from '@core/auth/login-route';
import { RoutingService } from '@core/routing/routing.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { HeaderLoginComponent } from '@kit/header-login/header-login.component';

/** Tells guests that the app no longer asks them to sign in. */
@Component({
  selector: 'app-information-page',
  imports: [HeaderLoginComponent, IonContent, TranslatePipe],
  templateUrl: './information.page.html',
  styleUrl: './information.page.scss',
})
export class InformationPage {
  private readonly navController = inject(NavController);
  private readonly routingService = inject(RoutingService);
  private readonly trackingService = inject(TrackingService);

  private readonly trackScreenName = 'info-rdq-free';

  /**
   * Ionic calls this at each entry, also when a page kept in the stack comes back into view, where
   * ngOnInit would not run again.
   */
  ionViewDidEnter(): void {
    this.trackingService.trackScreen(this.trackScreenName);
  }

  protected discoverAsGuest(): void {
    this.trackingService.sendCTAEvent(this.trackScreenName, 'info-rdq-sans-compte');
    void this.routingService.goToGuestHomepage();
  }

  protected goToLoginPage(): void {
    this.trackingService.sendCTAEvent(this.trackScreenName, 'info-rdq-free-connexion-compte');
    // The route is one string, and the split makes path segments of it, as 'a/b' becomes ['a',
    // 'b'].
    void this.navController.navigateForward(LOGIN_ROUTE.split('/'));
  }
}
