import {
  type ComponentRef,
  EnvironmentInjector,
  Injectable,
  type ViewContainerRef,
  createComponent,
  inject,
} from '@angular/core';

import { ReusableMapboxMapComponent } from './reusable-mapbox-map.component';

/** Moves the one map into the page that shows it. A page that is left gives it back, as the page may be destroyed. */
@Injectable({ providedIn: 'root' })
export class MapSingletonService {
  private readonly environmentInjector = inject(EnvironmentInjector);

  private component?: ComponentRef<ReusableMapboxMapComponent>;

  attach(container: ViewContainerRef): void {
    if (!this.component || this.component.hostView.destroyed) {
      this.component = createComponent(ReusableMapboxMapComponent, { environmentInjector: this.environmentInjector });
    }
    if (container.indexOf(this.component.hostView) < 0) {
      container.insert(this.component.hostView);
    }
  }

  /** Takes the map out of a page, unless another page has taken it already. */
  detach(container: ViewContainerRef): void {
    const index = this.component ? container.indexOf(this.component.hostView) : -1;
    if (index >= 0) {
      container.detach(index);
    }
  }
}
