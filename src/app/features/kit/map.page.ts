/*
 * Creates a map in the page's container with the shared renderer and puts it on the global object,
 * where the browser console can reach it.
 */
import { afterNextRender, Component, type ElementRef, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { MapRendererService } from '@common/mapbox/renderer/map-renderer.service';
import { MAPBOX_TOKEN } from '@core/environment/environment.tokens';

/** Tries the maps: only the development build has this page. */
@Component({
  selector: 'app-map-trial',
  imports: [IonContent],
  template: '<ion-content><div #container style="height: 100%"></div></ion-content>',
})
export default class MapPage {
  private readonly renderer = inject(MapRendererService);
  private readonly accessToken = inject(MAPBOX_TOKEN);

  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  constructor() {
    // The container exists only after the first render, and `viewChild.required` throws when it is
    // read before.
    afterNextRender(async () => {
      // The renderer is loaded first, as the map and its control are both created through it.
      await this.renderer.load();
      const map = this.renderer.createMap({
        accessToken: this.accessToken,
        container: this.container().nativeElement,
        style: 'mapbox://styles/mapbox/streets-v11',
      });
      map.addControl(this.renderer.createLanguageControl());
      Object.assign(globalThis, { map });
    });
  }
}
