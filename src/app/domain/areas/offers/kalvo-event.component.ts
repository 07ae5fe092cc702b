/*
 * Shows an event of a service area, reports the view on init, and reports a tap before opening the
 * event's page. Both reports share one screen name made from the event's title. Whether the event
 * is still to come is worked out from its start date and the device's clock.
 */
import { Component, type OnInit, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { oneTap } from '@core/overlays/one-tap';
import { TrackingService } from '@core/tracking/tracking.service';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { StoryComponent } from '@kit/story/story.component';

import type { AreaEvent } from '../area';
import { AreaService } from '../area.service';

/** An event at a service area. */
@Component({
  selector: 'app-kalvo-event',
  imports: [FormatDateTimePipe, IonIcon, StoryComponent, TranslatePipe],
  templateUrl: './kalvo-event.component.html',
  styleUrl: './kalvo-event.component.scss',
})
export class KalvoEventComponent implements OnInit {
  private readonly areaService = inject(AreaService);
  private readonly trackingService = inject(TrackingService);

  readonly event = input.required<AreaEvent>();

  /** An event without a start date counts as started. */
  protected readonly isToCome = computed(() => Date.parse(this.event().startDate ?? '') > Date.now());
  /**
   * An event titled "Village" gives "/en-route/evenement/Village".
   */
  private readonly screenName = computed(() => `/en-route/evenement/${this.event().title}`);

  /**
   * The required input cannot be read in the constructor yet, so tracking waits for init.
   */
  ngOnInit(): void {
    this.trackingService.trackScreen(this.screenName());
  }

  protected async openPage(url: string): Promise<void> {
    // Sent outside `oneTap`, so it does not depend on how the opening goes.
    this.trackingService.sendCTAEvent(this.screenName(), `cta-evenement-${this.event().title}`);
    await oneTap(() => this.areaService.openUrl(url));
  }
}
