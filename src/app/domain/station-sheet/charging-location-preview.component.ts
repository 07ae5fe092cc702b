import { Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, of } from 'rxjs';

import type { ChargingLocation } from '@domain/charging/charging-location';
import { StationButtonsComponent } from '@domain/charging/station-buttons.component';
import { StationConnectorsComponent } from '@domain/charging/station-connectors.component';
import { PelmElectricService } from '@domain/customer/pass/pelm-electric.service';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import type { Position } from '@plugins/geolocation/geolocation';

/** What is free at a charging location, and the ways to its prices and to itself. */
@Component({
  selector: 'app-charging-location-preview',
  imports: [SkeletonBlockComponent, StationButtonsComponent, StationConnectorsComponent],
  templateUrl: './charging-location-preview.component.html',
  styleUrl: './charging-location-preview.component.scss',
})
export class ChargingLocationPreviewComponent {
  readonly chargingLocation = input<ChargingLocation>();
  readonly isLoading = input(false);
  /** In metres. */
  readonly distanceFromPool = input<number>();
  readonly isLoadingDistanceFromPool = input(false);
  /** True while the page opens the navigation. */
  readonly showNavCtaSpinner = input(false);

  readonly openPricingTabEM = output();
  // eslint-disable-next-line @angular-eslint/no-output-native -- no element below emits a DOM event of this name
  readonly location = output<Position | null>();

  /** Undefined until it is known. */
  protected readonly hasRates = toSignal(
    inject(PelmElectricService)
      .canDisplayPoolRates()
      .pipe(catchError(() => of(false))),
  );
}
