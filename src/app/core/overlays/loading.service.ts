import { DOCUMENT, Injectable, Injector, inject } from '@angular/core';
import type { LoadingOptions } from '@ionic/angular';
import { Platform } from '@ionic/angular/platform';

/** Over the pages and over what lies on them. */
const BACK_BUTTON_PRIORITY = 101;

/** Covers the screen while something must be waited for. */
@Injectable({ providedIn: 'root' })
export class LoadingService {
  private readonly injector = inject(Injector);
  private readonly platform = inject(Platform);
  private readonly bodyStyle = inject(DOCUMENT).body.style;

  async present(options: LoadingOptions = { translucent: false }): Promise<HTMLIonLoadingElement> {
    // The second tap of a double tap comes before the loader that would take it.
    this.bodyStyle.pointerEvents = 'none';
    try {
      const { LoadingController } = await import('@ionic/angular/loading-controller');
      const loader = await this.injector.get(LoadingController).create(options);
      const backButton = this.platform.backButton.subscribeWithPriority(BACK_BUTTON_PRIORITY, () => {});
      void loader.onDidDismiss().then(() => backButton.unsubscribe());
      await loader.present();
      return loader;
    } finally {
      this.bodyStyle.pointerEvents = '';
    }
  }
}
