import { Component, DestroyRef, computed, effect, inject } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';

import { IonIcon } from '@core/icons/ion-icon';
import { SelectedRouteService } from '@domain/travel/selected-route.service';
import { TravelLoaderAction } from '@domain/travel/travel-loader-action';
import { TravelLoaderStatus } from '@domain/travel/travel-loader-status';
import { TravelLoaderService } from '@domain/travel/travel-loader.service';
import { TravelService } from '@domain/travel/travel.service';
import { LoadedDirective } from '@kit/loaded/loaded.directive';
import { PageComponent } from '@kit/page/page.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { FormatDurationPipe } from '@kit/pipes/format-duration.pipe';
import { PriceComponent } from '@kit/price/price.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { StepComponent } from '@kit/step/step.component';

import { stepConfigDestination, stepConfigOrigin, stepOf } from '../my-travels/step-configs';

/** A saved travel: its points, its selected route and the way to its toll. */
@Component({
  selector: 'app-travel-display',
  imports: [
    FormatDistancePipe,
    FormatDurationPipe,
    IonIcon,
    LoadedDirective,
    PageComponent,
    PriceComponent,
    RouterLink,
    SkeletonBlockComponent,
    StepComponent,
  ],
  templateUrl: './travel-display.page.html',
  styleUrl: './travel-display.page.scss',
})
export default class TravelDisplayPage {
  private readonly selectedRouteService = inject(SelectedRouteService);
  private readonly travelLoaderService = inject(TravelLoaderService);
  private readonly travelService = inject(TravelService);

  private readonly travelId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('travelId')!, 10);
  private readonly summary = toSignal(this.selectedRouteService.getSelectedAlternateRouteSummary(this.travelId));

  protected readonly travel = rxResource({ stream: () => this.travelService.readTravel(this.travelId) });
  protected readonly route = computed(() => this.summary()?.route);
  protected readonly placeholderSteps = [stepConfigOrigin, stepConfigDestination];
  protected readonly stepOf = stepOf;

  constructor() {
    if (this.travelLoaderService.isTravelLoaderModalOpen()) {
      this.travelLoaderService.updateAction(TravelLoaderAction.Read);
    }
    this.travelLoaderService
      .listenToModalAction(TravelLoaderAction.Read)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.travel.reload());
    effect(() => this.tellLoader(this.travel.status()));

    inject(DestroyRef).onDestroy(() => {
      void this.travelLoaderService.closeTravelLoaderModal();
      this.selectedRouteService.resetSelectedAlternateRouteSummary(this.travelId);
    });
  }

  private tellLoader(status: string): void {
    if (status === 'resolved') {
      void this.travelLoaderService.closeTravelLoaderModal();
    } else {
      this.travelLoaderService.updateStatus(status === 'error' ? TravelLoaderStatus.Error : TravelLoaderStatus.Loading);
    }
  }
}
