import { Injectable, computed, inject, signal } from '@angular/core';
import type { ExpressionSpecification } from 'maplibre-gl';
import { firstValueFrom } from 'rxjs';

import { DataStorageKey } from '@core/storage/data-storage-key';
import { StorageService } from '@core/storage/storage.service';

import { ChargingBffService } from '@domain/charging/charging-bff.service';
import { ChargingFavoritesService } from '@domain/charging/charging-favorites.service';
import { type ChargingLocationFilters, NO_FILTERS, getSelectedFiltersCount } from './charging-location-filters';
import { NO_STATES, getFiltersExpression, getIconExpression, groupByState } from './map-expressions';

/** How long the states of the stations are used before they are loaded again. */
const STATES_LAST_MS = 5 * 60_000;

/** Decides which charging stations the map shows, and with which symbols. */
@Injectable({ providedIn: 'root' })
export class ChargingLocationFilterService {
  private readonly chargingBffService = inject(ChargingBffService);
  private readonly chargingFavoritesService = inject(ChargingFavoritesService);
  private readonly storageService = inject(StorageService);

  private readonly filters = signal(NO_FILTERS);
  /** What the app has set for a holder of the pass. It is kept here, as a session may end while the page is gone. */
  private preset?: ChargingLocationFilters;
  /** "Only my favourites" counts only for customers who can have favourites: others could not switch it off. */
  private readonly applied = computed(() => ({
    ...this.filters(),
    onlyFavorites: this.filters().onlyFavorites && this.chargingFavoritesService.isOffered(),
  }));
  private readonly states = signal(NO_STATES);
  private statesRequest?: { date: number; answer: Promise<void> };
  private readonly filtersRetrieved = this.readFilters();

  readonly selectedFiltersCount = computed(() => getSelectedFiltersCount(this.applied()));

  async getFilters(): Promise<ChargingLocationFilters> {
    await this.filtersRetrieved;
    return this.filters();
  }

  /** Stores the filters if the user wants them kept, or if none is set. Otherwise the stored ones stay. */
  async setFilters(filters: ChargingLocationFilters): Promise<void> {
    await this.filtersRetrieved;
    this.filters.set(filters);
    if (filters.memorizeFilters || !getSelectedFiltersCount(filters)) {
      await this.storageService.set(DataStorageKey.ChargingPoolFilters, filters);
    }
  }

  /**
   * Shows holders of the charging pass only the stations that accept it, unless they have set filters. As they have not
   * chosen this themselves, it is not stored, and it ends for whoever comes next.
   */
  async presetFilters(hasPass: boolean): Promise<void> {
    const filters = await this.getFilters();
    if (hasPass && !this.selectedFiltersCount()) {
      this.preset = { ...filters, onlyPelmElectric: true };
      this.filters.set(this.preset);
    } else if (!hasPass && filters === this.preset) {
      this.filters.set({ ...filters, onlyPelmElectric: false });
    }
  }

  /** Reads only signals, so that an `effect` around it follows the filters, the states and the favourites. */
  getFiltersExpression(zoom: number): ExpressionSpecification {
    return getFiltersExpression(this.applied(), zoom, this.states(), this.chargingFavoritesService.codes());
  }

  getChargingPoolIconWithoutStatusExpression(): ExpressionSpecification {
    return getIconExpression(NO_STATES);
  }

  /** Loads the states when there are none, or only old ones. */
  async getChargingPoolStatusIconExpression(): Promise<ExpressionSpecification> {
    if (!this.statesRequest || Date.now() - this.statesRequest.date >= STATES_LAST_MS) {
      this.statesRequest = { date: Date.now(), answer: this.loadStates() };
    }
    await this.statesRequest.answer;
    return getIconExpression(this.states());
  }

  private async loadStates(): Promise<void> {
    try {
      this.states.set(groupByState(await firstValueFrom(this.chargingBffService.getPoolStatusBitmap())));
    } catch (error) {
      this.statesRequest = undefined;
      throw error;
    }
  }

  private async readFilters(): Promise<void> {
    const stored = await this.storageService.get<Partial<ChargingLocationFilters>>(DataStorageKey.ChargingPoolFilters);
    this.filters.set({ ...NO_FILTERS, ...stored });
  }
}
