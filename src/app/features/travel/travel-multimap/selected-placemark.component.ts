/*
 * Derives everything that a card or drawer needs from the tapped placemark and the current travel.
 * The placemark's type decides which lookup yields a value, and its route index decides in which
 * alternate route to look; lookups for other types come out undefined. The component never closes
 * itself: it emits an event, and the parent clears the placemark. Because details are read from
 * the travel each time, a newer travel also refreshes a card that is open.
 */
import { Component, computed, effect, inject, input, output } from '@angular/core';
import type { Position } from 'geojson';

import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import { AreaDrawerComponent } from '@domain/areas/area-drawer.component';
import { CarParkPreviewCardComponent } from '@domain/parks/car-park-preview-card.component';
import { CarpoolingParkPreviewCardComponent } from '@domain/parks/carpooling-park-preview-card.component';
import { StationDrawerComponent } from '@domain/station-sheet/station-drawer.component';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import type { ClosedRoad } from '@domain/traffic/road-closed-preview.component';
import { TrafficDetailsComponent } from '@domain/traffic/traffic-details.component';
import { webcamDrawerOptions } from '@domain/traffic/webcam-drawer-options';
import type { AlternateRoute, Travel } from '@domain/travel/travel';
import { TravelService } from '@domain/travel/travel.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { PreviewCardComponent } from '@kit/preview-card/preview-card.component';
import { BorneLocationType } from '@map/identifiers/borne-location-type';
import { ChargingPoolType } from '@map/identifiers/charging-pool-type';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import type { MkPlacemark } from '@map/library/mk-placemark';

/** Where a station stands, by the kind of its placemark. */
const STATION_KINDS = new Map<unknown, BorneLocationType>([
  [ChargingPoolType.ChargingPools, BorneLocationType.Area],
  [ChargingPoolType.NearbyChargingPools, BorneLocationType.Highwayexit],
]);

/** What the tapped placemark of a travel's map opens: a card or a drawer. All that it shows follows from the placemark. */
@Component({
  selector: 'app-selected-placemark',
  imports: [
    AreaDrawerComponent,
    CarParkPreviewCardComponent,
    CarpoolingParkPreviewCardComponent,
    CloseButtonComponent,
    PreviewCardComponent,
    StationDrawerComponent,
    TrafficDetailsComponent,
  ],
  templateUrl: './selected-placemark.component.html',
  styles: `
    .park {
      padding-top: 20px;
    }
    app-close-button {
      float: right;
      margin: 0 var(--pelm-side) 0 8px;
    }
  `,
})
export class SelectedPlacemarkComponent {
  private readonly travelService = inject(TravelService);

  readonly placemark = input<MkPlacemark>();
  readonly travel = input<Travel | null>();
  readonly service = input.required<TravelServiceTab>();
  readonly screenPath = input('');

  readonly closed = output();

  protected readonly BorneLocationType = BorneLocationType;
  protected readonly TravelServiceTab = TravelServiceTab;
  protected readonly webcamDrawerOptions = webcamDrawerOptions();

  /**
   * Traffic events are shown from the placemark's own properties, without a lookup in the travel.
   * The position is added last and replaces a property of that name.
   */
  protected readonly event = computed(() => {
    const placemark = this.ofType(PlacemarkLayer.TrafficEvents);
    const position = placemark && Utils.toLatLng(placemark.coordinates as Position);
    return placemark && ({ ...placemark.properties, position } as ClosedRoad);
  });
  /** Whether a newer version of the travel no longer has the event, such as a closed road that is open again. */
  private readonly isOver = computed(() => {
    // While the travel is missing nothing counts as over, so a card does not close merely because
    // data has yet to arrive. One alternate route that still has the event is enough to keep it
    // open.
    const [event, travel] = [this.event(), this.travel()];
    const isThere = ({ trafficEvents }: AlternateRoute): boolean =>
      trafficEvents.viewModel.some(({ id }) => id === event?.id);
    return !!event && !!travel && !travel.alternateRoutes.some(isThere);
  });
  protected readonly webcam = computed(() => {
    const { Id, webcams } = this.marked(PlacemarkLayer.Webcams);
    // Webcams are matched by position: the feature found at index 2 gives view model 2, so both
    // lists must be in the same order. When there is no match or no route, the index is -1, which
    // reads as undefined.
    const index = webcams?.featureCollection.features.findIndex(({ properties }) => properties?.['Id'] === Id);
    return webcams?.viewModel[index ?? -1];
  });
  protected readonly distanceFromWebcam = computed(
    () => this.placemark()?.properties['distanceFromOrigin'] as number | undefined,
  );
  /**
   * Compares guid with Id directly, so the order of the view models does not matter.
   */
  protected readonly area = computed(() => {
    const { Id, areas } = this.marked(PlacemarkLayer.Areas);
    return areas?.viewModel.find(({ guid }) => guid === Id);
  });
  /**
   * Undefined for placemarks that are not charging pools, and for pool types that the map above
   * does not list.
   */
  protected readonly stationKind = computed(() => STATION_KINDS.get(this.placemark()?.properties['chargingPoolType']));
  /**
   * The assertion holds because a station kind can only come from a placemark that is present.
   */
  protected readonly stationCode = computed(() =>
    this.stationKind() ? (this.placemark()!.properties['Id'] as string) : undefined,
  );
  /**
   * The empty object stands in for a missing origin: both coordinates are then undefined, and so
   * is the result.
   */
  protected readonly origin = computed((): LatLng | undefined => {
    const { latitude: lat, longitude: lng } = this.travelService.getTravelOrigin(this.travel()) ?? {};
    return lat && lng ? { lat, lng } : undefined;
  });
  /**
   * Car parks and carpooling parks share one list of view models, so a single lookup covers both.
   */
  protected readonly park = computed(() => {
    const { Id, parkings } = this.marked(PlacemarkLayer.CarParks, PlacemarkLayer.CarPoolingParks);
    return parkings?.viewModel.find(({ id }) => id === Id);
  });

  constructor() {
    // The placemark stays as it was when tapped while the travel may be replaced, so an event that
    // has gone must be noticed here. The effect depends on a computed boolean and runs again only
    // when that value flips, not for each new travel.
    effect(() => {
      if (this.isOver()) {
        this.closed.emit();
      }
    });
  }

  /**
   * Gives the placemark only if its type is among those asked for. Without a placemark the type is
   * undefined, which matches none.
   */
  private ofType(...types: PlacemarkLayer[]): MkPlacemark | undefined {
    const placemark = this.placemark();
    return types.includes(placemark?.properties['placemarkType'] as PlacemarkLayer) ? placemark : undefined;
  }

  /** What a placemark of these types marks, and what the route to which it belongs knows of such things. */
  private marked(...types: PlacemarkLayer[]): Partial<AlternateRoute> & { Id?: string } {
    // The empty object covers both no placemark and one of another type, so callers can
    // destructure the result without a check.
    const { Id, routeIndex } = (this.ofType(...types)?.properties ?? {}) as { Id?: string; routeIndex?: number };
    // With routeIndex 1 the result holds the data of the second alternate route plus the
    // placemark's Id. Without an index, -1 finds no route and only Id remains. Id is written last
    // so that no property of the route can replace it.
    return { ...this.travel()?.alternateRoutes[routeIndex ?? -1], Id };
  }
}
