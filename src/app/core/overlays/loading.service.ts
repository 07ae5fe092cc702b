import { Injectable, Injector, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';

import { oneTap } from './one-tap';

/** Over the pages and over what lies on them. */
const BACK_BUTTON_PRIORITY = 101;

/** Covers the screen while something must be waited for. */
@Injectable({ providedIn: 'root' })
export class LoadingService {
  private readonly injector = inject(Injector);
  private readonly platform = inject(Platform);

  /** However the work ends, the screen is free again, and the caller hears of it. */
  async cover<T>(work: () => Promise<T>): Promise<T> {
    // Not even before the cover stands does the phone go back: what lies under it may wait for the work.
    const backButton = this.platform.backButton.subscribeWithPriority(BACK_BUTTON_PRIORITY, () => {});
    try {
      const loader = await this.present();
      try {
        return await work();
      } finally {
        await loader.dismiss();
      }
    } finally {
      backButton.unsubscribe();
    }
  }

  private present(): Promise<HTMLIonLoadingElement> {
    return oneTap(async () => {
      const { LoadingController } = await import('@ionic/angular/loading-controller');
      const name = this.injector.get(TranslateService).instant('common.a11y.loading');
      const options = { translucent: false, htmlAttributes: { 'aria-label': name } };
      const loader = await this.injector.get(LoadingController).create(options);
      await loader.present();
      return loader;
    });
  }
}
