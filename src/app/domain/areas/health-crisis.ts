import { type Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { scan } from 'rxjs';

import { AreasListMode } from '@core/config/areas-list-mode';
import { DisplayOptionsService } from '@core/config/display-options.service';

/** Whether areas show which services are open, not what they offer. Once true, the signal stays true. */
export const injectIsInCrisis = (): Signal<boolean> =>
  toSignal(
    inject(DisplayOptionsService)
      .getDisplayOptions()
      .pipe(scan((isInCrisis, options) => isInCrisis || options?.areasListMode === AreasListMode.HealthCrisis, false)),
    { initialValue: false },
  );
