/*
 * Opens a destination in another navigation app and records that in analytics. On Android a single
 * geo address is opened and the system takes over. Elsewhere detectApps asks which of the known
 * apps can be opened, offerApps lists them in an action sheet, and the chosen entry builds the
 * address for open. The boolean result tells the calling dialog whether a choice was made here.
 */
import { Injectable, Injector, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { DeviceService } from '@core/device/device.service';
import { WAZE_WEBSITE } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { oneTap } from '@core/overlays/one-tap';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';

interface NavigationApp {
  /** The translation key of its name. */
  name: string;
  /**
   * Used just to ask whether the app is there; the address to open comes from urlTo. iOS answers
   * such a question with yes only for schemes declared in Info.plist, so a new entry needs one
   * there too.
   */
  scheme: string;
  urlTo(destination: LatLng): string;
}

/** Hands a destination to the phone's other apps that guide. */
@Injectable({ providedIn: 'root' })
export class ExternalNavigationService {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly deviceService = inject(DeviceService);
  private readonly injector = inject(Injector);
  private readonly loggerService = inject(LoggerService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);
  private readonly wazeWebsite = inject(WAZE_WEBSITE);

  private readonly compatibleApps: readonly NavigationApp[] = [
    {
      name: 'common.external-apps.waze',
      scheme: 'waze://',
      // Latitude comes first: 47.2 and -0.7 give ll=47.2,-0.7.
      urlTo: ({ lat, lng }) => `${this.wazeWebsite}/ul?ll=${lat},${lng}&navigate=yes`,
    },
    {
      name: 'common.external-apps.apple-maps',
      scheme: 'maps://',
      urlTo: ({ lat, lng }) => `maps://?daddr=${lat},${lng}&dirflg=d`,
    },
    {
      name: 'common.external-apps.google-maps',
      scheme: 'comgooglemaps://',
      urlTo: ({ lat, lng }) => `comgooglemaps://?daddr=${lat},${lng}&directionsmode=driving&nav=1`,
    },
  ];

  /**
   * Android itself offers the apps that guide; elsewhere this app asks the user, and answers true when one was chosen.
   * Logs name the `caller`.
   */
  async launchExternalNavigation(destination: LatLng, screenName: string, caller: string): Promise<boolean> {
    if (this.deviceService.isAndroid()) {
      const place = `${destination.lat},${destination.lng}`;
      // The position appears twice, as in geo:47.2,-0.7?q=47.2,-0.7, because the query is what
      // sets a marker; the first part merely centres the map.
      await oneTap(async () => this.open(`geo:${place}?q=${place}`, screenName));
      return false;
    }
    // The wrapper spans detection and presentation of the sheet, not the wait for the user's
    // choice.
    const sheet = await oneTap(() => this.offerApps(caller));
    // Each app's button carries its entry as data. Cancelling carries none, so the method opens
    // nothing and answers false.
    const chosen = (await sheet.onDidDismiss<NavigationApp>()).data;
    if (chosen) {
      this.open(chosen.urlTo(destination), screenName);
    }
    return !!chosen;
  }

  private open(url: string, screenName: string): void {
    // Not awaited, so the event is sent without waiting for the other app to open.
    void this.appLauncherService.openUrl(url);
    this.trackingService.sendCTAEvent(screenName, 'debut-navigation-option-utiliser-un-autre-gps');
  }

  private async offerApps(caller: string): Promise<HTMLIonActionSheetElement> {
    const apps = await this.detectApps(caller);
    // Loaded at the first use. After an await inject() is no longer allowed, hence the stored
    // injector.
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    const sheet = await this.injector.get(ActionSheetController).create({
      mode: 'ios',
      cssClass: 'navigation-app-choice',
      header: this.translate('components.confirm-travel-navigation.choose-navigation-app-header'),
      buttons: [
        ...apps.map((app) => ({ text: this.translate(app.name), data: app })),
        { text: this.translate('common.cancel'), role: 'cancel' },
      ],
    });
    await sheet.present();
    return sheet;
  }

  private async detectApps(caller: string): Promise<readonly NavigationApp[]> {
    // Promise.all keeps the order, so found[i] belongs to compatibleApps[i]: true, false, true
    // leaves Waze and Google Maps.
    const found = await Promise.all(
      this.compatibleApps.map(({ scheme }) => this.appLauncherService.canOpenUrl(scheme)),
    );
    const apps = this.compatibleApps.filter((_, i) => found[i]);
    // An empty list is logged but not an error: the sheet then offers nothing but cancel.
    if (!apps.length) {
      this.loggerService.warn(`${caller} - launchExternalNavigation : no compatible navigation app detected`);
    }
    return apps;
  }

  private translate(key: string): string {
    return this.translateService.instant(key) as string;
  }
}
