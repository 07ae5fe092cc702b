import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { combineLatest, of, switchMap, tap } from 'rxjs';

import { TollService } from '@domain/travel/toll.service';
import type { AlternateRoute, TollStationsSummary, Travel } from '@domain/travel/travel';
import { TravelLoaderAction } from '@domain/travel/travel-loader-action';
import { TravelLoaderStatus } from '@domain/travel/travel-loader-status';
import { TravelLoaderService } from '@domain/travel/travel-loader.service';
import { TravelService } from '@domain/travel/travel.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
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
    BackButtonComponent,
    FormatDistancePipe,
    FormatDurationPipe,
    IonContent,
    IonIcon,
    LoadingErrorComponent,
    PriceComponent,
    RouterLink,
    SkeletonBlockComponent,
    StepComponent,
  ],
  templateUrl: './travel-display.page.html',
  styleUrl: './travel-display.page.scss',
})
export default class TravelDisplayPage {
  private readonly tollService = inject(TollService);
  private readonly travelLoaderService = inject(TravelLoaderService);
  private readonly travelService = inject(TravelService);

  private readonly travelId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('travelId') ?? '', 10);

  /** Undefined while it loads, null when it could not be read. */
  protected readonly travel = signal<Travel | null | undefined>(undefined);
  protected readonly route = signal<AlternateRoute | null>(null);
  protected readonly toll = signal<TollStationsSummary | null>(null);
  protected readonly steps = computed(() => (this.travel()?.travelPoints ?? []).map(stepOf));
  protected readonly placeholderSteps = [stepConfigOrigin, stepConfigDestination];

  constructor() {
    if (this.travelLoaderService.isTravelLoaderModalOpen()) {
      this.travelLoaderService.updateAction(TravelLoaderAction.Read);
    }
    this.travelLoaderService
      .listenToModalAction(TravelLoaderAction.Read)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.reload());

    this.travelService
      .getTravel(this.travelId)
      .pipe(
        tap((travel) => this.show(travel)),
        switchMap((travel) =>
          travel
            ? combineLatest([
                this.travelService.getSelectedAlternateRouteSummary(travel.id),
                // Whoever changes the tolls of the routes says so here.
                this.tollService.selectedRouteTollStationsSummary$,
              ])
            : of([]),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(([summary]) => {
        this.route.set(summary?.route ?? null);
        this.toll.set(summary?.route.tollStations ?? null);
      });

    inject(DestroyRef).onDestroy(() => {
      this.tollService.selectedRouteTollStationsSummary$.next(null);
      this.travelService.resetSelectedAlternateRouteSummary(this.travelId);
    });
  }

  protected reload(): void {
    this.travel.set(undefined);
    this.travelLoaderService.updateStatus(TravelLoaderStatus.Loading);
    this.travelService.getTravel(this.travelId, true);
  }

  private show(travel: Travel | null): void {
    this.travel.set(travel);
    if (travel) {
      void this.travelLoaderService.closeTravelLoaderModal();
    } else {
      this.travelLoaderService.updateStatus(TravelLoaderStatus.Error);
    }
  }
}
