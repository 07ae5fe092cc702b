/*
 * Hosts the tab bar and the container of the tabs' pages, and passes this page's own Ionic
 * lifecycle moments on to the page that the active tab shows. Two services supply the blur and the
 * visibility of the bar as observables, which become signals here. Each Ionic hook ends in one
 * helper, which looks up the displayed page in the container's DOM and sends it an event of the
 * same name.
 */
import { Component, ElementRef, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { TranslatePipe } from '@ngx-translate/core';

import { TabsDisplayService } from '@core/routing/tabs-display.service';
import { TabsService } from '@core/routing/tabs.service';

import { TabContainerComponent } from './tab-container.component';

type PageMoment = 'ionViewWillEnter' | 'ionViewDidEnter' | 'ionViewDidLeave';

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
   * Each name equals a child path of the 'tabs' route, so the two lists must change together.
   */
  protected readonly tabs = [
    { name: 'motorway', label: 'pages.tabs.travel', icon: 'app-tab-motorway' },
    { name: 'electric', label: 'pages.tabs.electric', icon: 'app-tab-electric' },
    { name: 'parking', label: 'pages.tabs.parking', icon: 'app-tab-parking' },
    { name: 'home', label: 'pages.tabs.plan', icon: 'app-tab-home' },
  ];
  protected readonly activeTabName = signal('');
  /**
   * The initial value holds until the observable first emits. toSignal needs an injection context,
   * which a field initialiser has, and the service field above must be set first.
   */
  protected readonly blurContent = toSignal(this.displayService.getTabsBlur(), { initialValue: false });
  protected readonly tabsVisible = toSignal(this.tabsService.tabsVisibility(), { initialValue: true });

  /**
   * Reads the host element instead of the component instance. A required query throws when it is
   * read before the view exists.
   */
  private readonly container = viewChild.required(TabContainerComponent, { read: ElementRef<HTMLElement> });

  ionViewWillEnter(): void {
    this.passOn('ionViewWillEnter');
  }

  ionViewDidEnter(): void {
    this.passOn('ionViewDidEnter');
  }

  ionViewDidLeave(): void {
    this.passOn('ionViewDidLeave');
  }

  /** A tab's page also does its enter and leave work when a page above the tab bar comes and goes. */
  private passOn(moment: PageMoment): void {
    // Ionic leaves earlier pages of a stack in the DOM and marks them hidden, so the class filter
    // is what finds the displayed one.
    const activeTab = this.container().nativeElement.querySelector(
      'ion-router-outlet > .ion-page:not(.ion-page-hidden)',
    );
    activeTab?.dispatchEvent(new CustomEvent(moment));
  }
}
