/*
 * Presents what an area offers: fuel prices, charging, shops, offers and other services. Almost
 * everything is computed from the area input, so a new area refreshes it all, and a missing area
 * gives empty lists. The prestations are divided into the fuel station, the shops on this side and
 * those opposite; the ones with click and collect are also picked out across that division. Inside
 * a tab of a charging location, the fuel station and the charging locations come back empty.
 * Reporting an error is the one action, and it uses the area's name at that moment.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FUEL_PRICES_SITE } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { MailFeedbackService } from '@domain/customer/account/mail-feedback.service';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { PriceComponent } from '@kit/price/price.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import type { AreaGetV2 } from '../area';
import { AreaFuelType, AreaMapperService } from '../area-mapper.service';
import { AreaServiceCode } from '../area-service-code';
import { AreaService } from '../area.service';
import { ClickAndCollectSliderComponent } from '../click-and-collect/click-and-collect-slider.component';
import { AreaOffersSliderComponent } from '../offers/area-offers-slider.component';
import { capitalised } from '../prestations';
import { AreaChargingLocationComponent } from './area-charging-location.component';

const FUEL_STATION = 'CARBURANT';
/** Services that the list of other services leaves out, as they have a section of their own. */
const SHOWN_ABOVE: readonly string[] = [
  AreaServiceCode.GPL,
  AreaServiceCode.BORNERECHARGE,
  AreaServiceCode.STATIONSERVICE,
];

/** All that is found at an area. The component has no title: the page or drawer around it names the area. */
@Component({
  selector: 'app-area-detail-content',
  imports: [
    AreaChargingLocationComponent,
    AreaOffersSliderComponent,
    ClickAndCollectSliderComponent,
    FormatDateTimePipe,
    IonIcon,
    PriceComponent,
    SecondaryButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './area-detail-content.component.html',
  styleUrl: './area-detail-content.component.scss',
  host: { '[class.in-tab]': 'isAreaTabOfChargingLocation()' },
})
export class AreaDetailContentComponent {
  private readonly areaMapperService = inject(AreaMapperService);
  private readonly areaService = inject(AreaService);
  private readonly mailFeedbackService = inject(MailFeedbackService);
  private readonly trackingService = inject(TrackingService);
  protected readonly fuelPricesSite = inject(FUEL_PRICES_SITE);

  readonly area = input<AreaGetV2 | null>();
  readonly fromRewardsAroundMe = input(false);
  /** Whether the area fills the screen, as opposed to a drawer. */
  readonly fullPage = input(false);
  /** Whether the area stands in a tab of a charging location, which leaves out fuels and charging. */
  readonly isAreaTabOfChargingLocation = input(false);
  /** What analytics call the page. */
  readonly screenpath = input('');

  protected readonly capitalised = capitalised;
  private readonly prestations = computed(() => this.area()?.prestations ?? []);
  private readonly services = computed(() => this.area()?.services ?? []);
  /** False until the offers of the area are known. */
  protected readonly hasOffers = linkedSignal({ source: () => this.area()?.guid, computation: () => false });
  /**
   * The first prestation of the fuel type. It is undefined both when the area has none and when
   * the area stands in a tab.
   */
  protected readonly fuelStation = computed(() =>
    this.isAreaTabOfChargingLocation() ? undefined : this.prestations().find(({ type }) => type === FUEL_STATION),
  );
  protected readonly hasGpl = computed(() => this.services().some(({ code }) => code === AreaServiceCode.GPL));
  /**
   * Goes through the fuels in the order of AreaFuelType. A fuel without a price yields an empty
   * array, which flatMap drops, so an area that prices two fuels gets exactly two entries.
   */
  protected readonly fuelPriceInfo = computed(() =>
    Object.values(AreaFuelType).flatMap((fuel) => {
      const price = this.area()?.fuel?.[fuel];
      return price ? { name: this.areaMapperService.fuelTypeToTranslationKey(fuel), price } : [];
    }),
  );
  protected readonly chargingLocations = computed(() =>
    this.isAreaTabOfChargingLocation() ? [] : (this.area()?.chargingLocations ?? []),
  );
  protected readonly shops = computed(() => this.shopsOf((isOpposite) => !isOpposite));
  protected readonly shopsAcross = computed(() => this.shopsOf((isOpposite) => isOpposite));
  /**
   * Taken from all prestations, whatever their type or side, so an entry here can also stand among
   * the shops.
   */
  protected readonly prestationsWithClickAndCollect = computed(() =>
    this.prestations().filter(({ clickAndCollect }) => clickAndCollect),
  );
  protected readonly otherServices = computed(() => this.services().filter(({ code }) => !SHOWN_ABOVE.includes(code)));

  protected async reportError(): Promise<void> {
    const name = this.area()?.name ?? '(Aire inconnue)';
    // Sent before the mail is opened, so the report is counted even if the user never gets as far
    // as a mail.
    this.trackingService.sendCTAEvent(this.screenpath(), `signaler-erreur-aire-${name}`);
    await this.mailFeedbackService.openAppMail(
      `Erreur sur aire de ${name}`,
      'Quel enseigne ou service n’est pas bien renseigné sur cette aire ? \n\nUne erreur sur le prix du carburant ?\n\n',
    );
  }

  /**
   * Serves both shop lists. A prestation without isOpposite counts as being on this side, so each
   * one passes for exactly one of the two callers. The side is filtered before duplicates are
   * removed, which keeps a shop on one side from displacing one on the other.
   */
  private shopsOf(isOnSide: (isOpposite: boolean) => boolean) {
    return this.areaService.distinctPrestations(
      this.prestations().filter(({ type, isOpposite }) => type !== FUEL_STATION && isOnSide(!!isOpposite)),
    );
  }
}
