/*
 * Shows the build's configuration and a grouped list of rows that open test pages or try out a
 * plugin. The groups are computed from signals and plugin checks, so a row whose feature is
 * unavailable turns into a plain notice. Separate handlers close the menu, switch the simulation
 * and open addresses or links that the tester enters.
 */
import { Component, Injector, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { Capacitor } from '@capacitor/core';

import { DeviceService } from '@core/device/device.service';
import { PdfService } from '@core/device/pdf.service';
import * as tokens from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { NavigationService } from '@domain/guidance/navigation.service';
import { CoverComponent } from '@kit/cover/cover.component';
import { DebugService } from '@domain/debug/debug.service';
import { FieldComponent } from '@kit/field/field.component';
import { SlideTabComponent } from '@kit/slide-tabs/slide-tab.component';
import { SlideTabsComponent } from '@kit/slide-tabs/slide-tabs.component';
import { SwitchComponent } from '@kit/switch/switch.component';
import { FirebaseCrashlytics } from '@plugins/firebase-crashlytics/firebase-crashlytics';
import { Rating } from '@plugins/rating/rating';

/**
 * A row without run serves as a notice, as when the Crashlytics plugin is unavailable.
 */
interface Row {
  label: string;
  icon?: string;
  /** Undefined for a row that only shows something. */
  run?: () => unknown;
}

const TOAST_MS = 3000;

/** What build this is, and the way to all that testers can try. */
@Component({
  selector: 'app-debug-home',
  imports: [CoverComponent, FieldComponent, IonIcon, SlideTabComponent, SlideTabsComponent, SwitchComponent],
  templateUrl: './debug-home.page.html',
  styleUrl: './debug-home.page.scss',
})
export default class DebugHomePage {
  private readonly debugService = inject(DebugService);
  /**
   * Kept for incomingLinkDebug, which gets its service only after an await, where inject() can no
   * longer be called.
   */
  private readonly injector = inject(Injector);
  private readonly navigationService = inject(NavigationService);
  private readonly pdfService = inject(PdfService);
  private readonly router = inject(Router);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly samplePdf = inject(tokens.SAMPLE_PDF_URL);
  private readonly storeId = inject(tokens.ANDROID_STORE_ID);

  protected readonly applicationName = inject(tokens.APPLICATION_NAME);
  protected readonly appVersion = inject(DeviceService).appVersion;
  /**
   * Pairs of a name and its value, read once when the page is built. Inside the class, "tokens"
   * alone still means the import, and this field is reached through "this". The first pair uses
   * applicationName, so that field has to be declared above.
   */
  protected readonly tokens = [
    ['APPLICATION_NAME', this.applicationName],
    ['ENABLE_DEBUG_MENU', inject(tokens.ENABLE_DEBUG_MENU)],
    ['ENABLE_TRACKING', inject(tokens.ENABLE_TRACKING)],
    ['MAPBOX_TOKEN', inject(tokens.MAPBOX_TOKEN)],
    ['APIM_BASE_URL', inject(tokens.APIM_BASE_URL)],
    ['BFF_BASE_URL', inject(tokens.BFF_BASE_URL)],
    ['VERSION_NAME', inject(tokens.VERSION_NAME)],
    ['GCU_VERSION', inject(tokens.GCU_VERSION)],
    ['APP_INSIGHTS_INSTRUMENTATION_KEY', inject(tokens.APP_INSIGHTS_INSTRUMENTATION_KEY)],
  ];
  /**
   * Takes its first value from the saved debug settings. Changes reach the navigation service
   * through setSimulating.
   */
  protected readonly simulating = signal(this.debugService.getDebugSettings().navigation.simulating);
  /**
   * False until the debug service has answered, so the token viewer is at first shown as
   * unavailable.
   */
  private readonly isAuthenticated = signal(false);
  /**
   * Asked once, as the set of native plugins does not change while the app runs.
   */
  private readonly isCrashlyticsAvailable = Capacitor.isPluginAvailable('FirebaseCrashlytics');

  /**
   * Returns a function, so that building the rows does not navigate yet. For example,
   * leadTo('plan') goes to /debug/plan when its row is run.
   */
  private readonly leadTo = (path: string) => () => this.router.navigate(['debug', path]);

  /**
   * Computed because the token row depends on isAuthenticated: when that signal changes, the list
   * is built again. The Crashlytics row depends on a plain field and stays as it was.
   */
  protected readonly groups = computed<{ title: string; rows: Row[] }[]>(() => [
    {
      title: 'API BFF (mock)',
      rows: [
        { label: 'Abonnement et badges', icon: 'app-badge', run: this.leadTo('plan') },
        { label: 'Aires', icon: 'app-area', run: this.leadTo('areas-test') },
        { label: 'Consos', icon: 'app-euro', run: this.leadTo('pending-transactions') },
        { label: 'Factures', icon: 'app-euro', run: this.leadTo('invoices') },
        { label: 'Profile', icon: 'app-profile', run: this.leadTo('profile') },
        { label: 'Péage', icon: 'app-toll-in', run: this.leadTo('toll-price') },
        { label: 'TrafficAlert', icon: 'app-bell', run: this.leadTo('traffic-alert-test') },
        { label: 'Traffic event', icon: 'app-bell', run: this.leadTo('traffic-event-test') },
      ],
    },
    {
      title: 'Authentification',
      rows: [{ label: 'Déconnexion', icon: 'app-profile', run: this.leadTo('authentication-test') }],
    },
    {
      title: 'Rating',
      rows: [
        { label: 'Reset Rating Config', icon: 'app-star', run: this.leadTo('rating-test') },
        { label: 'Test Rating plugin', run: () => this.openRating() },
      ],
    },
    {
      title: 'UI',
      rows: [
        { label: 'Polices de caractères', icon: 'app-edit', run: this.leadTo('fonts-test') },
        { label: 'Composants UI', icon: 'app-other-badges', run: this.leadTo('ui-test') },
        { label: 'Modales', icon: 'app-chat', run: this.leadTo('modals-test') },
      ],
    },
    {
      title: 'Components',
      rows: [{ label: 'Podcast player', icon: 'app-play', run: this.leadTo('podcast-player-test') }],
    },
    {
      title: 'Stores',
      rows: [{ label: 'APP Store / Google Play links', icon: 'app-shop', run: this.leadTo('store-links') }],
    },
    { title: 'Maps', rows: [{ label: 'Open test map page', run: () => this.openTestMapPage() }] },
    {
      title: 'Crashlytics',
      rows: [
        this.isCrashlyticsAvailable
          ? { label: 'Trigger app crash', run: () => FirebaseCrashlytics.crash() }
          : { label: 'Crashlytics plugin not available' },
      ],
    },
    {
      title: 'Auth Token',
      rows: [
        this.isAuthenticated()
          ? { label: 'Auth Token Viewer', run: this.leadTo('auth-token-test') }
          : { label: 'Auth Token is not available' },
      ],
    },
    {
      title: 'Pdf service',
      rows: [{ label: 'Test PDF download', run: () => this.pdfService.openPdf(this.samplePdf) }],
    },
  ]);

  constructor() {
    // A constructor cannot wait, so the answer is put into the signal later, and that updates the
    // row.
    void this.debugService.isAuthenticated().then((isAuthenticated) => this.isAuthenticated.set(isAuthenticated));
  }

  protected close(): void {
    // Goes to a fixed tab, not back to the page from which the menu was opened.
    void this.router.navigate(['tabs', 'motorway']);
  }

  /**
   * The navigation is only started by then, so the button is hidden without waiting for the new
   * page.
   */
  protected closeAndHideDebugButton(): void {
    this.close();
    this.debugService.hideDebugBtn();
  }

  /**
   * Passes the value on and leaves the simulating signal untouched.
   */
  protected setSimulating(isOn: boolean): void {
    this.navigationService.setSimulating(isOn);
  }

  protected navigateByUrl(url: string): void {
    // Takes a whole address, including any query, such as "/debug/plan", whereas the rows navigate
    // by path segments.
    void this.router.navigateByUrl(url);
  }

  /** Handles a link as if the phone had opened it. */
  protected async incomingLinkDebug(url: string): Promise<void> {
    // Imported on demand, so the link handling is loaded only when a tester tries a link. Further
    // calls get the module that is already loaded.
    const { IncomingLinksService } = await import('@shell/links/incoming-links.service');
    // The service comes from the app's injector, so the link goes through the same instance that
    // injection would give elsewhere.
    await this.injector.get(IncomingLinksService).handleLink(url);
  }

  private openTestMapPage(): void {
    // The debug button is hidden before the map opens, so it does not lie over the map under test.
    this.debugService.hideDebugBtn();
    void this.router.navigateByUrl('/map-test');
  }

  private openRating(): Promise<void> {
    // Checked at each click, because calling a plugin that the platform lacks would fail. The
    // tester then gets a message instead of a rejected call.
    return Capacitor.isPluginAvailable('Rating')
      ? Rating.requestRate({ value: this.storeId })
      : this.toastMessageService.error('Rating plugin is not available', TOAST_MS);
  }
}
