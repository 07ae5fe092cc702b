import { Injectable, inject } from '@angular/core';
import { type Observable, ReplaySubject, map } from 'rxjs';

import { RoutingService } from './routing.service';

/** Whether the tab bar is shown: pages that fill the screen say so in their route data. */
@Injectable({ providedIn: 'root' })
export class TabsService {
  private readonly routingService = inject(RoutingService);

  private readonly tabsVisibility$ = new ReplaySubject<boolean>(1);
  private ignoreHideTabs = false;

  constructor() {
    this.getRoutingDataHideTabs().subscribe((hideTabs) => {
      if (!this.ignoreHideTabs) {
        this.tabsVisibility$.next(!hideTabs);
      }
      this.ignoreHideTabs = false;
    });
  }

  tabsVisibility(): Observable<boolean> {
    return this.tabsVisibility$.asObservable();
  }

  /** Holds until the next finished navigation. */
  setTabsVisibility(visible: boolean): void {
    this.tabsVisibility$.next(visible);
  }

  /** The next finished navigation leaves the tab bar as it is. */
  ignoreHideTabsOnce(): void {
    this.ignoreHideTabs = true;
  }

  getRoutingDataHideTabs(): Observable<boolean> {
    return this.routingService.getRouteData().pipe(map(({ hideTabs }) => (hideTabs as boolean | undefined) ?? false));
  }
}
