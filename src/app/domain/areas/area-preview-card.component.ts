/*
 * Shows an area as a card whose parts depend on the display mode, on whether the area is open and
 * on what is known of its services. The card may hold just a short record, so a tap fetches the
 * whole one by guid before it opens the modal. Two events can go to the statistics on the way: one
 * at the tap, one when the record has come. The wait is tied to the life of the card, so a list
 * that is left opens nothing.
 */
import { Component, DestroyRef, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { lastValueFrom } from 'rxjs';

import { AreasListMode } from '@core/config/areas-list-mode';
import { IonIcon } from '@core/icons/ion-icon';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { Utils } from '@core/utils/utils';

import type { AreaGetV2, AreaPlacemark } from './area';
import { AreaService } from './area.service';
import { AreaCrisisServicesComponent, knowsOpenServices } from './summary/area-crisis-services.component';
import { AreaDetailTitleComponent } from './summary/area-detail-title.component';
import { AreaOfferTagsComponent } from './summary/area-offer-tags.component';
import { AreaServicesIconsComponent } from './summary/area-services-icons.component';

/** An area in the list of a travel. A tap opens all that is known of it. */
@Component({
  selector: 'app-area-preview-card',
  imports: [
    AreaCrisisServicesComponent,
    AreaDetailTitleComponent,
    AreaOfferTagsComponent,
    AreaServicesIconsComponent,
    IonIcon,
    TranslatePipe,
  ],
  templateUrl: './area-preview-card.component.html',
  styleUrl: './area-preview-card.component.scss',
  host: { class: 'card' },
})
export class AreaPreviewCardComponent {
  private readonly areaService = inject(AreaService);
  /**
   * Kept in a field because takeUntilDestroyed is called from a tap, outside an injection context,
   * where it cannot find the DestroyRef by itself.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly loadingService = inject(LoadingService);
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);

  /**
   * The never property lets code read servicesAvailability on both kinds of record; on a short one
   * it is undefined.
   */
  readonly area = input.required<AreaGetV2 | (AreaPlacemark & { servicesAvailability?: never })>();
  /** What analytics call the page; `ctaPrefix` begins their name for a tap. */
  readonly screenPath = input<string>();
  /**
   * The tap itself is reported only when both names are given.
   */
  readonly ctaPrefix = input<string>();
  /** In metres. */
  readonly distanceFromCurrentPosition = input<number>();
  readonly travelId = input<string | null>(null);
  /**
   * Without a mode isDefault and isInCrisis are both false, so the title has no arrow either.
   */
  readonly displayMode = input<AreasListMode>();
  /** Whether a closed area says so across the card. */
  readonly fullCard = input(true);

  protected readonly isDefault = computed(() => this.displayMode() === AreasListMode.Default);
  protected readonly isInCrisis = computed(() => this.displayMode() === AreasListMode.HealthCrisis);
  /** The title has an arrow only when the lines below it have none. */
  protected readonly hasArrow = computed(
    () =>
      (this.isDefault() && !this.area().isOpen) ||
      (this.isInCrisis() && !(this.area().isOpen && knowsOpenServices(this.area()))),
  );

  /**
   * Reads the name, guid and page name at the tap, before the wait, but the distance and the
   * travel only when the modal opens, so these are as fresh as the inputs then.
   */
  protected async openAreaPage(): Promise<void> {
    const { guid, name } = this.area();
    const screenPath = this.screenPath();
    const prefix = this.ctaPrefix();
    if (screenPath && prefix) {
      // With the prefix "clic", the name " Aire  du Lac" gives "clic-aire-du-lac".
      const action = `${prefix}-${Utils.toSlug(name)}`;
      this.trackingService.sendCTAEvent(screenPath, action);
    }
    // When the card is destroyed, this ends the stream and so lets go of a request still under
    // way.
    const whole = this.areaService.getAreaByCode(guid).pipe(takeUntilDestroyed(this.destroyRef));
    // A stream cut short has no last value, and lastValueFrom would reject. The default turns that
    // case into null, which the check below takes as "open nothing".
    const area = await this.loadingService.cover(() => lastValueFrom(whole, { defaultValue: null }));
    if (area) {
      // Named from the fetched record, as the short one may lack what the name depends on. Unlike
      // the first event, it is sent without a page name too, with an empty string in its place.
      this.trackingService.sendCTAEvent(screenPath ?? '', this.areaService.getAreaClickCTA('trajet-liste-card', area));
      // The import inside the function defers loading the page's code until the modal asks for it.
      // An undefined screenPath may be passed on: the page puts its own default in its place.
      await this.modalService.open(
        async () => (await import('./area.component')).AreaComponent,
        {
          area,
          screenPath,
          distanceFromCurrentPosition: this.distanceFromCurrentPosition(),
          travelId: this.travelId(),
        },
        { isTracked: true },
      );
    }
  }
}
