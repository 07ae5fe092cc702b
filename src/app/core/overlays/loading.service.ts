import { Injectable, Injector, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';

import { oneTap } from './one-tap';
import { coverScreen } from './screen-cover';

/** The back button asks this service before the pages and before what lies on them. */
const BACK_BUTTON_PRIORITY = 101;
/** Only work that takes longer than this is seen to cover the screen. */
const PATIENCE_MS = 300;
/** A cover that is seen stays at least this long, so that it does not flicker. */
const LEAST_MS = 400;
const FADE_MS = 150;

/** Keeps the screen from being used while something must be waited for, and covers it when that takes its time. */
@Injectable({ providedIn: 'root' })
export class LoadingService {
  private readonly injector = inject(Injector);
  private readonly platform = inject(Platform);

  /** Starts the work at once. However it ends, the screen is free again, and the caller hears of it. */
  async cover<T>(work: () => Promise<T>): Promise<T> {
    // The back button does nothing meanwhile: the page from which the work started may wait for its result.
    const backButton = this.platform.backButton.subscribeWithPriority(BACK_BUTTON_PRIORITY, () => {});
    const uncover = this.coverLater();
    try {
      return await oneTap(work);
    } finally {
      uncover();
      backButton.unsubscribe();
    }
  }

  /** The cover takes its place now, under all that the work opens, but it is seen only when its time has come. */
  private coverLater(): () => void {
    const cover = coverScreen('work-cover');
    cover.append(document.createElement('i')); // the theme draws a turning ring in it
    const focused = document.activeElement as HTMLElement | null;
    let least = 0;
    const timer = setTimeout(() => {
      least = performance.now() + LEAST_MS;
      cover.role = 'dialog';
      cover.ariaLabel = this.injector.get(TranslateService).instant('common.a11y.loading') as string;
      cover.tabIndex = -1;
      cover.classList.add('shown');
      cover.focus();
    }, PATIENCE_MS);
    return () => {
      clearTimeout(timer);
      if (!least) {
        cover.remove();
        return;
      }
      if (cover === document.activeElement) {
        focused?.focus({ preventScroll: true });
      }
      cover.inert = true;
      setTimeout(() => {
        cover.classList.remove('shown');
        setTimeout(() => cover.remove(), FADE_MS);
      }, least - performance.now());
    };
  }
}
