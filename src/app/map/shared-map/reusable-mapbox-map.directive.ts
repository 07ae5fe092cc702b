/*
 * Passes its own view container to the singleton service for both attaching and detaching, so the
 * service can tell which place takes the map and which one gives it up.
 */
import { Directive, ViewContainerRef, inject } from '@angular/core';

import { MapSingletonService } from './map-singleton.service';

/** The place of the shared map in a template. */
@Directive({ selector: '[reusable-mapbox-map]', exportAs: 'reusableMapboxMap' })
export class ReusableMapboxMapDirective {
  private readonly mapSingletonService = inject(MapSingletonService);
  private readonly viewContainer = inject(ViewContainerRef);

  reattach(): void {
    this.mapSingletonService.attach(this.viewContainer);
  }

  detach(): void {
    this.mapSingletonService.detach(this.viewContainer);
  }
}
