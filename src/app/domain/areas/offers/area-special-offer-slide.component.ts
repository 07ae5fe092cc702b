import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';

import { formatChipUrls, matchChiUrlwithOfferType } from '../area-chips';
import { AreaOfferTag } from '../area-offer-tag';
import type { AreaOfferSlide } from './area-offer-slide';

/** One thing that an area offers, on a card. Its corner tells the kind. */
@Component({
  selector: 'app-area-special-offer-slide',
  imports: [FormatDateTimePipe, TranslatePipe],
  templateUrl: './area-special-offer-slide.component.html',
  styleUrl: './area-special-offer-slide.component.scss',
  host: { '[class.message]': 'offer().offerType === AreaOfferTag.RewardMessage' },
})
export class AreaSpecialOfferSlideComponent {
  readonly offer = input.required<AreaOfferSlide>();

  protected readonly AreaOfferTag = AreaOfferTag;
  /** A message is read here only, and coupons differ by their last word. */
  protected readonly hasWholeTitle = computed(() =>
    [AreaOfferTag.RewardMessage, AreaOfferTag.Reward].includes(this.offer().offerType),
  );
  protected readonly chipUrl = computed(() => {
    const { area, offerType } = this.offer();
    return area.isService && matchChiUrlwithOfferType(offerType, formatChipUrls(area));
  });
}
