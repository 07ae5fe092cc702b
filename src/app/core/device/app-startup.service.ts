import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Tells once that the first start view (home, motorway or login) is shown; later `appIsReady` says so. */
@Injectable({ providedIn: 'root' })
export class AppStartupService {
  readonly startViewReadySub = new Subject<boolean>();
  appIsReady = false;

  startViewReady(): void {
    if (!this.appIsReady) {
      this.appIsReady = true;
      this.startViewReadySub.next(true);
    }
  }
}
