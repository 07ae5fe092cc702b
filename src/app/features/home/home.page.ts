import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { NetworkService } from '@core/network/network.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileService } from '@domain/customer/profile.service';
import { VersionLabelComponent } from '@domain/customer/version-label.component';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

/** Tells customers who is signed in, and lets them out. */
@Component({
  selector: 'app-home',
  imports: [
    IonContent,
    LoadingErrorComponent,
    SecondaryButtonComponent,
    SkeletonBlockComponent,
    TranslatePipe,
    VersionLabelComponent,
  ],
  templateUrl: './home.page.html',
  styleUrl: './home.page.scss',
})
export class HomePage {
  private readonly authService = inject(AuthService);
  private readonly networkService = inject(NetworkService);
  private readonly profileService = inject(ProfileService);

  /** Whoever signs out leaves the page as it was. */
  protected readonly state = toSignal(
    this.profileService
      .getProfile()
      .pipe(filter(() => this.authService.authenticationStatus !== AuthenticationStatus.NOT_CONNECTED)),
  );

  protected async changeAccount(): Promise<void> {
    if (await this.networkService.checkNetworkStatus()) {
      await this.authService.changeAccount();
    }
  }

  protected async disconnect(): Promise<void> {
    if (await this.networkService.checkNetworkStatus()) {
      await this.authService.disconnect('/accueil');
    }
  }

  protected nameOf(profile: Profile): string {
    return this.profileService.getFullName(profile);
  }

  protected reload(): void {
    void firstValueFrom(this.profileService.getProfile(true));
  }
}
