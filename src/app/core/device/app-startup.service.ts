import { Injectable } from '@angular/core';
import { ReplaySubject } from 'rxjs';

/** Tells that the first start view (home, motorway or login) is shown, also to those who subscribe later. */
@Injectable({ providedIn: 'root' })
export class AppStartupService {
  readonly startViewReadySub = new ReplaySubject<boolean>(1);
  appIsReady = false;

  startViewReady(): void {
    if (!this.appIsReady) {
      this.appIsReady = true;
      this.startViewReadySub.next(true);
    }
  }
}
