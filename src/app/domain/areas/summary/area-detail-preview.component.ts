/*
 * Chooses what to show of an area from three facts: whether it is loaded, whether it is open, and
 * whether a health crisis stands. A missing area gives a grey block, and a closed one gives
 * nothing at all. An open one shows its services, as states in a crisis and as pictures otherwise,
 * followed by its offers.
 */
import { Component, input } from '@angular/core';

import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import type { AreaGetV2 } from '../area';
import { injectIsInCrisis } from '../health-crisis';
import { AreaCrisisServicesComponent } from './area-crisis-services.component';
import { AreaOfferTagsComponent } from './area-offer-tags.component';
import { AreaServicesIconsComponent } from './area-services-icons.component';

/** What a half raised drawer shows of an area. */
@Component({
  selector: 'app-area-detail-preview',
  imports: [AreaCrisisServicesComponent, AreaOfferTagsComponent, AreaServicesIconsComponent, SkeletonBlockComponent],
  template: `
    @let shown = area();
    @if (!shown) {
      <app-skeleton-block [style]="{ width: '75%', height: '36px', margin: '0' }" />
    } @else if (shown.isOpen) {
      @if (isInCrisis()) {
        <app-area-crisis-services [area]="shown" />
      } @else {
        <app-area-services-icons [area]="shown" [max]="6" [showArrowLink]="false" />
      }
      <app-area-offer-tags [area]="shown" [fullPage]="fullPage()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
      padding: 16px var(--pelm-side);
    }
  `,
})
export class AreaDetailPreviewComponent {
  readonly area = input<AreaGetV2 | null>(null);
  readonly fullPage = input(false);

  /**
   * A signal, which the template calls. It has to be obtained in a field initialiser or
   * constructor, where injection is possible.
   */
  protected readonly isInCrisis = injectIsInCrisis();
}
