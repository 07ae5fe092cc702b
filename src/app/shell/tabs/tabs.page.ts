/*
 * Holds the tab bar's entries and display state, and passes Ionic's page moments on to the page
 * inside the active tab. Ionic calls the four `ionView…` hooks on this page when the outer outlet
 * covers or uncovers it. Leaving remembers the inner page, and the later hooks compare it with the
 * page then active before they pass anything on.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { TranslatePipe } from '@ngx-translate/core';

import type { PageMoment } from '@core/device/page-moments';
import { IonIcon } from '@core/icons/first-ion-icon';
import { TabsDisplayService } from '@core/routing/tabs-display.service';
import { TabsService } from '@core/routing/tabs.service';

import { TabContainerComponent } from './tab-container.component';

@Component({
  selector: 'app-tabs',
  imports: [IonIcon, IonTabBar, IonTabButton, TabContainerComponent, TranslatePipe],
  templateUrl: './tabs.page.html',
  styleUrl: './tabs.page.scss',
})
export class TabsPage {
  private readonly displayService = inject(TabsDisplayService);
  private readonly tabsService = inject(TabsService);

  /**
   * Each `name` is also the path of a child route in `tabs.routes.ts`, so the two lists have to be
   * changed together.
   */
  protected readonly tabs = [
    { name: 'motorway', label: 'pages.tabs.travel', icon: 'app-tab-motorway' },
    { name: 'electric', label: 'pages.tabs.electric', icon: 'app-tab-electric' },
    { name: 'parking', label: 'pages.tabs.parking', icon: 'app-tab-parking' },
    { name: 'home', label: 'pages.tabs.plan', icon: 'app-tab-home' },
  ];
  protected readonly activeTabName = signal('');
  /**
   * Both signals need a start value, because the streams may not have emitted when the view is
   * first drawn: until then the content is not blurred and the tab bar is shown.
   */
  protected readonly blurContent = toSignal(this.displayService.getTabsBlur(), { initialValue: false });
  protected readonly tabsVisible = toSignal(this.tabsService.tabsVisibility(), { initialValue: true });

  private readonly container = viewChild.required(TabContainerComponent);
  /** The tab's page from which the user went to a page above the tab bar. */
  private pageLeft?: HTMLElement;

  ionViewWillEnter(): void {
    this.passOn('ionViewWillEnter');
  }

  ionViewDidEnter(): void {
    this.passOn('ionViewDidEnter');
  }

  ionViewWillLeave(): void {
    // Has to come before `passOn`, which compares against this field; otherwise the page being
    // left would be measured against one remembered from an earlier departure.
    this.pageLeft = this.activePage();
    this.passOn('ionViewWillLeave');
  }

  ionViewDidLeave(): void {
    this.passOn('ionViewDidLeave');
  }

  /** Tells a tab's page that a page above the tab bar covers or uncovers it, which its own outlet does not tell. */
  private passOn(moment: PageMoment): void {
    // Leave from page A and return to A: A gets the moment. Return with page B active instead: the
    // two differ and nothing is sent from here. On the first entry nothing has been left yet, so
    // no event goes out either.
    if (this.pageLeft === this.activePage()) {
      this.pageLeft?.dispatchEvent(new CustomEvent(moment));
    }
  }

  private activePage(): HTMLElement | undefined {
    // The outlet keeps a stack of pages for each tab; the last view of the active stack is the
    // page on show. Without a view the result is `undefined`.
    const { outlet } = this.container();
    return outlet.getLastRouteView(outlet.getActiveStackId())?.element;
  }
}
