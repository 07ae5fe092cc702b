/*
 * Shows one kind of offer as a small picture and a translated name, both chosen by the type.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AreaOfferTag } from '../area-offer-tag';
import { AreaService } from '../area.service';

/** Names a kind of offer, beside its picture. */
@Component({
  selector: 'app-area-tag',
  imports: [TranslatePipe],
  template: `
    <span class="icon-tag">
      <img width="18" height="18" alt="" [src]="tagImageUrl()" />
      {{ 'pages.area-detail.tags.' + type() | translate }}
    </span>
  `,
})
export class AreaTagComponent {
  private readonly areaService = inject(AreaService);

  readonly type = input(AreaOfferTag.Reward);
  /** The pictures of all offers of the area. */
  readonly chipUrls = input<readonly string[]>([]);

  /**
   * Looks among the area's pictures for the one that fits the type. When there is no match, a
   * picture shipped with the app takes its place, so the tag has an image either way.
   */
  protected readonly tagImageUrl = computed(
    () =>
      this.areaService.matchChiUrlwithOfferType(this.type(), this.chipUrls()) ||
      '/assets/images/areas/animation-event-tag.svg',
  );
}
