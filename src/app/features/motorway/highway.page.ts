import { Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import type { LatLng } from '@core/utils/distance-calculator';
import { hasTollAccount } from '@domain/customer/has-toll-account';
import { LoginDrawerComponent } from '@domain/customer/login-drawer.component';
import { ProfileService } from '@domain/customer/profile.service';
import type { PlaceInfo } from '@domain/places/place-info';
import { SearchHeaderComponent } from '@domain/travel/search-header/search-header.component';
import { TabName } from '@domain/travel/search-header/tab-name';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { lowerDrawerOptions } from '@kit/bottom-drawer/lower-drawer-options';
import { MapHeaderComponent } from '@kit/map-header/map-header.component';
import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';
import { PelmLoaderComponent } from '@map/loader/pelm-loader.component';
import { MapboxMapConfigService } from '@map/shared-map/mapbox-map-config.service';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

@Component({
  selector: 'app-highway',
  imports: [
    BottomDrawerComponent,
    IonContent,
    LoginDrawerComponent,
    MapHeaderComponent,
    PelmLoaderComponent,
    ReusableMapboxMapAroundMeComponent,
    SearchHeaderComponent,
  ],
  template: `
    <ion-content #content [scrollY]="false" [style.--pelm-map-bottom.px]="(drawer()?.coveredHeight() ?? 0) + 16">
      <app-reusable-mapbox-map-around-me
        useMapBoxLocation
        [class.hidden]="hideMapAndDrawers()"
        [initMap]="viewDidEnter()"
        [mapOptions]="mapOptions"
        [position]="selectedPosition()"
      />
      @if (!mapFirstRendered()) {
        <app-pelm-loader hideYLogoAnimation forceKeepTabbar />
      }
    </ion-content>
    <!-- The tab bar waits for this page, but not for the search. -->
    @defer (on idle(300ms)) {
      <app-map-header>
        <app-search-header
          slot="start"
          screenPath="/autoroute/info-trafic"
          backUrl="tabs/motorway"
          [tabsName]="tabsName"
          [ishidden]="hideMapAndDrawers()"
          (placeSelected)="onPlaceSelected($event)"
          (listDisplayed)="hideMapAndDrawers.set($event)"
        />
      </app-map-header>
    }
    @if (isGuest() && !hideMapAndDrawers()) {
      <app-bottom-drawer [ionContent]="content" [options]="drawerOptions">
        <app-login-drawer trackScreenName="/autoroute/" />
      </app-bottom-drawer>
    }
  `,
  styles: `
    /* The loading map stays below the search and the drawer. */
    ion-content {
      isolation: isolate;
    }

    .hidden {
      visibility: hidden;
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
  protected readonly tabsName = TabName.Motorway;
  protected readonly mapFirstRendered = toSignal(inject(MapboxMapConfigService).mapFirstRendered);
  protected readonly viewDidEnter = signal(false);
  protected readonly hideMapAndDrawers = signal(false);
  protected readonly selectedPosition = signal<LatLng | undefined>(undefined);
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

  protected onPlaceSelected({ coordinates }: PlaceInfo): void {
    this.selectedPosition.set({ lat: coordinates.latitude, lng: coordinates.longitude });
  }
}
