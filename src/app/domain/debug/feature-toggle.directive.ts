import { Directive, TemplateRef, ViewContainerRef, inject } from '@angular/core';

import { ENABLE_DEBUG_MENU } from '@core/environment/environment.tokens';

/** Shows its element only in builds that have the debug menu. */
@Directive({ selector: '[appFeatureToggle]' })
export class FeatureToggleDirective {
  constructor() {
    if (inject(ENABLE_DEBUG_MENU)) {
      inject(ViewContainerRef).createEmbeddedView(inject(TemplateRef));
    }
  }
}
