import { Injectable } from '@angular/core';
import { ReplaySubject } from 'rxjs';

/** Tells once that a start view is shown, also to those who ask later. */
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
