/*
 * Loads the road map of the travel named in the URL and draws each part with the component that
 * suits its type. The identifier is read once, then the resource fetches the travel and after it
 * the road map. `appLoaded` hands the result to the template, or shows nine skeleton rows while it
 * is loading or empty. The parts keep the order of the answer, and a part whose type has no case
 * draws nothing.
 */
import { Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { switchMap } from 'rxjs';

import { RoadMapPartType } from '@domain/travel/road-map-part-type';
import { TravelService } from '@domain/travel/travel.service';
import { LoadedDirective } from '@kit/loaded/loaded.directive';
import { PageComponent } from '@kit/page/page.component';

import { DestinationStepComponent } from './destination-step.component';
import { NavigationStepComponent } from './navigation-step.component';
import { OriginStepComponent } from './origin-step.component';
import { RoadMapSkeletonComponent } from './road-map-skeleton.component';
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
    RoadMapSkeletonComponent,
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
          <app-road-map-skeleton [count]="9" />
        </ng-template>
      </div>
    </app-page>
  `,
  styles: `
    .road-map {
      padding: 16px var(--pelm-side) calc(24px + var(--safe-area-inset-bottom));
    }
  `,
})
export default class TravelStepsPage {
  private readonly travelService = inject(TravelService);

  /**
   * The `!` relies on the route declaring `:travelId`, whose guard admits digits alone:
   * `/travel/42/travel-steps` gives 42.
   */
  private readonly travelId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('travelId')!, 10);
  protected readonly roadMap = rxResource({
    // The travel must answer before the road map is requested. Its value is dropped and serves
    // only as the signal to go on; if reading it fails, the second call is not made and the
    // resource ends in error.
    stream: () =>
      this.travelService
        .readTravel(this.travelId)
        .pipe(switchMap(() => this.travelService.getAlternateRouteRoadMap(this.travelId))),
  });
  protected readonly types = RoadMapPartType;
}
