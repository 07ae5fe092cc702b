/*
 * Offers a button that locates the user and then opens the travel summary for a park. The position
 * arrives through the button's `location` event and goes to CarParksService together with the
 * inputs. A signal keeps the spinner on from then until the summary call has settled, whether it
 * succeeds or fails.
 */
import { Component, ElementRef, booleanAttribute, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { LatLng } from '@core/utils/distance-calculator';
import { isInFront } from '@core/utils/is-in-front';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { CheckLocationBtnComponent } from '@map/user-position/check-location-button.component';
import type { Position } from '@plugins/geolocation/geolocation';

import { CarParksService } from './car-parks.service';

/** Finds the user, then asks how to be guided to a park. */
@Component({
  selector: 'app-go-to-park',
  imports: [CheckLocationBtnComponent, FormatDistancePipe, TranslatePipe],
  template: `
    <app-check-location-btn
      trackingCtaPrefix="carte-parkings"
      [expand]="floats() ? undefined : 'block'"
      [smallButton]="floats()"
      [label]="label() | translate"
      [distanceOnly]="distanceOnly()"
      [distance]="distance() | formatDistance"
      [showSpinner]="isAsking()"
      [trackingScreenNameContext]="screenPath()"
      (location)="goThere($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      margin-top: 24px;
    }
    :host(.floats) {
      position: sticky;
      bottom: 16px;
      width: fit-content;
      margin: 16px 0 16px auto;
    }
  `,
  host: { '[class.floats]': 'floats()' },
})
export class GoToParkComponent {
  private readonly carParksService = inject(CarParksService);
  /**
   * Kept for `isInFront`, which needs this element to tell whether the button is still in front.
   */
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly name = input('');
  readonly parkLocation = input.required<LatLng>();
  /**
   * At most the first two lines are used. Without any, the service fills in empty strings.
   */
  readonly addressLines = input<string[]>();
  /** The kind of park, as analytics call it. */
  readonly destinationType = input.required<string>();
  readonly screenPath = input('');
  /** The translation key of the button's text. */
  readonly label = input('pages.car-parks-around-me.park-at');
  /** In metres. */
  readonly distance = input<number | null>();
  /** Whether the button floats over the content, as wide as its text. */
  readonly floats = input(false, { transform: booleanAttribute });
  readonly distanceOnly = input(false);

  /**
   * Covers only the time after a position has come in.
   */
  protected readonly isAsking = signal(false);

  protected async goThere(position: Position | null): Promise<void> {
    // Without a position there is no starting point, so nothing is opened and the spinner stays
    // off.
    if (!position) {
      return;
    }
    this.isAsking.set(true);
    const { latitude: lat, longitude: lng } = position.coords;
    // Kept from before the wait. The inputs can change meanwhile, and the comparison below then
    // notices that the button now belongs to another park.
    const name = this.name();
    const [addressLine1, addressLine2] = this.addressLines() ?? [];
    // The last argument is evaluated when it is called, so it compares the current name with the
    // kept one. `catch` stands before `finally`, so the spinner ends after a failure too and
    // `goThere` does not reject.
    await this.carParksService
      .displayParkTravelSummary(
        { lat, lng },
        this.parkLocation(),
        name,
        this.screenPath(),
        this.destinationType(),
        addressLine1,
        addressLine2,
        () => isInFront(this.element) && this.name() === name,
      )
      .catch(() => {}) // the error is already logged, and the button can be tapped again
      .finally(() => this.isAsking.set(false));
  }
}
