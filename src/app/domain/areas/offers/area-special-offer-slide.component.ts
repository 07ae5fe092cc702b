import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';

import { AreaOfferTag } from '../area-offer-tag';
import { AreaService } from '../area.service';
import type { AreaOfferSlide } from './area-offer-slide';

/** One offer of an area, on a card. A picture in the corner tells the kind of offer. */
@Component({
  selector: 'app-area-special-offer-slide',
  imports: [FormatDateTimePipe, TranslatePipe],
  templateUrl: './area-special-offer-slide.component.html',
  styleUrl: './area-special-offer-slide.component.scss',
  host: { '[class.message]': 'offer().offerType === AreaOfferTag.RewardMessage' },
})
export class AreaSpecialOfferSlideComponent {
  private readonly areaService = inject(AreaService);

  readonly offer = input.required<AreaOfferSlide>();

  protected readonly AreaOfferTag = AreaOfferTag;
  /** Messages and coupons are not cut: a message stands nowhere else, and coupons differ by their last word. */
  protected readonly hasWholeTitle = computed(() =>
    [AreaOfferTag.RewardMessage, AreaOfferTag.Reward].includes(this.offer().offerType),
  );
  protected readonly chipUrl = computed(() => {
    const { area, offerType } = this.offer();
    const urls = this.areaService.formatChipUrls(area);
    return area.isService && this.areaService.matchChiUrlwithOfferType(offerType, urls);
  });
}
