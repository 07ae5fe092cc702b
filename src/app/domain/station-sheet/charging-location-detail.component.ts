import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DeviceService } from '@core/device/device.service';
import { IonIcon } from '@core/icons/ion-icon';
import { TimeService } from '@core/language/time.service';
import { AccessibilityType } from '@domain/charging/accessibility-type';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { SiteType } from '@domain/charging/site-type';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';

import { ChargingPointComponent } from './charging-point.component';
import { ReportLocationErrorComponent } from './report-location-error.component';

/** The space below the button that reports an error, in pixels. */
const SPACE = 16;
/** The same space until a drawer was first raised. */
const FIRST_SPACES = { android: 116, ios: SPACE, web: 84 };

/** The charging points of a station, and what a driver may want to know of the place before going there. */
@Component({
  selector: 'app-charging-location-detail',
  imports: [ChargingPointComponent, FormatDateTimePipe, IonIcon, ReportLocationErrorComponent, TranslatePipe],
  templateUrl: './charging-location-detail.component.html',
  styleUrl: './charging-location-detail.component.scss',
})
export class ChargingLocationDetailComponent {
  protected readonly chargingLocationService = inject(ChargingLocationService);
  private readonly deviceService = inject(DeviceService);
  private readonly timeService = inject(TimeService);

  readonly chargingLocation = input<ChargingLocation>();
  readonly screenPath = input('');
  /** Whether no charging drawer was raised yet. */
  readonly firstLaunchDrawer = input(false);
  readonly openRatesEvent = output();

  /** A card stays open while its station is renewed. Those of another station begin closed. */
  protected readonly points = computed(() => {
    const { code, evses = [] } = this.chargingLocation() ?? {};
    return evses.map((evse, index) => ({ id: `${code} ${index}`, evse }));
  });
  protected readonly spaceBelowReport = computed(() =>
    this.firstLaunchDrawer() ? FIRST_SPACES[this.deviceService.deviceInfo.platform ?? 'web'] : SPACE,
  );
  /** The date and time of the last update in UTC, whatever the phone's time zone. */
  protected readonly updateDate = computed(() => {
    const date = this.chargingLocation()?.dateUpdate;
    return date && this.timeService.utc(new Date(date));
  });
  protected readonly accessibilityType = computed(() => {
    const type = this.chargingLocation()?.accessibilityType;
    return type === AccessibilityType.Unknown ? undefined : type;
  });
  protected readonly hasSiteType = computed(() => {
    const type = this.chargingLocation()?.siteType;
    return type !== SiteType.Unknown && type !== SiteType.Other;
  });
  protected readonly authenticationModes = computed(() =>
    this.chargingLocationService.getAuthenticationModes(this.chargingLocation()).join(' - '),
  );
}
