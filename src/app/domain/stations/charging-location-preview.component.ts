import { UpperCasePipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of } from 'rxjs';

import { IonIcon } from '@core/icons/ion-icon';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { getDistinctConnectorsInfos } from '@domain/charging/connectors';
import { PelmElectricService } from '@domain/customer/pass/pelm-electric.service';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { CheckLocationBtnComponent } from '@map/around-me/check-location-button.component';
import type { Position } from '@plugins/geolocation/geolocation';

/** What is free at a charging location, and the ways to its prices and to itself. */
@Component({
  selector: 'app-charging-location-preview',
  imports: [
    CheckLocationBtnComponent,
    FormatDistancePipe,
    IonIcon,
    SkeletonBlockComponent,
    TranslatePipe,
    UpperCasePipe,
  ],
  templateUrl: './charging-location-preview.component.html',
  styleUrl: './charging-location-preview.component.scss',
})
export class ChargingLocationPreviewComponent {
  readonly chargingLocation = input<ChargingLocation>();
  readonly isLoading = input(false);
  /** In metres. */
  readonly distanceFromPool = input<number>();
  readonly isLoadingDistanceFromPool = input(false);
  /** The page opens the navigation. */
  readonly showNavCtaSpinner = input(false);

  readonly openPricingTabEM = output();
  // eslint-disable-next-line @angular-eslint/no-output-native -- no element below emits a DOM event of this name
  readonly location = output<Position | null>();

  protected readonly connectors = computed(() => getDistinctConnectorsInfos(this.chargingLocation()));
  /** Undefined until it is known. */
  protected readonly hasRates = toSignal(
    inject(PelmElectricService)
      .canDisplayPoolRates()
      .pipe(catchError(() => of(false))),
  );
}
