import {
  Component,
  ElementRef,
  Injector,
  type OnInit,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import type { ReorderEndCustomEvent } from '@ionic/angular';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { IonReorderGroup } from '@ionic/angular/ion-reorder-group';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { PlaceSuggestion } from '@domain/places/place-info';
import { TravelCreateService } from '@domain/travel/travel-create.service';

export interface WaypointMove {
  fromIndex: number;
  toIndex: number;
}

const MAX_ADDITIONAL_WAYPOINTS = 1;
const MIN_WAYPOINTS = 2;

/** The points of the travel being planned, in their order. */
@Component({
  selector: 'app-travel-create-waypoints',
  imports: [IonIcon, IonReorder, IonReorderGroup, TranslatePipe],
  templateUrl: './travel-create-waypoints.component.html',
  styleUrl: './travel-create-waypoints.component.scss',
})
export class TravelCreateWaypointsComponent implements OnInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly travelCreateService = inject(TravelCreateService);

  readonly waypoints = input<readonly (PlaceSuggestion | undefined)[] | null>(null);
  readonly modifyTravelPoint = output<number>();
  readonly switch = output();
  readonly addTravelWaypoint = output();
  readonly removeTravelWaypoint = output<number>();
  readonly updateTravelWaypointIndex = output<WaypointMove>();

  /** The texts for an origin and a destination that are still missing. */
  protected readonly placeholders = [
    'components.travel-location-search.travel-origin-input-placeholder',
    'components.travel-location-search.travel-destination-input-placeholder',
  ];
  protected readonly searching = signal(false);
  protected readonly count = computed(() => this.waypoints()?.length ?? 0);
  protected readonly canAddWaypoint = computed(() => this.count() < MAX_ADDITIONAL_WAYPOINTS + MIN_WAYPOINTS);
  protected readonly allowReorder = computed(() => this.count() > MIN_WAYPOINTS);

  ngOnInit(): void {
    if (!this.waypoints()?.[0]) {
      void this.searchOrigin();
    }
  }

  /** Moves the focus to a button that exists, after a change that has removed the one that was pressed. */
  focusStep(): void {
    this.element.querySelector<HTMLElement>(this.allowReorder() ? '.row:nth-child(2) button' : '.add')?.focus();
  }

  protected remove(index: number): void {
    this.removeTravelWaypoint.emit(index);
    afterNextRender(() => this.focusStep(), { injector: this.injector });
  }

  /** The gesture leaves the rows where they were, as the list is drawn anew from its data. */
  protected reorder({ detail: { from, to, complete } }: ReorderEndCustomEvent): void {
    complete(false);
    if (from !== to) {
      this.updateTravelWaypointIndex.emit({ fromIndex: from, toIndex: to });
    }
  }

  /** Proposes the current address as the origin. If there is none, the user picks the origin. */
  private async searchOrigin(): Promise<void> {
    this.searching.set(true);
    await this.travelCreateService.fillOriginWithCurrentAddress(120).catch(() => {});
    this.searching.set(false);
  }
}
