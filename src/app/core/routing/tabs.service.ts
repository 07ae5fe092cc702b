import { Injectable, inject } from '@angular/core';
import { type Observable, ReplaySubject, map } from 'rxjs';

import { RoutingService } from './routing.service';

/** Whether the tab bar is shown: pages that fill the screen say so in their route data. */
@Injectable({ providedIn: 'root' })
export class TabsService {
  private readonly routingService = inject(RoutingService);

  private readonly tabsVisibility$ = new ReplaySubject<boolean>(1);

  constructor() {
    this.getRoutingDataHideTabs().subscribe((hideTabs) => this.tabsVisibility$.next(!hideTabs));
  }

  tabsVisibility(): Observable<boolean> {
    return this.tabsVisibility$.asObservable();
  }

  /** Holds until the next finished navigation. */
  setTabsVisibility(visible: boolean): void {
    this.tabsVisibility$.next(visible);
  }

  getRoutingDataHideTabs(): Observable<boolean> {
    return this.routingService.getRouteData().pipe(map(({ hideTabs }) => (hideTabs as boolean | undefined) ?? false));
  }
}
