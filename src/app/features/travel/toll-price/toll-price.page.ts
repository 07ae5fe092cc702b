/*
 * Shows the toll of one travel and lets the user change its vehicle class and number of
 * travellers. The travel, read as a signal, feeds `choice`, from which both select configurations
 * are computed, while the toll comes from a resource of its own. The handlers store a choice
 * through the travel service and report it to tracking, and a new class also has the toll amounts
 * updated behind the loading cover.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { firstValueFrom, switchMap, tap } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { RatingComponent } from '@domain/rating/rating.component';
import { TollService } from '@domain/travel/toll.service';
import { TravelService } from '@domain/travel/travel.service';
import { InfoToolTipComponent } from '@kit/info-tool-tip/info-tool-tip.component';
import { LoadedDirective } from '@kit/loaded/loaded.directive';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { PageComponent } from '@kit/page/page.component';
import { PopInComponent } from '@kit/pop-in/pop-in.component';
import { PriceComponent } from '@kit/price/price.component';
import type { SelectConfig } from '@kit/select/select-config';
import { SelectComponent } from '@kit/select/select.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { SteadyDirective } from '@kit/steady/steady.directive';

import { travelerCountOptions, vehicleClassOptions } from './select-options';

const SCREEN_NAME = '/carnet-voyage/détail-prix-péage/';
const LOADING_ERROR = 'Error while loading toll price : travel || travelerCount || vehicleCategory is/are undefined';

/**
 * Shared by both selects. It is spread first, so that what a select sets after it wins, as the
 * vehicle select does for the icons in its options.
 */
const SELECT = {
  placeholder: '',
  greyUnselectedOption: false,
  visibleIconInOptions: false,
  visibleIconInSelect: true,
};

/** The toll of a travel's selected route for a vehicle class, in all and for each traveller. */
@Component({
  selector: 'app-toll-price',
  imports: [
    InfoToolTipComponent,
    IonIcon,
    LoadedDirective,
    LoadingErrorComponent,
    PageComponent,
    PriceComponent,
    RatingComponent,
    SelectComponent,
    SkeletonBlockComponent,
    SteadyDirective,
  ],
  templateUrl: './toll-price.page.html',
  styleUrl: './toll-price.page.scss',
})
export default class TollPricePage {
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly tollService = inject(TollService);
  private readonly trackingService = inject(TrackingService);
  private readonly travelService = inject(TravelService);

  /**
   * Read once from the snapshot, so an instance serves a single travel. A route without the
   * parameter would give NaN.
   */
  private readonly travelId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('travelId')!, 10);
  /**
   * Undefined until the service first emits. Each emission is checked for missing values on its
   * way, but passes on unchanged.
   */
  private readonly travel = toSignal(
    this.travelService.getTravel(this.travelId).pipe(
      tap((travel) => {
        // Zero counts as missing here, while a negative value passes and is replaced in `choice`.
        if (!travel?.travelerCount || !travel.vehicleCategory) {
          this.loggerService.error(LOADING_ERROR);
        }
      }),
    ),
  );
  /**
   * The dots stand until the notice arrives, and stay if its request fails.
   */
  private readonly legalNoticeMessage = signal('...');

  protected readonly ratingDestination = NewsMessageDestination.Rates;
  protected readonly screenName = SCREEN_NAME;
  /** Null when the toll cannot be had. If the travel lacks its tolls, they are asked for first. */
  protected readonly toll = rxResource({
    // The summary is asked for only once the update of the amounts has emitted, and again at each
    // further emission, which drops the summary stream before it.
    stream: () =>
      this.tollService
        .updateTollAmounts(this.travelId)
        .pipe(switchMap(() => this.tollService.getSelectedRouteTollStationsSummary(this.travelId))),
  });
  /** Null while there is nothing to choose from. */
  private readonly choice = computed(() => {
    // The empty object lets this work before the travel has arrived and when there is none.
    const { travelerCount, vehicleCategory } = this.travel() ?? {};
    // Both values are needed: 3 travellers with class 0 give null, and so two empty lists.
    // Negative values fall back to a default, so -1 and -1 become 2 travellers and class 1.
    return travelerCount && vehicleCategory
      ? {
          travelerCount: travelerCount < 0 ? 2 : travelerCount,
          vehicleCategory: vehicleCategory < 0 ? 1 : vehicleCategory,
        }
      : null;
  });
  protected readonly travelerCount = computed(() => this.choice()?.travelerCount);
  protected readonly vehicleCategorySelect = computed<SelectConfig>(() => ({
    ...SELECT,
    label: 'Mon véhicule',
    visibleIconInOptions: true,
    selectOptions: vehicleClassOptions(this.choice()?.vehicleCategory),
  }));
  protected readonly travelerCountSelect = computed<SelectConfig>(() => ({
    ...SELECT,
    label: 'Nombre de passagers',
    selectOptions: travelerCountOptions(this.travelerCount()),
  }));

  constructor() {
    // Subscribed in the constructor because `takeUntilDestroyed` without an argument needs an
    // injection context.
    inject(ConfigService)
      .getTollLegalNotice()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (notice = '') => this.legalNoticeMessage.set(notice),
        error: (error: unknown) => this.loggerService.error('Unable to retrieve legal-notice', error),
      });
  }

  protected async onVehicleCategorySelected(value: string): Promise<void> {
    // Compared before the update is started, as `travel` may take on the new class afterwards. The
    // stored value counts, not the one on display: with -1 stored, class 1 is shown as selected,
    // yet picking it is a change.
    const isOtherClass = Number(value) !== this.travel()?.vehicleCategory;
    this.travelService.updateVehicleCategory(this.travelId, Number(value)).subscribe();
    this.trackingService.sendCTAEvent(SCREEN_NAME, `choix-classe-${value}`);
    await this.updateToll(true, isOtherClass);
  }

  /**
   * Unlike a new class, a new number of travellers does not have the toll amounts updated.
   */
  protected onTravelerCountSelected(value: string): void {
    this.travelService.updateTravelerCount(this.travelId, Number(value)).subscribe();
    this.trackingService.sendCTAEvent(SCREEN_NAME, `prix-péage-${value}-personnes`);
  }

  /**
   * Without arguments the update is neither forced nor marked as a change of class. `toll` is not
   * reloaded here: new amounts show when its open stream emits again.
   */
  protected async updateToll(force = false, isOtherClass = false): Promise<void> {
    await this.loadingService.cover(() =>
      firstValueFrom(this.tollService.updateTollAmounts(this.travelId, force, isOtherClass)),
    );
  }

  protected async openLegalNotice(): Promise<void> {
    // The message is read at the moment of opening, so a notice that arrives later shows only at
    // the next opening.
    await this.modalService.open(
      PopInComponent,
      { title: 'Estimation du péage', message: this.legalNoticeMessage(), cancelButtonLabel: 'FERMER' },
      { cssClass: 'pop-in-modal', isTracked: true },
    );
  }
}
