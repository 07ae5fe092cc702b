import { Component, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { ReusableMapboxMapAroundMeComponent } from '@common/mapbox/shared-map/reusable-mapbox-map-around-me.component';

@Component({
  selector: 'app-charging-locations-around-me',
  imports: [IonContent, ReusableMapboxMapAroundMeComponent],
  template: `
    <ion-content [scrollY]="false">
      <app-reusable-mapbox-map-around-me useMapBoxLocation [initMap]="viewDidEnter()" />
    </ion-content>
  `,
})
export class ChargingLocationsAroundMePage {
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
