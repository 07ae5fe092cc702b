import { Component } from '@angular/core';

import { MapTabComponent } from '@domain/billing/map-tab.component';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

@Component({
  selector: 'app-charging-locations-around-me',
  imports: [MapTabComponent, ReusableMapboxMapAroundMeComponent],
  template: `
    <app-map-tab isElecTab>
      <app-reusable-mapbox-map-around-me useMapBoxLocation />
    </app-map-tab>
  `,
})
export class ChargingLocationsAroundMePage {}
