/*
 * Opens and closes popovers through Ionic's controller, whose module is imported on demand.
 */
import { EnvironmentInjector, Injectable, inject, runInInjectionContext } from '@angular/core';
import type { PopoverOptions } from '@ionic/angular';
import type { PopoverController } from '@ionic/angular/popover-controller';

/** Creates and closes popovers; Ionic's popover loads with the first one. */
@Injectable({ providedIn: 'root' })
export class PopoverService {
  private readonly injector = inject(EnvironmentInjector);

  async create(options: PopoverOptions): Promise<HTMLIonPopoverElement> {
    return (await this.load()).create(options);
  }

  /** Closes the topmost popover. */
  async dismiss(data?: unknown): Promise<boolean> {
    return (await this.load()).dismiss(data);
  }

  /**
   * Each call builds a new controller, but the module is fetched only once.
   */
  private async load(): Promise<PopoverController> {
    const { PopoverController } = await import('@ionic/angular/popover-controller');
    // No injection context is left after the `await`, so the root injector lends its own to the
    // controller.
    return runInInjectionContext(this.injector, () => new PopoverController());
  }
}
