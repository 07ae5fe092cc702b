import { Component, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { FRANCE_MAX_BOUNDS } from '@common/mapbox/drawing/map-vocabulary';
import { ReusableMapboxMapAroundMeComponent } from '@common/mapbox/shared-map/reusable-mapbox-map-around-me.component';

@Component({
  selector: 'app-highway',
  imports: [IonContent, ReusableMapboxMapAroundMeComponent],
  template: `
    <ion-content [scrollY]="false">
      <app-reusable-mapbox-map-around-me useMapBoxLocation [initMap]="viewDidEnter()" [mapOptions]="mapOptions" />
    </ion-content>
  `,
})
export class HighwayPage {
  protected readonly mapOptions = { maxBounds: FRANCE_MAX_BOUNDS };
  protected readonly viewDidEnter = signal(false);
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
