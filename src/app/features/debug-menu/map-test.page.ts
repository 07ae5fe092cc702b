/*
 * Shows a bare map and reports its viewport. `follow` receives the map, keeps it and subscribes to
 * its viewport changes; each change goes through `onMoveOrZoom` into three signals, from which
 * `showBounds` builds a toast. `centerMapOnParis` goes the other way and moves the kept map, so it
 * depends on `follow` having run.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { ToastController } from '@ionic/angular/toast-controller';

import { IonIcon } from '@core/icons/ion-icon';
import type { LatLng } from '@core/utils/distance-calculator';
import type { MkMap } from '@map/library/mk-map';
import { MapStatus } from '@map/drawing/map-status';
import { MapboxMapComponent } from '@map/own-map/mapbox-map.component';

const PARIS: LatLng = { lat: 48.8566, lng: 2.3522 };

/**
 * Two opposite corners are enough to describe the rectangle; the other two follow from them.
 */
export interface VisibleBounds {
  southWestLat: number;
  southWestLng: number;
  northEastLat: number;
  northEastLng: number;
  zoomLevel: number;
}

/** A map without anything of the app on it, which tells the part of the world that it shows. */
@Component({
  selector: 'app-map-test',
  imports: [DecimalPipe, IonContent, IonIcon, MapboxMapComponent, RouterLink],
  templateUrl: './map-test.page.html',
  styleUrl: './map-test.page.scss',
})
export default class MapTestPage {
  private readonly toastController = inject(ToastController);

  /**
   * A template sees only members of its class, so the enum value is exposed here.
   */
  protected readonly OK = MapStatus.OK;
  /**
   * Null until the map reports its first viewport.
   */
  protected readonly southWest = signal<LatLng | null>(null);
  protected readonly northEast = signal<LatLng | null>(null);
  protected readonly zoomLevel = signal<number | null>(null);
  protected readonly showBtn = signal(false);
  private map?: MkMap;

  onMoveOrZoom({ southWestLat, southWestLng, northEastLat, northEastLng, zoomLevel }: VisibleBounds): void {
    this.southWest.set({ lat: southWestLat, lng: southWestLng });
    this.northEast.set({ lat: northEastLat, lng: northEastLng });
    this.zoomLevel.set(zoomLevel);
  }

  protected follow(map: MkMap): void {
    this.map = map;
    // Flattens the nested bounding box into the flat shape that `onMoveOrZoom` takes.
    map.viewportChanged().subscribe(({ boundingBox: { southWest, northEast }, zoomLevel }) =>
      this.onMoveOrZoom({
        southWestLat: southWest.lat,
        southWestLng: southWest.lng,
        northEastLat: northEast.lat,
        northEastLng: northEast.lng,
        zoomLevel,
      }),
    );
  }

  protected showBounds(): Promise<void> {
    // Four decimals are about eleven metres of latitude; 48.85661 becomes "48.8566". A corner that
    // is still null stays null, and `join` writes it as an empty text, so before the first report
    // only the dash appears.
    const corners = [this.southWest(), this.northEast()].map(
      (corner) => corner && `${corner.lat.toFixed(4)}, ${corner.lng.toFixed(4)}`,
    );
    return this.presentToast(corners.join(' – '));
  }

  protected centerMapOnParis(): void {
    // Does nothing as long as `follow` has not supplied a map.
    this.map?.setCenter(PARIS, {});
  }

  private async presentToast(message: string): Promise<void> {
    const toast = await this.toastController.create({
      message,
      duration: 10_000,
      color: 'dark',
      position: 'top',
      buttons: [{ text: 'Done', role: 'cancel' }],
    });
    await toast.present();
  }
}
