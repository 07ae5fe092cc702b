import { Directive, type OnInit, ViewContainerRef, inject } from '@angular/core';

import { MapSingletonService } from './map-singleton.service';

/** The place of the shared map in a template. */
@Directive({ selector: '[reusable-mapbox-map]', exportAs: 'reusableMapboxMap' })
export class ReusableMapboxMapDirective implements OnInit {
  private readonly mapSingletonService = inject(MapSingletonService);
  private readonly viewContainer = inject(ViewContainerRef);

  ngOnInit(): void {
    this.reattach();
  }

  reattach(): void {
    this.mapSingletonService.attach(this.viewContainer);
  }
}
