/*
 * Lists store addresses, built once in the constructor from the injected app ids, and hands the
 * tapped one over to the system.
 */
import { Component, inject } from '@angular/core';

import { ANDROID_STORE_ID, IOS_STORE_ID, OTHER_ANDROID_STORE_IDS } from '@core/environment/environment.tokens';
import { PageComponent } from '@kit/page/page.component';

/** Links to the stores, each opened by the phone. */
@Component({
  selector: 'app-store-links',
  imports: [PageComponent],
  template: `
    <app-page heading="Store links">
      <ul class="card link-list">
        @for (url of urls; track url) {
          <li>
            <button type="button" (click)="windowOpen(url)">
              <span>{{ url }}</span>
            </button>
          </li>
        }
      </ul>
    </app-page>
  `,
  styles: `
    ul {
      margin: 0 var(--pelm-side) 24px;
      overflow-wrap: anywhere;
    }
  `,
})
export default class StoreLinksPage {
  protected readonly urls: string[];

  constructor() {
    const id = inject(ANDROID_STORE_ID);
    const others = inject(OTHER_ANDROID_STORE_IDS);
    // With the id A and the others B and C, the list holds web links for A, B and C, market links
    // for B and A, and the iTunes link last. The template tracks rows by address, so the addresses
    // have to differ.
    this.urls = [
      ...[id, ...others].map((app) => `https://play.google.com/store/apps/details?id=${app}&hl=fr`),
      ...[others[0], id].map((app) => `market://details?id=${app}`),
      `itms-apps://itunes.apple.com/app/id${inject(IOS_STORE_ID)}`,
    ];
  }

  protected windowOpen(url: string): void {
    // The '_system' target is meant to take the address out of the app's own web view, which
    // cannot show schemes such as market: itself.
    window.open(url, '_system');
  }
}
