import { DecimalPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { IonIcon } from '@core/icons/ion-icon';

interface Corner {
  lat: number;
  lng: number;
}

export interface VisibleBounds {
  southWestLat: number;
  southWestLng: number;
  northEastLat: number;
  northEastLng: number;
  zoomLevel: number;
}

/** An empty stage for maps: whoever tries one puts it into the container and reports its moves. */
@Component({
  selector: 'app-map-test',
  imports: [DecimalPipe, IonContent, IonIcon, RouterLink],
  templateUrl: './map-test.page.html',
  styleUrl: './map-test.page.scss',
})
export default class MapTestPage {
  protected readonly southWest = signal<Corner | null>(null);
  protected readonly northEast = signal<Corner | null>(null);
  protected readonly zoomLevel = signal<number | null>(null);
  protected readonly showBtn = signal(false);

  onMoveOrZoom({ southWestLat, southWestLng, northEastLat, northEastLng, zoomLevel }: VisibleBounds): void {
    this.southWest.set({ lat: southWestLat, lng: southWestLng });
    this.northEast.set({ lat: northEastLat, lng: northEastLng });
    this.zoomLevel.set(zoomLevel);
  }
}
