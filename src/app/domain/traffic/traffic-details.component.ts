/*
 * Shows the traffic item that the parent selected. An event goes to the preview card, whose
 * `shown` value decides between the card of a closed road and that of other events; a webcam gets
 * a bottom drawer. The closed road card stays in the template and receives null for other events,
 * which lets its bulletin play on. The cards and the drawer report through the same `closed`
 * output, and nothing here clears the inputs.
 */
import { Component, computed, effect, inject, input, output, untracked, viewChild } from '@angular/core';

import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import type { BottomDrawerOptions } from '@kit/bottom-drawer/bottom-drawer-options';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { PreviewCardComponent } from '@kit/preview-card/preview-card.component';

import { type ClosedRoad, RoadClosedPreviewComponent } from './road-closed-preview.component';
import type { Webcam } from './traffic';
import { isClosedRoad } from './traffic-event-category';
import { TrafficEventPreviewComponent } from './traffic-event-preview.component';
import { WebcamPreviewCardComponent } from './webcam-preview-card.component';

/**
 * The tap on an event is tracked under this fixed name, not under `screenPath`.
 */
const PREVIEW_SCREEN = '/en-route/carte-tous-les-services/';

/** What was tapped of the traffic on a map: an event or a closed road in a card, a webcam in a drawer. */
@Component({
  selector: 'app-traffic-details',
  imports: [
    BottomDrawerComponent,
    PreviewCardComponent,
    RoadClosedPreviewComponent,
    TrafficEventPreviewComponent,
    WebcamPreviewCardComponent,
  ],
  template: `
    <app-preview-card #card [id]="event()?.id" [item]="event()" (cardWillShow)="onCardWillShow()">
      @let shown = card.shown();
      @let roadClosed = shown && isClosedRoad(shown.type) ? shown : null;
      <app-road-closed-preview
        displayOnMap
        [trackingScreenName]="screenPath()"
        [roadClosed]="roadClosed"
        [currentPosition]="currentPosition()"
        (closeEvent)="closed.emit()"
      />
      @if (!roadClosed) {
        <app-traffic-event-preview
          [trafficEventData]="shown"
          [position]="currentPosition()"
          (closeEvent)="closed.emit()"
        />
      }
    </app-preview-card>
    @if (webcam(); as webcam) {
      <app-bottom-drawer [options]="webcamDrawerOptions()" (newPosition)="$event === 'closed' && closed.emit()">
        <app-webcam-preview-card
          [webcam]="webcam"
          [distanceFromWebcam]="distanceFromWebcam()"
          [screenPath]="screenPath()"
        />
      </app-bottom-drawer>
    }
  `,
})
export class TrafficDetailsComponent {
  private readonly trackingService = inject(TrackingService);

  readonly event = input<ClosedRoad>();
  readonly webcam = input<Webcam>();
  /** In metres. */
  readonly distanceFromWebcam = input<number>();
  readonly currentPosition = input<LatLng>();
  readonly screenPath = input('');
  readonly webcamDrawerOptions = input.required<BottomDrawerOptions>();

  /**
   * Comes from the close button of either card, or from the drawer when its new position is
   * `closed`. The parent answers by taking the selection away.
   */
  readonly closed = output();

  /**
   * A template reaches only members of its class, so the imported function is held here.
   */
  protected readonly isClosedRoad = isClosedRoad;
  private readonly webcamDrawer = viewChild(BottomDrawerComponent);

  /**
   * Counts the webcam drawer alone: 0 while there is none, even if an event card is open.
   */
  readonly coveredHeight = computed(() => this.webcamDrawer()?.coveredHeight() ?? 0);

  constructor() {
    // Another webcam reuses the open drawer, so it has to be brought back to the middle.
    effect(() => {
      if (this.webcam()) {
        // `untracked` keeps the drawer's own appearance from running the effect again, and `?.`
        // covers the moment when it is not there yet.
        untracked(this.webcamDrawer)?.toMiddle();
      }
    });
  }

  protected onCardWillShow(): void {
    this.trackingService.sendCTAEvent(PREVIEW_SCREEN, 'carte-détail-info-trafic');
  }
}
