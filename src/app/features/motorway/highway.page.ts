import { Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular';
import { map } from 'rxjs';

import { BottomDrawerComponent } from '@common/bottom-drawer/bottom-drawer.component';
import { lowerDrawerOptions } from '@common/bottom-drawer/lower-drawer-options';
import { LoginDrawerComponent } from '@common/components/login-drawer/login-drawer.component';
import { FRANCE_MAX_BOUNDS } from '@common/mapbox/drawing/map-vocabulary';
import { ReusableMapboxMapAroundMeComponent } from '@common/mapbox/shared-map/reusable-mapbox-map-around-me.component';
import { hasTollAccount } from '@core/customer/has-toll-account';
import { ProfileService } from '@core/customer/profile.service';

@Component({
  selector: 'app-highway',
  imports: [BottomDrawerComponent, IonContent, LoginDrawerComponent, ReusableMapboxMapAroundMeComponent],
  template: `
    <ion-content #content [scrollY]="false" [style.--pelm-map-bottom.px]="(drawer()?.coveredHeight() ?? 0) + 16">
      <app-reusable-mapbox-map-around-me useMapBoxLocation [initMap]="viewDidEnter()" [mapOptions]="mapOptions" />
    </ion-content>
    @if (isGuest()) {
      <app-bottom-drawer [ionContent]="content" [options]="drawerOptions">
        <app-login-drawer trackScreenName="/autoroute/" />
      </app-bottom-drawer>
    }
  `,
})
export class HighwayPage {
  protected readonly isGuest = toSignal(
    inject(ProfileService)
      .getProfile()
      .pipe(map(({ profile }) => !hasTollAccount(profile))),
  );
  protected readonly drawerOptions = lowerDrawerOptions();
  protected readonly mapOptions = { maxBounds: FRANCE_MAX_BOUNDS };
  protected readonly viewDidEnter = signal(false);
  protected readonly drawer = viewChild(BottomDrawerComponent);
  private readonly map = viewChild.required(ReusableMapboxMapAroundMeComponent);

  ionViewWillEnter(): void {
    this.map().onPageDidEnter();
  }

  ionViewDidEnter(): void {
    this.viewDidEnter.set(true);
  }

  ionViewDidLeave(): void {
    this.map().onPageDidLeave();
  }
}
