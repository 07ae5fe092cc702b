import { Injectable } from '@angular/core';

import { Browser } from '@plugins/browser/browser';

/** Web pages inside the app. */
@Injectable({ providedIn: 'root' })
export class BrowserService {
  /** The plugin itself, for those who listen to its events. */
  readonly browser = Browser;

  open(url: string): Promise<void> {
    return this.browser.open({ url, toolbarColor: '#EAEAEA' });
  }

  close(): Promise<void> {
    return this.browser.close();
  }
}
