import {
  Component,
  DestroyRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

import type { GeolocationTrackingEvent } from '@core/geolocation/geolocation-tracking-event';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { UserLocationService } from '@core/geolocation/user-location.service';
import { IonIcon } from '@core/icons/first-ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { Utils } from '@core/utils/utils';
import { BorneLocationType } from '@map/identifiers/borne-location-type';
import type { Position } from '@plugins/geolocation/geolocation';

import { trackLocationPrompt } from './track-location-prompt';

/** Finds the user before the page goes on: it answers each tap with a position, or null when there is none. */
@Component({
  selector: 'app-check-location-btn',
  imports: [IonIcon, IonSpinner, TranslatePipe],
  templateUrl: './check-location-button.component.html',
  styleUrl: './check-location-button.component.scss',
  host: { '[class.wide]': "expand() === 'block'" },
})
export class CheckLocationBtnComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly geolocationService = inject(GeolocationService);
  private readonly injector = inject(Injector);
  private readonly trackingService = inject(TrackingService);
  private readonly userLocationService = inject(UserLocationService);

  readonly label = input<string | null>();
  readonly distance = input<string | null>();
  readonly iconOnly = input(false);
  readonly distanceOnly = input(false);
  readonly smallButton = input(true);
  readonly inlineButton = input(false);
  readonly expand = input<'block'>();
  /** Shrinks the button to a circle with its icon. */
  readonly collapsed = input(false);
  readonly customButtonStyles = input<Record<string, string>>();
  /** Whether the button shows that it is looking for the position. */
  readonly enableSpinner = input(true);
  /** Shows the spinner because the page itself is busy. */
  readonly showSpinner = input(false);
  /** This and the prefix name the prompts for the position in analytics; without a screen name they go unreported. */
  readonly trackingScreenNameContext = input<string>();
  readonly trackingCtaPrefix = input('');
  readonly borneLocationType = input(BorneLocationType.Normal);
  /** Has no effect: the button's errors are modals, which have no margin. */
  readonly errorToastTopMargin = input<string>();

  // eslint-disable-next-line @angular-eslint/no-output-native -- no element below emits a DOM event of this name
  readonly location = output<Position | null>();

  private readonly locating = signal(false);
  protected readonly spinning = computed(() => this.enableSpinner() && (this.locating() || this.showSpinner()));
  protected readonly text = computed(() =>
    [this.distanceOnly() ? '' : this.label(), this.distance()].filter(Boolean).join(' '),
  );

  constructor() {
    this.geolocationService.trackingEvent.pipe(takeUntilDestroyed()).subscribe((event) => this.trackPrompt(event));
  }

  async checkLocation(): Promise<void> {
    if (this.locating()) {
      return;
    }
    this.locating.set(true);
    const position = await this.userLocationService.locate();
    if (!this.destroyRef.destroyed) {
      // by then the page has set `showSpinner` if it is busy with the position
      afterNextRender(() => this.locating.set(false), { injector: this.injector });
      this.location.emit(position);
    }
  }

  private trackPrompt(event: GeolocationTrackingEvent): void {
    const context = this.trackingScreenNameContext();
    if (context) {
      const params = new Map([['borne_location_type', this.borneLocationType()]]);
      trackLocationPrompt(this.trackingService, event, Utils.endWithSlash(context), this.trackingCtaPrefix(), params);
    }
  }
}
