import { Component, ContentChild, ContentChildren, QueryList, ViewChild } from '@angular/core';
import type { IonTab } from '@ionic/angular';
import { IonTabs } from '@ionic/angular/common';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';

/** Ionic's tabs over the router. Ionic's own component would bring every control that any page uses into the start. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- Ionic's styles and controls look for this name
  selector: 'ion-tabs',
  imports: [IonRouterOutlet],
  template: `
    <div #tabsInner class="tabs-inner">
      <ion-router-outlet
        #outlet
        tabs="true"
        (stackWillChange)="layOut($event.enteringView.element); onStackWillChange($event)"
        (stackDidChange)="onStackDidChange($event)"
      />
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      contain: layout size style;
      container-type: size;
    }

    .tabs-inner {
      position: relative;
      z-index: 1;
      flex: 1;
      contain: layout size style;
    }

    :host ::ng-deep .over-tabs {
      bottom: auto;
      height: 100cqh;
    }
  `,
})
export class TabContainerComponent extends IonTabs {
  @ViewChild('outlet', { read: IonRouterOutlet }) override outlet!: IonRouterOutlet;
  @ContentChild(IonTabBar) override tabBar: IonTabBar | undefined;
  @ContentChildren(IonTabBar) override tabBars!: QueryList<IonTabBar>;
  /** Ionic's tabs without routes, of which this app has none. */
  override tabs = new QueryList<IonTab>();

  /** A page without the tab bar comes and goes over the bar, so that the other page keeps its height. */
  protected layOut(page: HTMLElement): void {
    page.classList.toggle('over-tabs', !!this.outlet.activatedRouteData['hideTabs']);
  }
}
