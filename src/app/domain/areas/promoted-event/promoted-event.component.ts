import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import type { PromotedEvent } from '../area';
import { AreaOfferTag } from '../area-offer-tag';
import { AreaTagComponent } from '../summary/area-tag.component';

/** The event that the operator puts forward, and the way to the areas that take part. */
@Component({
  selector: 'app-promoted-event',
  imports: [AreaTagComponent, IonIcon, SecondaryButtonComponent, TranslatePipe],
  templateUrl: './promoted-event.component.html',
  styleUrl: './promoted-event.component.scss',
})
export class PromotedEventComponent {
  private readonly trackingService = inject(TrackingService);

  readonly promotedEvent = input<PromotedEvent | null>();
  readonly screenPath = input('');
  /** Null when no area takes part. */
  readonly eventFilterIsApplied = input<boolean | null>(null);
  /** How far the description has unfolded, in percent. Below 100, it is cut to two lines. */
  readonly unfolded = input(100);
  readonly filterAreas = output();

  protected readonly eventTag = AreaOfferTag.Event;

  protected filterByParticipatingAreas(): void {
    const action = this.eventFilterIsApplied() ? 'supprimer-filtre' : 'filtrer';
    this.trackingService.sendCTAEvent(this.screenPath(), `en-ce-moment-sur-nos-aires-${action}-aires-participantes`);
    this.filterAreas.emit();
  }
}
