import { Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { switchMap } from 'rxjs';

import { RoadMapPartType } from '@domain/travel/road-map-part-type';
import { SelectedRouteService } from '@domain/travel/selected-route.service';
import { TravelService } from '@domain/travel/travel.service';
import { LoadedDirective } from '@kit/loaded/loaded.directive';
import { PageComponent } from '@kit/page/page.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { DestinationStepComponent } from './destination-step.component';
import { NavigationStepComponent } from './navigation-step.component';
import { OriginStepComponent } from './origin-step.component';
import { WaypointStepComponent } from './waypoint-step.component';

/** The way along a travel's selected route, in words. */
@Component({
  selector: 'app-travel-steps',
  imports: [
    DestinationStepComponent,
    LoadedDirective,
    NavigationStepComponent,
    OriginStepComponent,
    PageComponent,
    SkeletonBlockComponent,
    WaypointStepComponent,
  ],
  template: `
    <app-page screen="feuille-route/liste">
      <div class="road-map">
        <ng-container *appLoaded="roadMap; let roadMap; loading: skeleton; empty: skeleton">
          @for (part of roadMap.parts; track $index) {
            @switch (part.type) {
              @case (types.Origin) {
                <app-origin-step [step]="part" />
              }
              @case (types.GuidingInstruction) {
                <app-navigation-step [step]="part" />
              }
              @case (types.Waypoint) {
                <app-waypoint-step [step]="part" />
              }
              @case (types.Destination) {
                <app-destination-step [step]="part" />
              }
            }
          }
        </ng-container>
        <ng-template #skeleton>
          @for (row of skeletonRows; track $index) {
            <div class="row" aria-busy="true">
              @for (width of ['33%', '75%', '33%']; track $index) {
                <app-skeleton-block [style]="{ width, height: '20px', margin: '0 0 6px' }" />
              }
            </div>
          }
        </ng-template>
      </div>
    </app-page>
  `,
  styles: `
    .road-map {
      padding: 16px var(--pelm-side) calc(24px + var(--safe-area-inset-bottom));
    }
    .row {
      margin-bottom: 16px;
      padding-left: 17px;
    }
  `,
})
export default class TravelStepsPage {
  private readonly selectedRouteService = inject(SelectedRouteService);
  private readonly travelService = inject(TravelService);

  private readonly travelId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('travelId')!, 10);
  protected readonly roadMap = rxResource({
    stream: () =>
      this.travelService
        .readTravel(this.travelId)
        .pipe(switchMap(() => this.selectedRouteService.getAlternateRouteRoadMap(this.travelId))),
  });
  protected readonly types = RoadMapPartType;
  protected readonly skeletonRows = Array(9);
}
