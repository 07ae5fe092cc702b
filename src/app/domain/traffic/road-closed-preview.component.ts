/*
 * Presents a closed road, its distance and the radio bulletin for its position. The input passes
 * through `closure`, from which both the distance and the bulletin's address are derived; a
 * closure with another id drops a pending request and starts its own. The handlers for playing and
 * pausing send tracking events, and the website of the radio stands in when there is nothing to
 * play. Closing stops the player before the parent is told.
 */
import { Component, booleanAttribute, computed, inject, input, output, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, map, of, switchMap } from 'rxjs';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { DeviceService } from '@core/device/device.service';
import { RADIO_APP_ANDROID_STORE_URL, RADIO_APP_IOS_STORE_URL } from '@core/environment/environment.tokens';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { lastGiven } from '@core/utils/last-given';
import { IonIcon } from '@core/icons/ion-icon';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { DangerousGarbageHtmlComponent } from '@kit/dangerous-garbage-html/dangerous-garbage-html.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';

import { LastUpdateComponent } from './last-update.component';
import { PodcastPlayerComponent } from './podcast-player.component';
import { RadioService } from './radio.service';
import type { TrafficEvent } from './traffic';
import { TrafficEventsService } from './traffic-events.service';

/**
 * The position is optional, and without it no bulletin is requested.
 */
export interface ClosedRoad extends TrafficEvent {
  position?: LatLng;
}

/** A closed motorway, and the bulletin of its radio that tells the way round it. */
@Component({
  selector: 'app-road-closed-preview',
  imports: [
    CloseButtonComponent,
    DangerousGarbageHtmlComponent,
    FormatDistancePipe,
    IonIcon,
    LastUpdateComponent,
    PodcastPlayerComponent,
    TranslatePipe,
  ],
  templateUrl: './road-closed-preview.component.html',
  styleUrls: ['./event-preview.scss', './road-closed-preview.component.scss'],
  host: { '[hidden]': '!roadClosed()', '[class.card]': '!displayOnMap()' },
})
export class RoadClosedPreviewComponent {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly appStoreUrl = inject(RADIO_APP_IOS_STORE_URL);
  private readonly deviceService = inject(DeviceService);
  private readonly playStoreUrl = inject(RADIO_APP_ANDROID_STORE_URL);
  private readonly radioService = inject(RadioService);
  private readonly trackingService = inject(TrackingService);
  private readonly trafficEventsService = inject(TrafficEventsService);

  readonly trackingScreenName = input('');
  readonly roadClosed = input<ClosedRoad | null>(null);
  readonly currentPosition = input<LatLng | null>();
  /** On a map the card can be closed, and does not warn that figures beside it ignore the closure. */
  readonly displayOnMap = input(false, { transform: booleanAttribute });

  readonly closeEvent = output();

  /** A card that is put away keeps its closure, so that the bulletin plays on. */
  protected readonly closure = lastGiven(this.roadClosed);
  /**
   * The distance that came with the event wins: 24 000 is used as it is, whereas 0 or undefined
   * falls through to the one measured from the current position.
   */
  protected readonly distance = computed(
    () =>
      this.closure()?.distanceFromOrigin ||
      this.trafficEventsService.distanceFromPosition(this.currentPosition(), this.closure()),
  );
  /**
   * Closures are compared by id, because a refreshed event is a new object and would otherwise ask
   * for its bulletin again. The value is undefined before the first answer, without a position,
   * and when `RadioService` answers null after a failure.
   */
  protected readonly radioUrl = toSignal(
    toObservable(this.closure).pipe(
      distinctUntilChanged((a, b) => a?.id === b?.id),
      switchMap((closure) => (closure?.position ? this.radioService.getRadio(closure.position) : of(null))),
      map((radio) => radio?.url),
    ),
  );
  /**
   * Undefined while the card shows no player.
   */
  private readonly player = viewChild(PodcastPlayerComponent);

  protected close(): void {
    // `closure` keeps its last value when the input becomes null, so the player would go on after
    // the card is closed if it were not stopped here.
    this.player()?.stop();
    this.closeEvent.emit();
  }

  /**
   * Picks the store address by platform, and the website on a device that is neither iOS nor
   * Android. The tap is tracked first, before another app may take over.
   */
  protected async onClickMorvaRadioLogo(): Promise<void> {
    this.track('lecteur-tbx-site-tbx');
    if (this.deviceService.isIOS()) {
      await this.appLauncherService.openUrl(this.appStoreUrl);
    } else if (this.deviceService.isAndroid()) {
      await this.appLauncherService.openUrl(this.playStoreUrl);
    } else {
      await this.trafficEventsService.openMorvaRadioWebsite();
    }
  }

  /**
   * Takes the value of the player's `playedEvent`: false means that it had no address.
   */
  protected podcastPlayed(isPlaying: boolean): void {
    if (isPlaying) {
      this.track('lecteur-tbx-lecture');
    } else {
      void this.trafficEventsService.openMorvaRadioWebsite();
      this.track('autoroute-coupee-ecouter-radio');
    }
  }

  /**
   * `stop` raises no `pausedEvent`, so closing the card is not counted as a pause.
   */
  protected podcastPaused(): void {
    this.track('lecteur-tbx-pause');
  }

  /**
   * The screen name is read at the moment of sending, so a name that the parent sets later still
   * counts.
   */
  private track(cta: string): void {
    this.trackingService.sendCTAEvent(this.trackingScreenName(), cta);
  }
}
