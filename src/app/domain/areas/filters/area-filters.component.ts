/*
 * Lets the user tick filters in a modal that has a main list of categories and, below it, the
 * filters of one group. The ticks live in one signal, from which the matching areas, the
 * categories and the available buttons are computed. The selected group decides which of the two
 * levels is shown, and the device's back button follows it. Ticks stay local until the user asks
 * for the results; they are then saved, and the modal closes with the result. Leaving in another
 * way saves nothing.
 */
import { Component, DestroyRef, type OnInit, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { CheckboxComponent } from '@kit/checkbox/checkbox.component';
import { CoverComponent } from '@kit/cover/cover.component';

import type { AreaPlacemark } from '../area';
import {
  type AreaFilter,
  AreaFilterGroup,
  type AreaFiltersResult,
  getTickedFilters,
  tickFilters,
} from '../area-filters';
import { AreaFiltersService } from '../area-filters.service';

/** The rows of the main list; `title` is the end of a translation key. */
const CATEGORIES = [
  { title: 'restaurants', icon: 'app-food', groups: [AreaFilterGroup.Restaurants] },
  { title: 'shops', icon: 'app-shop', groups: [AreaFilterGroup.Shops] },
  {
    title: 'charging',
    icon: 'app-charging',
    groups: [AreaFilterGroup.ChargingConnectors, AreaFilterGroup.ChargingPaymentMethods],
  },
  { title: 'fuel', icon: 'app-pump', groups: [AreaFilterGroup.FuelBrand, AreaFilterGroup.FuelTypes] },
  { title: 'services', icon: 'app-toilets', groups: [AreaFilterGroup.Services] },
  { title: 'offers-and-events', icon: 'app-offer', groups: [AreaFilterGroup.OffersAndEvents] },
];

/** Groups whose filters can all be ticked at once, as any of them will do for many drivers. */
const GROUPS_WITH_SELECT_ALL: readonly AreaFilterGroup[] = [
  AreaFilterGroup.Restaurants,
  AreaFilterGroup.OffersAndEvents,
  AreaFilterGroup.FuelBrand,
  AreaFilterGroup.FuelTypes,
];

/** Higher than the priority with which Ionic would close the modal. */
const BACK_BUTTON_PRIORITY = 101;

/** Narrows areas by what they offer. The ticks are kept only when the results are asked for. */
@Component({
  selector: 'app-area-filters',
  imports: [BackButtonComponent, CheckboxComponent, CoverComponent, IonIcon, TranslatePipe],
  templateUrl: './area-filters.component.html',
  styleUrl: './area-filters.component.scss',
})
export class AreaFiltersComponent implements OnInit {
  private readonly areaFiltersService = inject(AreaFiltersService);
  private readonly trackingService = inject(TrackingService);

  readonly areas = input<readonly AreaPlacemark[]>([]);
  readonly screenPath = input('');
  readonly modalRef = injectModalRef<AreaFiltersResult>();

  /**
   * Writable, so that ticks can change it, yet built anew when the areas change, which discards
   * ticks that were not saved.
   */
  protected readonly filters = linkedSignal(() => this.areaFiltersService.buildFilters(this.areas()));
  protected readonly result = computed(() => this.areaFiltersService.filterAreas(this.filters()));
  /** The categories that have filters. */
  protected readonly categories = computed(() => {
    const filters = this.filters();
    return CATEGORIES.map(({ groups, ...category }) => ({
      ...category,
      groups: groups.flatMap((group) => {
        // A group without filters is dropped here, and a category left without groups is dropped
        // below. Charging therefore stays in the list with connectors alone, but disappears when
        // payment methods are lacking too.
        const listed = filters.groups.get(group);
        return listed?.filters.length ? { ...listed, group, ticked: getTickedFilters(filters, group) } : [];
      }),
    })).filter(({ groups }) => groups.length);
  });
  /** The group whose filters are listed; undefined on the main list. */
  private readonly selectedGroup = signal<AreaFilterGroup | undefined>(undefined);
  /**
   * On the main list the selected group is undefined and matches nothing, so this is undefined as
   * well; the back button relies on that.
   */
  protected readonly category = computed(() =>
    this.categories().find(({ groups }) => groups.some(({ group }) => group === this.selectedGroup())),
  );
  protected readonly listed = computed(() =>
    this.category()?.groups.find(({ group }) => group === this.selectedGroup()),
  );
  protected readonly disabled = computed(() => {
    const group = this.selectedGroup();
    return group && this.areaFiltersService.applyFiltersToCategory(this.filters(), group);
  });

  /**
   * Set by selectAll and cleared only by reset. Unticking filters one by one does not bring the
   * select-all button back, and neither does changing group.
   */
  private readonly allSelected = signal(false);
  /**
   * Stays true once the user has returned from a group, so the main list offers its reset only
   * before that.
   */
  private readonly wasInCategory = signal(false);
  protected readonly canSelectAll = computed(() => {
    const group = this.selectedGroup();
    return !!group && !this.allSelected() && GROUPS_WITH_SELECT_ALL.includes(group);
  });
  /**
   * In a group, what counts is a tick in that very group; on the main list, a tick in any group.
   */
  protected readonly canReset = computed(() => {
    const listed = this.listed();
    return listed ? !!listed.ticked.length : !!this.result().filtersCount && !this.wasInCategory();
  });

  constructor() {
    // Within a group the back button returns to the main list. There, goOn hands the event to the
    // handler of next lower priority, so the modal can close as usual.
    const subscription = inject(Platform).backButton.subscribeWithPriority(BACK_BUTTON_PRIORITY, (goOn) =>
      this.category() ? this.backToMainCategories() : goOn(),
    );
    // Without this the handler would outlive the modal and go on catching the back button.
    inject(DestroyRef).onDestroy(() => subscription.unsubscribe());
  }

  ngOnInit(): void {
    // Inputs are not yet set in the constructor, so the screen is tracked here.
    this.trackingService.trackScreen(this.screenPath());
  }

  protected setCategory(group: AreaFilterGroup): void {
    this.selectedGroup.set(group);
    this.trackingService.sendCTAEvent(this.screenPath(), group.toLowerCase());
  }

  protected backToMainCategories(): void {
    this.selectedGroup.set(undefined);
    this.wasInCategory.set(true);
  }

  /**
   * Joins the ticked labels of all groups of a category, as in "Brasa, Kafé"; empty when nothing
   * is ticked.
   */
  protected tickedIn({ groups }: { groups: readonly { ticked: readonly AreaFilter[] }[] }): string {
    return groups.flatMap(({ ticked }) => ticked.map(({ label }) => label)).join(', ');
  }

  protected toggle(id: string): void {
    this.filters.update((filters) => tickFilters(filters, [id], !filters.ticked.has(id)));
  }

  protected selectAll(): void {
    // Needs an open group, as listed is undefined on the main list. Disabled filters are skipped:
    // with the event ticked in the example of the tests, Brasa and Kafé get a tick but Fournil
    // does not.
    const enabled = this.listed()!.filters.filter(({ id }) => !this.disabled()?.has(id));
    const ids = enabled.map(({ id }) => id);
    this.filters.update((filters) => tickFilters(filters, ids));
    this.allSelected.set(true);
  }

  /** Unticks the filters of the listed group; on the main list, those of all groups. */
  protected reset(): void {
    this.filters.update((filters) => this.areaFiltersService.resetFilters(filters, this.selectedGroup()));
    this.allSelected.set(false);
  }

  protected async closeWithData(): Promise<void> {
    const filters = this.filters();
    // Must come before closing: the page that opened the modal reads the saved ticks again as soon
    // as it receives a result.
    this.areaFiltersService.saveState(filters);
    // The event goes out only if the modal did close. With Brasa alone ticked, its name ends in
    // [RESTAURANTS:Brasa].
    if (await this.modalRef.close(this.result())) {
      const choices = this.areaFiltersService.buildCTAChoicesString(filters);
      this.trackingService.sendCTAEvent(this.screenPath(), `filtre-aires-voir-resultats-${choices}`);
    }
  }
}
