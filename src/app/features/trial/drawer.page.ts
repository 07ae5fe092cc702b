/*
 * Puts a drawer over a full-height background and shows what it reports. The button moves the
 * drawer to its middle position through a template reference, and each of the three outputs passes
 * through `say`, which replaces the button's text. The drawer also receives the `ion-content`
 * element it lies over.
 */
import { Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { BottomDrawerModule } from '@kit/bottom-drawer/bottom-drawer.module';

/** Tries the drawer with all it can do: only the development build has this page. */
@Component({
  selector: 'app-drawer-trial',
  imports: [BottomDrawerModule, IonContent],
  template: `
    <ion-content #page [scrollY]="false">
      <div style="height: 100%; background: url(/assets/images/road-dawn.svg) bottom / cover">
        <button type="button" class="filter-button" (click)="drawer.toMiddle()">{{ said() }}</button>
      </div>
    </ion-content>
    <app-bottom-drawer
      #drawer
      [ionContent]="page"
      [options]="options"
      [slideToBottom]="true"
      (newPosition)="say($event)"
      (snappedBack)="say('snappedBack ' + $event)"
      (isAtTheTopOfPage)="say('isAtTheTopOfPage ' + $event)"
    >
      <app-bottom-drawer-title><h2 style="padding: 0 16px 12px">Aire de Taponas</h2></app-bottom-drawer-title>
      <app-bottom-drawer-preview>
        <p style="padding: 0 16px 60px; background: #fff3e6">Restaurant, carburants, bornes de recharge</p>
      </app-bottom-drawer-preview>
      <app-bottom-drawer-sliding-content>
        @for (row of rows; track row) {
          <p class="card" style="margin: 0 16px 12px; padding: 16px">{{ row }}</p>
        }
      </app-bottom-drawer-sliding-content>
    </app-bottom-drawer>
  `,
})
export default class DrawerPage {
  /**
   * The gradient turns from white to the second colour within one percent of the height, which
   * makes the extent of the background easy to see.
   */
  protected readonly options = {
    topMargin: 40,
    useCloseButton: true,
    useContentAnimation: true,
    stickyTitle: true,
    contentBackground: 'linear-gradient(#fff 50%, var(--ion-color-light-medium) 51%)',
  };
  /**
   * Each card has 32px of vertical padding and 12px of margin, so twenty of them take at least
   * 880px and give the content something to scroll. The texts differ, as `track row` requires.
   */
  protected readonly rows = Array.from({ length: 20 }, (_, row) => `Service ${row + 1}`);
  /**
   * Holds the opening label until the first event, then the latest one only.
   */
  protected readonly said = signal('Ouvrir');

  protected say(text: string): void {
    this.said.set(text);
  }
}
