import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Tells once that a start view is shown. */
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
