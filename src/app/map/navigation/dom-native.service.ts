import { inject, Injectable } from '@angular/core';

import { MapService } from './map.service';

import { ElementTracer } from './element-tracer';

/** Tells the guidance beneath the page which parts of the screen hold the page's own controls. */
@Injectable({ providedIn: 'root' })
export class DomNativeService extends ElementTracer {
  private readonly mapService = inject(MapService);

  protected send(elements: Element[]): void {
    this.mapService.sendOutput(elements);
  }
}
