import { Component, computed, inject, input, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { scan } from 'rxjs';

import { RewardService } from '@domain/options/club/reward.service';

import type { AreaGetV2, AreaPlacemark } from '../area';
import { AreaService } from '../area.service';
import { AreaTagComponent } from './area-tag.component';

/** The kinds of offer at a service area. */
@Component({
  selector: 'app-area-offer-tags',
  imports: [AreaTagComponent],
  template: `
    @for (tag of tags.value(); track tag) {
      <app-area-tag [type]="tag" [chipUrls]="chipUrls()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
    :host(:empty) {
      display: none;
    }
  `,
})
export class AreaOfferTagsComponent {
  private readonly areaService = inject(AreaService);

  readonly area = input<AreaGetV2 | AreaPlacemark | null>();
  /** Whether to leave out a reward whose coupon can no longer be had. */
  readonly fullPage = input(false);

  /** Counts the revealed coupons, as each may take away the reward of this area. */
  private readonly revealedCoupons = toSignal(
    inject(RewardService)
      .watchCouponStart()
      .pipe(scan((count) => count + 1, 0)),
    { initialValue: 0 },
  );
  protected readonly tags = resource({
    params: () => {
      const area = this.area();
      return area?.isService ? { area, fullPage: this.fullPage(), coupons: this.revealedCoupons() } : undefined;
    },
    loader: async ({ params: { area, fullPage } }) =>
      this.areaService.isAreaPlacemarkViewModel(area)
        ? this.areaService.getAreaPlacemarkOfferTags(area)
        : this.areaService.getAreaOfferTags(fullPage, area),
    defaultValue: [],
  });
  protected readonly chipUrls = computed(() => this.areaService.formatChipUrls(this.area() ?? { chipUrls: [] }));
}
