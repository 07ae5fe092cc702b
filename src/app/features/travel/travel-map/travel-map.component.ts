/*
 * Loads a saved travel and keeps its drawing in step with the chosen route, the service and the
 * selected placemark. Inputs, taps and the streams of TravelService end in signals, and one effect
 * passes the map, the travel and the look to draw, which leaves the layers to TravelMapService. A
 * tap draws nothing itself: it changes the selection or the route, and the effect follows.
 * Announcing a closed road selects it during a drawing and so causes one more, which
 * knownClosedRoad keeps from announcing it again.
 */
import {
  Component,
  DestroyRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { Position } from 'geojson';
import { distinctUntilChanged, switchMap, tap } from 'rxjs';

import { injectPageVisit } from '@core/device/page-visit';
import { NetworkService } from '@core/network/network.service';
import { Utils } from '@core/utils/utils';
import type { Travel } from '@domain/travel/travel';
import { TravelService } from '@domain/travel/travel.service';
import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import type { MapClickedEvent, MkMap } from '@map/library/mk-map';
import type { MkPlacemark } from '@map/library/mk-placemark';
import { MapStatus } from '@map/drawing/map-status';
import { MapboxMapComponent } from '@map/own-map/mapbox-map.component';

import { isSameOnMap } from './same-on-map';
import { findRouteAt } from './travel-lines';
import type { SelectedPlacemark, TravelLook } from './travel-look';
import { TravelMapService } from './travel-map.service';

/** The map of a saved travel: its routes, of which a tap selects another, and what one service knows along them. */
@Component({
  selector: 'app-travel-map',
  imports: [MapboxMapComponent],
  providers: [TravelMapService],
  template: `
    <app-mapbox-map
      [initMap]="true"
      [mapOptions]="{ maxBounds }"
      [mapStatus]="mapStatus()"
      [disableLoader]="disableLoader()"
      [smallMap]="smallMap()"
      (mapReady)="onMapReady($event)"
      (mapStatusChanged)="mapStatusChanged.emit($event)"
      (reloadMapDataEvent)="readAgain()"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class TravelMapComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly travelMapService = inject(TravelMapService);
  private readonly travelService = inject(TravelService);

  readonly travelId = input.required<number>();
  readonly travelRouteTab = input(TravelServiceTab.traffic);
  readonly smallMap = input(false, { transform: booleanAttribute });
  readonly disableLoader = input(false, { transform: booleanAttribute });
  readonly mapStatus = input(MapStatus.LoadingData);
  /** The guids of the areas to show on the selected route; undefined shows all. */
  readonly shownAreas = input<readonly string[]>();

  /** The travel has been drawn. */
  readonly contentReady = output();
  readonly mapStatusChanged = output<MapStatus>();
  /** The placemark that was tapped; undefined for a tap beside all placemarks. */
  readonly placemarkSelected = output<MkPlacemark | undefined>();
  /** The first closed road of a newly selected route, unless a tap on a placemark has selected the route. */
  readonly closedRoadAnnounced = output<MkPlacemark>();

  private readonly travelId$ = toObservable(this.travelId);
  private readonly map = signal<MkMap | undefined>(undefined);
  /**
   * The failure is told before distinctUntilChanged, so each missing result is reported, even
   * several in a row. A version that looks the same on the map is dropped, and the signal keeps
   * the earlier object.
   */
  private readonly travel = toSignal(
    this.travelId$.pipe(
      switchMap((travelId) => this.travelService.getTravel(travelId)),
      tap((travel) => travel || this.mapStatusChanged.emit(MapStatus.ApiError)),
      distinctUntilChanged(isSameOnMap),
    ),
  );
  private readonly selectedRoute = toSignal(
    this.travelId$.pipe(switchMap((travelId) => this.travelService.getSelectedRouteIndex(travelId))),
    { initialValue: 0 },
  );
  private readonly selected = signal<SelectedPlacemark | undefined>(undefined);
  /**
   * Any change in these signals yields a new object, which is what makes the effect draw again.
   */
  private readonly look = computed<TravelLook>(() => ({
    selectedRoute: this.selectedRoute(),
    service: this.travelRouteTab(),
    shownAreas: this.shownAreas(),
    selected: this.selected(),
    isSmall: this.smallMap(),
  }));
  /**
   * Read just outside of tracking, so a change of it alone starts no drawing; each drawing looks
   * at its current value.
   */
  private readonly closedRoad = toSignal(
    this.travelId$.pipe(switchMap((travelId) => this.travelService.getFirstClosedRoad(travelId))),
  );
  /**
   * Compared by identity, to tell a new version of the travel from a mere change of look.
   */
  private drawnTravel?: Travel;
  /** The closed road that the driver knows of, with its route. */
  private knownClosedRoad?: string;

  protected readonly maxBounds = FRANCE_MAX_BOUNDS;

  constructor() {
    const visit = injectPageVisit();
    // Runs on a visit to the page, and again when the travel id changes during one.
    effect(() => {
      if (visit()) {
        this.travelService.refreshTravel(this.travelId());
      }
    });
    inject(NetworkService)
      .reconnected.pipe(takeUntilDestroyed())
      .subscribe(() => this.readAgain());
    effect(() => {
      // All three are read before the condition, so the effect depends on each of them from its
      // first run, even while the map is not ready.
      const [map, travel, look] = [this.map(), this.travel(), this.look()];
      if (map && travel) {
        // Drawing reads further signals and sets the selection; untracked keeps those reads from
        // becoming triggers of this effect.
        untracked(() => this.draw(map, travel, look));
      }
    });
  }

  /** From now on no placemark is selected. */
  unselect(): void {
    // Clears the mark on the map itself; the signal then leads to a drawing that removes the
    // stretch of road of an event.
    this.map()?.unselectPlacemarks();
    this.selected.set(undefined);
  }

  /**
   * Runs outside of an injection context, so takeUntilDestroyed needs the DestroyRef handed to it.
   */
  protected onMapReady(map: MkMap): void {
    map
      .mapClicked()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((tap) => this.onTap(map, tap));
    this.map.set(map);
  }

  protected readAgain(): void {
    const isMissing = !this.travel();
    // A map that failed to load goes back to the loading state even if the travel is there, but
    // then no travel is requested.
    if (isMissing || (!this.map() && this.mapStatus() === MapStatus.ApiError)) {
      this.mapStatusChanged.emit(MapStatus.LoadingData);
    }
    if (isMissing) {
      this.travelService.getTravel(this.travelId(), true);
    }
  }

  private draw(map: MkMap, travel: Travel, look: TravelLook): void {
    const isNew = travel !== this.drawnTravel;
    if (isNew) {
      this.drawnTravel = travel;
      // Has to come before updateRouteLayers, which goes through the placemarks that are gathered
      // here.
      this.travelMapService.addTravelLayers(map, travel, look);
    }
    this.travelMapService.updateRouteLayers(map, look);
    if (isNew) {
      this.contentReady.emit();
    }
    // Comes last because it needs the layer of traffic events, which updateRouteLayers creates on
    // first use.
    this.announceClosedRoad(map);
  }

  private onTap(map: MkMap, { originalEvent, selectedPlacemark, selectedLayer }: MapClickedEvent): void {
    if (selectedPlacemark && selectedLayer) {
      // The route changes first, so that the key taken next is that of the new route's closed
      // road.
      this.selectRoute(selectedPlacemark.properties['routeIndex'] as number);
      // A driver who has tapped a placemark is not interrupted by the announcement of a closed road.
      this.knownClosedRoad = this.closedRoadKey();
      this.selected.set({ placemark: selectedPlacemark, layerId: selectedLayer.id });
      centerOn(map, selectedPlacemark);
    } else {
      this.selected.set(undefined);
      // The known closed road is left alone here, so the next drawing announces that of a newly
      // chosen route. A tap beside all lines gives undefined and keeps the route.
      this.selectRoute(findRouteAt(map.mapInstance, originalEvent.point, this.selectedRoute()));
    }
    this.placemarkSelected.emit(selectedPlacemark);
  }

  private selectRoute(index: number | undefined): void {
    // Compared with undefined explicitly, as 0 is a valid index.
    if (index !== undefined && index !== this.selectedRoute()) {
      this.travelService.setSelectedAlternateRouteSummary(this.travelId(), index);
    }
  }

  private announceClosedRoad(map: MkMap): void {
    const key = this.closedRoadKey();
    if (key === this.knownClosedRoad) {
      return;
    }
    // Noted before the checks below, so a closed road met while another service is shown counts as
    // known and is not announced on a mere return to traffic.
    this.knownClosedRoad = key;
    const closedRoad = this.closedRoad();
    const layer = this.travelMapService.getTrafficEventsMkMapLayer(map, this.selectedRoute());
    if (!closedRoad || !layer || this.travelRouteTab() !== TravelServiceTab.traffic) {
      return;
    }
    const placemark = this.travelMapService.createPlacemarkPointFromClosedRoad(closedRoad);
    // The former selection is cleared first, so that the closed road is the one marked placemark.
    map.unselectPlacemarks();
    layer.setSelectedPlacemark(placemark.id);
    this.selected.set({ placemark, layerId: layer.id });
    if (!this.smallMap()) {
      centerOn(map, placemark);
    }
    this.closedRoadAnnounced.emit(placemark);
  }

  /**
   * The route is part of the key because one closed road can lie on several routes: "0 a" and "1
   * a" are announced separately. A route without one gives undefined, so going from route 0 to
   * such a route and back announces "0 a" again.
   */
  private closedRoadKey(): string | undefined {
    const closedRoad = this.closedRoad();
    return closedRoad ? `${this.selectedRoute()} ${closedRoad.id}` : undefined;
  }
}

/** Moves the map to a placemark in one flight, at the zoom that the user has chosen. */
const centerOn = (map: MkMap, { coordinates }: MkPlacemark): void =>
  map.setCenter(Utils.toLatLng(coordinates as Position), {});
