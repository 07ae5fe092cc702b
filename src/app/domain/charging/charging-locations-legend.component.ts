/*
 * Puts together the rows of a legend for charging places, each with a translation key and the name
 * parts of its pictures. Rows that never change are constants of the module; those for the speeds
 * are made for each instance, as their keys come from an injected service. The inputs decide which
 * groups appear, and the opening of the legend is reported to analytics under the path of the page
 * below.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { STATIC_RESOURCES_URL } from '@core/environment/environment.tokens';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { Utils } from '@core/utils/utils';
import { PelmElectricAdBannerComponent } from '@domain/customer/pass/pelm-electric-ad-banner.component';
import { CoverComponent } from '@kit/cover/cover.component';

import { ChargeType } from './charge-type';
import { ChargingLocationService } from './charging-location.service';
import { EvseStatus } from './evse-status';

/** A row with pictures: `pass` where the charging pass is accepted, `plain` where not, `offRoad` off the motorway. */
interface Row {
  text: string;
  pass?: string;
  plain?: string;
  offRoad?: string;
  power?: string;
}

/**
 * The translation key takes the status as it is, the picture names take it in lower case. `end`
 * goes after the `-pelmelec` part, so both pictures of a status share the same ending. The
 * function has to stand above `STATUSES`, which calls it while the module loads.
 */
const status = (status: EvseStatus, end = ''): Row => {
  const name = status.toLowerCase();
  return {
    text: `pages.charging-location.pool-status.${status}`,
    pass: `${name}-pelmelec${end}`,
    plain: `${name}${end}`,
  };
};

const PASS: Row[] = [
  { text: 'pages.charging-location-legend.pelm-electric-compatible', pass: 'pelmelec-legend' },
  { text: 'pages.charging-location-legend.pelm-electric-incompatible', plain: 'no-pelmelec-legend' },
];
/**
 * Not rows yet: `speeds` adds the texts and pictures. The powers are shown as written here,
 * without translation.
 */
const SPEEDS = [
  { type: ChargeType.Standard, power: '2-5 kW' },
  { type: ChargeType.MidAccelerated, power: '5-16 kW' },
  { type: ChargeType.Accelerated, power: '16-30 kW' },
  { type: ChargeType.Fast, power: '30-350 kW' },
];
const PLACES: Row[] = [
  {
    text: 'pages.charging-location-legend.localisation-highway',
    pass: 'no-status-pelmelec-legend',
    plain: 'no-status-legend',
  },
  { text: 'pages.charging-location-legend.localisation-offhighway', offRoad: 'offhighway-legend' },
];
const STATUSES = [
  status(EvseStatus.Available, '-legend'),
  status(EvseStatus.Busy, '-legend'),
  status(EvseStatus.OutOfOrder),
];

/** Explains the symbols of charging places on the maps. */
@Component({
  selector: 'app-charging-locations-legend',
  imports: [CoverComponent, PelmElectricAdBannerComponent, TranslatePipe],
  templateUrl: './charging-locations-legend.component.html',
  styleUrl: './charging-locations-legend.component.scss',
})
export class ChargingLocationsLegendComponent implements OnInit {
  private readonly chargingLocationService = inject(ChargingLocationService);
  private readonly trackingService = inject(TrackingService);

  /** What analytics call the page below. */
  readonly screenPath = input('');
  /** Shows which places accept the charging pass. */
  readonly isPelmElectricEnabled = input(false);
  /** Shows the places off the motorway. */
  readonly isOnRoadEnabled = input(false);
  readonly modalRef = injectModalRef();

  protected readonly iconUrl = `${inject(STATIC_RESOURCES_URL)}/charging-pool/v2/round/round-classic-`;
  protected readonly screenName = computed(() => `${Utils.endWithSlash(this.screenPath())}legende/`);
  /**
   * A field initialiser runs in the order of the class, so the service it uses must be injected
   * above it. Each row names all three pictures, whatever the inputs say.
   */
  private readonly speeds = SPEEDS.map(({ type, power }): Row => {
    const name = type.toLowerCase();
    return {
      text: this.chargingLocationService.chargeTypeToTranslationKey(type),
      pass: `no-status-${name}-pelmelec`,
      plain: `no-status-${name}`,
      offRoad: `offhighway-${name}`,
      power,
    };
  });
  /**
   * Speed and availability are there in any case; the other two groups come and go with their
   * inputs without disturbing the order. Each title is just the last part of a key.
   */
  protected readonly groups = computed(() => [
    ...(this.isPelmElectricEnabled() ? [{ title: 'pelm-electric-label', rows: PASS }] : []),
    { title: 'charge-speed-label', rows: this.speeds },
    ...(this.isOnRoadEnabled() ? [{ title: 'localisation-label', rows: PLACES }] : []),
    { title: 'availability-label', rows: STATUSES },
  ]);

  /**
   * Inputs have no bound values yet in the constructor, where the screen name would be built from
   * the empty default path. This runs once, so a later change of the path is not reported.
   */
  ngOnInit(): void {
    this.trackingService.trackScreen(this.screenName());
  }
}
