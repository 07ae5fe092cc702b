import {
  type ComponentRef,
  EnvironmentInjector,
  Injectable,
  type ViewContainerRef,
  createComponent,
  inject,
} from '@angular/core';
import { NavigationCancel, NavigationError, NavigationStart, Router } from '@angular/router';

import { ReusableMapboxMapComponent } from './reusable-mapbox-map.component';

/** Moves the one map into the page that shows it, and out of it before each navigation. */
@Injectable({ providedIn: 'root' })
export class MapSingletonService {
  private readonly environmentInjector = inject(EnvironmentInjector);

  private component?: ComponentRef<ReusableMapboxMapComponent>;
  private container?: ViewContainerRef;

  constructor() {
    let left: ViewContainerRef | undefined;
    inject(Router).events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        left = this.detach(this.container) ? this.container : undefined;
      } else if (left && (event instanceof NavigationCancel || event instanceof NavigationError)) {
        // the user stays on the page
        this.attach(left);
      }
    });
  }

  attach(container: ViewContainerRef): void {
    if (!this.component || this.component.hostView.destroyed) {
      this.component = createComponent(ReusableMapboxMapComponent, { environmentInjector: this.environmentInjector });
    }
    this.container = container;
    container.insert(this.component.hostView);
  }

  /** Answers whether the map was there. */
  detach(container?: ViewContainerRef): boolean {
    const index = this.component && container ? container.indexOf(this.component.hostView) : -1;
    if (index >= 0) {
      container?.detach(index);
    }
    return index >= 0;
  }
}
