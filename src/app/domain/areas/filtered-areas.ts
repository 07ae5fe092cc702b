import { Injectable, computed, inject, signal } from '@angular/core';
import type { FeatureCollection, Point } from 'geojson';
import type { FitBoundsOptions } from 'maplibre-gl';

import { ModalService } from '@core/overlays/modal.service';
import type { PlacemarkCollection } from '@domain/traffic/placemark';
import { featureNumber } from '@map/drawing/feature-number';

import type { AreaPlacemark } from './area';
import { AreaFilterGroup, type AreaFilters, tickFilters } from './area-filters';
import { AreaFiltersService } from './area-filters.service';
import { AreaOfferAndEventFilter } from './area-mapper.service';

/** How the map's camera moves to the areas that pass after the user has chosen filters. */
export const FIT_TO_AREAS = { padding: 60, maxDuration: 1500, maxZoom: 13 } satisfies FitBoundsOptions;

/** The areas of a map page, and those that pass its filters. Each page provides its own instance. */
@Injectable()
export class FilteredAreas {
  private readonly areaFiltersService = inject(AreaFiltersService);
  private readonly modalService = inject(ModalService);

  /** Pages with the same identifier share their ticked filters. */
  saveId = 'areas-around-me';

  private readonly source = signal<PlacemarkCollection<AreaPlacemark> | undefined>(undefined);
  private readonly filters = signal<AreaFilters | undefined>(undefined);
  private readonly result = computed(() => {
    const filters = this.filters();
    return filters && this.areaFiltersService.filterAreas(filters);
  });

  /** All areas; undefined until they are loaded. */
  readonly areas = computed(() => this.source()?.viewModel);
  readonly filtersCount = computed(() => this.result()?.filtersCount ?? 0);
  /** Null when no area has an event. */
  readonly isEventApplied = computed(() => {
    const filters = this.filters();
    const filter =
      filters &&
      this.areaFiltersService.getFilter(filters, AreaFilterGroup.OffersAndEvents, AreaOfferAndEventFilter.Event);
    return filter ? filters.ticked.has(filter.id) : null;
  });
  /** The areas that pass the filters. */
  readonly passed = computed(() => {
    const guids = new Set(this.result()?.filteredAreas);
    return this.areas()?.filter(({ guid }) => guids.has(guid)) ?? [];
  });
  /** The points of the areas that pass. */
  readonly featureCollection = computed<FeatureCollection<Point> | undefined>(() => {
    const [source, guids] = [this.source(), this.result()?.filteredAreas ?? []];
    if (!source) {
      return undefined;
    }
    const features = (source.featureCollection as FeatureCollection<Point>).features.map((feature, index) => ({
      ...feature,
      id: featureNumber(feature, index),
    }));
    return {
      type: 'FeatureCollection',
      features: this.areaFiltersService.filterAreasFeatureCollection(guids, features),
    };
  });

  set(source: PlacemarkCollection<AreaPlacemark>): void {
    this.source.set(source);
    this.readTicks();
  }

  /** Reads the ticked filters again, as another page may have changed them. */
  readTicks(): void {
    const areas = this.areas();
    if (areas) {
      this.areaFiltersService.setFiltersSaveStateId(this.saveId);
      this.filters.set(this.areaFiltersService.buildFilters(areas));
    }
  }

  /** Lets the user choose filters; false when the user closed the modal instead. `screenPath` is the modal's own. */
  async openFilters(screenPath: string): Promise<boolean> {
    const areas = this.areas();
    if (!areas) {
      return false;
    }
    this.areaFiltersService.setFiltersSaveStateId(this.saveId);
    const result = await this.modalService.open(
      async () => (await import('./filters/area-filters.component')).AreaFiltersComponent,
      { areas, screenPath },
      { isTracked: true },
    );
    if (result) {
      this.readTicks();
    }
    return !!result;
  }

  toggleEvent(): void {
    this.apply(AreaOfferAndEventFilter.Event, !this.isEventApplied());
  }

  apply(offer: AreaOfferAndEventFilter, isApplied: boolean): void {
    this.readTicks();
    const filters = this.filters();
    const filter = filters && this.areaFiltersService.getFilter(filters, AreaFilterGroup.OffersAndEvents, offer);
    if (filter) {
      const changed = tickFilters(filters, [filter.id], isApplied);
      this.areaFiltersService.saveState(changed);
      this.filters.set(changed);
    }
  }
}
