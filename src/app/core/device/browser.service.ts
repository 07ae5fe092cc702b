import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { Browser } from '@plugins/browser/browser';

/** Web pages inside the app. */
@Injectable({ providedIn: 'root' })
export class BrowserService {
  /** The plugin itself, for those who listen to its events. */
  readonly browser = Browser;

  /** Emits when the user has closed a page, which only Android takes for a return to the app. */
  readonly finished = new Observable<void>((observer) => {
    const listener = Browser.addListener('browserFinished', () => observer.next());
    return () => void listener.then((handle) => handle.remove());
  });

  open(url: string): Promise<void> {
    return this.browser.open({ url, toolbarColor: '#EAEAEA' });
  }

  close(): Promise<void> {
    return this.browser.close();
  }
}
