/*
 * Tries the shared page behaviour on a page with an empty template, with error modals that really
 * open in the document. No router shows the page, so the hooks for entering and leaving are called
 * by hand around each case. The cases click their way out of a modal and compare the answer, the
 * number dialled and the navigation.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import {
  APIM_BASE_URL,
  BLUETOOTH_PLUGIN_URL,
  CUSTOMER_SERVICE_PHONE,
  CUSTOMER_SERVICE_PHONE_ABROAD,
} from '@core/environment/environment.tokens';
import { AppInsightsService } from '@core/logging/app-insights.service';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { phone } from '@plugins/phone/phone';
import { Preferences } from '@plugins/preferences/preferences';

import french from '../../../assets/i18n/fr.json';
import { BluetoothActivationErrorType } from './activation-error';
import { BluetoothActivationBasePage } from './bluetooth-activation-base.page';
import { BluetoothApiBffService } from './bluetooth-api-bff.service';

/**
 * Opens two protected methods to the cases. They are called on `page`, so `this` is still the page
 * inside them.
 */
@Component({ selector: 'app-trial', template: '' })
class TrialPage extends BluetoothActivationBasePage {
  override showError = super.showError;
  override navToHome = super.navToHome;

  constructor() {
    // The third argument is left out, so this page does check for maintenance.
    super('scan', 'tabs/home');
  }
}

describe('BluetoothActivationBasePage', () => {
  // Shared by the cases: pages of earlier ones still wait for its first value, but their visit is
  // over and they ignore it.
  const maintenance = new Subject<object>();
  const navigateBack = vi.fn();
  let page: TrialPage;
  const modal = () => document.querySelector('app-error');
  /** A modal takes no click while it opens, so the click is repeated until the modal is gone. */
  const closeWith = (selector: string) =>
    vi.waitFor(() => {
      // Once the modal is gone there is nothing to click, and the next line ends the wait.
      modal()?.querySelector<HTMLElement>(selector)!.click();
      expect(modal()).toBeNull();
    }, 5000);

  beforeEach(async () => {
    vi.clearAllMocks();
    // Ionic puts its modals into `ion-app`. Writing the body anew also removes what an earlier
    // case left there.
    document.body.innerHTML = '<ion-app></ion-app>';
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false, useSetInputAPI: true }),
        provideTranslateService(),
        { provide: APIM_BASE_URL, useValue: '' },
        { provide: AppInsightsService, useValue: {} },
        { provide: BLUETOOTH_PLUGIN_URL, useValue: '' },
        { provide: BluetoothApiBffService, useValue: {} },
        { provide: ConfigService, useValue: { getZimetPlannedMaintenance: () => maintenance } },
        { provide: CUSTOMER_SERVICE_PHONE, useValue: '0199003900' },
        { provide: CUSTOMER_SERVICE_PHONE_ABROAD, useValue: '+33 1 99 00 39 00' },
        { provide: LoggerService, useValue: {} },
        { provide: NavController, useValue: { navigateBack } },
        { provide: NetworkService, useValue: {} },
        { provide: TrackingService, useValue: { trackScreen: vi.fn() } },
      ],
    });
    const translateService = TestBed.inject(TranslateService);
    translateService.setTranslation('fr', french);
    translateService.use('fr');
    page = TestBed.createComponent(TrialPage).componentInstance;
    page.ionViewDidEnter();
    // This and the next entry hold the customer number and the badge number that the modals for a
    // defect and an unknown badge must show.
    await Preferences.set({ key: 'bluetoothActivationToken', value: '{"Value":"x","NuM_CLI_TEQ":40271835}' });
    await Preferences.set({ key: 'bluetoothBadgeSn', value: '3014 0271 8356 0422' });
  });

  afterEach(() => page.ionViewWillLeave());

  const { DefectBadge, NotEmptyBadge, PairingError, TechnicalError, UnknownBadge } = BluetoothActivationErrorType;
  // Each row has the request, a text to be seen, the way out and the answer. `retryBtn` wins over
  // the type both ways: a pairing error gets a retry button that it lacks by itself, and a
  // technical error loses its own.
  it.each([
    [{ type: DefectBadge }, 'N°Client 40271835', '.call a', {}],
    [{ type: NotEmptyBadge }, 'Veuillez contacter le Service Clients', 'p a', {}],
    [{ type: UnknownBadge }, '3014 0271 8356 0422', 'app-secondary-button button', { retry: true }],
    [{ type: PairingError, retryBtn: true }, 'L’appairage du badge', 'app-secondary-button button', { retry: true }],
    [{ type: TechnicalError, retryBtn: false }, 'difficultés techniques', 'app-close-button button', {}],
  ])('tells why it does not go on, with the ways out that help: %o', async (request, text, way, expected) => {
    const answer = page.showError(request);
    await vi.waitFor(() => expect(modal()?.textContent).toContain(text));
    expect(!!modal()!.querySelector('app-secondary-button')).toBe(way.startsWith('app-secondary'));
    await closeWith(way);
    expect(await answer).toEqual(expected);
    if (way.endsWith('a')) {
      // Ways out that end in `a` are telephone links, and they dial the first of the two service
      // numbers, not the one for abroad.
      await vi.waitFor(() => expect(phone.opened.at(-1)).toBe('tel:0199003900'));
    }
  });

  it('closes during maintenance, but neither opens nor leads anywhere once it was left', async () => {
    maintenance.next({ maintenanceEnabled: true });
    await vi.waitFor(() => expect(modal()?.textContent).toContain('Maintenance en cours'));
    await closeWith('app-close-button button');
    // Leads to the login page, not to the `tabs/home` that the page's back button uses.
    await vi.waitFor(() => expect(navigateBack).toHaveBeenCalledWith('tabs/home/user/login', { state: undefined }));

    // The new visit ends before the maintenance answer comes, so that answer, a direct request for
    // an error and a direct navigation must all have no effect.
    page.ionViewDidEnter();
    page.ionViewWillLeave();
    maintenance.next({ maintenanceEnabled: true });
    expect(await page.showError({ type: TechnicalError, redirectToHome: true })).toEqual({});
    page.navToHome();
    // The one call is still that of the maintenance part above.
    expect(navigateBack).toHaveBeenCalledOnce();
    expect(modal()).toBeNull();
  });
});
