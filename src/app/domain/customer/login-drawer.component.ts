import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

import { AuthenticationService } from '@core/auth/authentication.service';
import { ConfigService } from '@core/config/config.service';
import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** Invites guests to sign in, where customers see their last journey or charge. */
@Component({
  selector: 'app-login-drawer',
  imports: [SecondaryButtonComponent, TranslatePipe],
  template: `
    <p>
      <b>{{ 'pages.highway.connect' | translate }}</b> {{ 'pages.highway.info-connection' | translate }}
    </p>
    <button type="button" class="button" (click)="login()">{{ 'pages.highway.i-login' | translate }}</button>
    <app-secondary-button
      [text]="(isElecTab() ? 'pages.charging-pools-around-me.order-pass' : 'pages.highway.become-customer') | translate"
      (clicked)="register()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 12px;
      padding: 0 var(--pelm-side);
    }
    p {
      align-self: stretch;
    }
  `,
})
export class LoginDrawerComponent {
  private readonly authenticationService = inject(AuthenticationService);
  private readonly browserService = inject(BrowserService);
  private readonly configService = inject(ConfigService);
  private readonly loggerService = inject(LoggerService);

  readonly isElecTab = input(false);
  readonly trackScreenName = input('');

  protected login(): void {
    void this.authenticationService.login(this.trackScreenName());
  }

  protected register(): void {
    if (this.isElecTab()) {
      void this.openPassOffer();
    } else {
      void this.authenticationService.register(this.trackScreenName());
    }
  }

  private async openPassOffer(): Promise<void> {
    const infos = await firstValueFrom(this.configService.getPelmElecConfigInfos());
    if (infos?.linkPassPelmNotAuthenticated) {
      await this.browserService.open(infos.linkPassPelmNotAuthenticated);
    } else {
      this.loggerService.error('Cannot open pelm pass unauthenticated link. Impossible to fetch pelmElecConfigInfos');
    }
  }
}
