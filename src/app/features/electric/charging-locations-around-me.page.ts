import { Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { LoginDrawerComponent } from '@domain/customer/login-drawer.component';
import { ProfileService } from '@domain/customer/profile.service';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { lowerDrawerOptions } from '@kit/bottom-drawer/lower-drawer-options';
import { PelmLoaderComponent } from '@map/loader/pelm-loader.component';
import { MapboxMapConfigService } from '@map/shared-map/mapbox-map-config.service';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

@Component({
  selector: 'app-charging-locations-around-me',
  imports: [
    BottomDrawerComponent,
    IonContent,
    LoginDrawerComponent,
    PelmLoaderComponent,
    ReusableMapboxMapAroundMeComponent,
  ],
  template: `
    <ion-content #content [scrollY]="false" [style.--pelm-map-bottom.px]="(drawer()?.coveredHeight() ?? 0) + 16">
      <app-reusable-mapbox-map-around-me useMapBoxLocation [initMap]="viewDidEnter()" />
      @if (!mapFirstRendered()) {
        <app-pelm-loader hideYLogoAnimation forceKeepTabbar />
      }
    </ion-content>
    @if (isGuest()) {
      <app-bottom-drawer [ionContent]="content" [options]="drawerOptions">
        <app-login-drawer [isElecTab]="true" />
      </app-bottom-drawer>
    }
  `,
  styles: `
    /* The loading map stays below the search and the drawer. */
    ion-content {
      isolation: isolate;
    }
  `,
})
export class ChargingLocationsAroundMePage {
  protected readonly isGuest = toSignal(
    inject(ProfileService)
      .getProfile()
      .pipe(map(({ profile }) => !profile?.isEmspCustomer && !profile?.customerNumber)),
  );
  protected readonly drawerOptions = lowerDrawerOptions();
  protected readonly mapFirstRendered = toSignal(inject(MapboxMapConfigService).mapFirstRendered);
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
