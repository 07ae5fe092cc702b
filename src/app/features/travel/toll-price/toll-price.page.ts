import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, type Observable, firstValueFrom, switchMap, tap } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { RatingComponent } from '@domain/rating/rating.component';
import { TollService } from '@domain/travel/toll.service';
import type { TollStationsSummary, Travel } from '@domain/travel/travel';
import { TravelService } from '@domain/travel/travel.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { InfoToolTipComponent } from '@kit/info-tool-tip/info-tool-tip.component';
import { PopInComponent } from '@kit/pop-in/pop-in.component';
import { PriceComponent } from '@kit/price/price.component';
import type { SelectConfig } from '@kit/select/select-config';
import { SelectComponent } from '@kit/select/select.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { travelerCountOptions, vehicleClassOptions } from './select-options';

const SCREEN_NAME = '/carnet-voyage/détail-prix-péage/';
const LOADING_ERROR = 'Error while loading toll price : travel || travelerCount || vehicleCategory is/are undefined';

/** The toll of a travel's selected route for a vehicle class, in all and for each traveller. */
@Component({
  selector: 'app-toll-price',
  imports: [
    BackButtonComponent,
    InfoToolTipComponent,
    IonContent,
    IonIcon,
    PriceComponent,
    RatingComponent,
    SelectComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './toll-price.page.html',
  styleUrl: './toll-price.page.scss',
})
export default class TollPricePage implements ViewWillEnter {
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly tollService = inject(TollService);
  private readonly trackingService = inject(TrackingService);
  private readonly travelService = inject(TravelService);

  /** Shared with every page that shows the travel, and changed in place. */
  private travel?: Travel;
  private readonly legalNoticeMessage = signal('...');

  protected readonly ratingDestination = NewsMessageDestination.Rates;
  protected readonly screenName = SCREEN_NAME;
  protected readonly isLoading = signal(false);
  protected readonly toll = signal<TollStationsSummary | null>(null);
  protected readonly tollPrice = computed(() => Math.max(0, this.toll()?.totalPrice ?? 0));
  protected readonly travelerCount = signal(0);
  protected readonly vehicleCategorySelect = signal<SelectConfig>({
    label: 'Mon véhicule',
    placeholder: '',
    greyUnselectedOption: false,
    visibleIconInOptions: true,
    visibleIconInSelect: true,
    selectOptions: [],
  });
  protected readonly travelerCountSelect = signal<SelectConfig>({
    ...this.vehicleCategorySelect(),
    label: 'Nombre de passagers',
    visibleIconInOptions: false,
  });

  constructor() {
    inject(ConfigService)
      .getTollLegalNotice()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (notice = '') => this.legalNoticeMessage.set(notice),
        error: (error: unknown) => this.loggerService.error('Unable to retrieve legal-notice', error),
      });

    const travelId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('travelId') ?? '', 10);
    if (travelId) {
      this.isLoading.set(true);
      this.travelService
        .getTravel(travelId)
        .pipe(
          tap(() => this.isLoading.set(false)),
          switchMap((travel) => this.open(travel)),
          takeUntilDestroyed(),
        )
        .subscribe((toll) => this.toll.set(toll));
    }
  }

  ionViewWillEnter(): void {
    this.trackingService.trackScreen(SCREEN_NAME);
  }

  protected async onVehicleCategorySelected(value: string): Promise<void> {
    const loading = await this.loadingService.present();
    if (this.travel) {
      this.travel.vehicleCategory = Number.parseInt(value, 10);
      this.travelService.updateVehicleCategory(this.travel.id, this.travel.vehicleCategory).subscribe();
      this.trackingService.sendCTAEvent(SCREEN_NAME, `choix-classe-${value}`);
      await firstValueFrom(this.tollService.updateTollAmounts(this.travel, true));
    }
    await loading.dismiss();
  }

  protected onTravelerCountSelected(value: string): void {
    if (this.travel) {
      this.travel.travelerCount = Number.parseInt(value, 10);
      this.travelerCount.set(this.travel.travelerCount);
      this.travelService.updateTravelerCount(this.travel.id, this.travel.travelerCount).subscribe();
    }
    this.trackingService.sendCTAEvent(SCREEN_NAME, `prix-péage-${value}-personnes`);
  }

  protected async openLegalNotice(): Promise<void> {
    const modal = await this.modalService.create({
      component: PopInComponent,
      cssClass: 'pop-in-modal',
      componentProps: {
        title: 'Estimation du péage',
        message: this.legalNoticeMessage(),
        confirmButtonLabel: 'FERMER',
      },
    });
    await this.modalService.presentTracked(modal);
  }

  /** Fills the page; the answer follows the toll of the selected route. */
  private open(travel: Travel | null): Observable<TollStationsSummary | null> {
    this.travel = travel ?? undefined;
    if (!travel?.travelerCount || !travel.vehicleCategory) {
      this.loggerService.error(LOADING_ERROR);
      return EMPTY;
    }
    if (travel.travelerCount < 0) {
      travel.travelerCount = 2;
    }
    if (travel.vehicleCategory < 0) {
      travel.vehicleCategory = 1;
    }
    this.travelerCount.set(travel.travelerCount);
    const withOptions = (selectOptions: SelectConfig['selectOptions']) => (config: SelectConfig) => ({
      ...config,
      selectOptions,
    });
    this.travelerCountSelect.update(withOptions(travelerCountOptions(travel.travelerCount)));
    this.vehicleCategorySelect.update(withOptions(vehicleClassOptions(travel.vehicleCategory)));

    if (!travel.alternateRoutes) {
      this.loggerService.error('Error in init toll price : AlternateRoutes is undefined or null');
      return EMPTY;
    }
    const published = this.tollService.selectedRouteTollStationsSummary$;
    return this.travelService.getSelectedAlternateRouteSummary(travel.id).pipe(
      tap(({ route }) => published.next(route.tollStations ?? null)),
      switchMap(() => published),
    );
  }
}
