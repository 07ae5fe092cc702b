/*
 * Sends telemetry through an Application Insights client that is imported some time after the
 * start. The recording methods hand an action to `use`, which chains it to one client promise, so
 * earlier calls wait and then run in their order once `init` resolves it. Page views of that first
 * phase come from router events, until the same promise ends the subscription. Each item passes
 * through `describe`, which tags it and masks secrets. Nothing is sent unless `init` is called.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type {
  ApplicationInsights,
  ICustomProperties,
  IDependencyTelemetry,
  ITelemetryItem,
} from '@microsoft/applicationinsights-web';
import { delay, filter, takeUntil } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import {
  APIM_BASE_URL,
  APPLICATION_NAME,
  APP_INSIGHTS_INSTRUMENTATION_KEY,
  APP_LINKS_DOMAIN,
  BFF_BASE_URL,
  MAP_PROVIDER_ORIGIN,
  TELEMETRY_URL,
} from '@core/environment/environment.tokens';

import { withoutSecrets } from './without-secrets';

/**
 * Serves both as the client's appId and as the cloud role tag on each item.
 */
const ROLE = 'Pelm-Nav';
const LOADING_DELAY = 3_000;
/** Severities of the telemetry service, whose own enumeration would load it at the start. */
const SEVERITY = { verbose: 0, information: 1, warning: 2, error: 3 };

/** Telemetry. What is recorded before its client has been loaded waits for it. */
@Injectable({ providedIn: 'root' })
export class AppInsightsService {
  private readonly deviceService = inject(DeviceService);
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly applicationName = inject(APPLICATION_NAME);
  private readonly telemetryUrl = inject(TELEMETRY_URL);
  private readonly instrumentationKey = inject(APP_INSIGHTS_INSTRUMENTATION_KEY);
  private readonly mapProviderOrigin = inject(MAP_PROVIDER_ORIGIN);
  /**
   * The two base URLs are cut down to their hosts, because the client decides by host which
   * requests get correlation headers.
   */
  private readonly correlationDomains = [
    inject(APP_LINKS_DOMAIN),
    new URL(inject(BFF_BASE_URL)).host,
    new URL(inject(APIM_BASE_URL)).host,
  ];

  /**
   * Weak keys: a remembered name does not keep a removed modal in memory.
   */
  private readonly modalNames = new WeakMap<HTMLElement, string>();
  /**
   * Resolved in one place, at the end of `init`, and never rejected; as long as it is pending,
   * actions wait.
   */
  private readonly client = Promise.withResolvers<ApplicationInsights>();

  constructor() {
    // Has to happen at construction, since router events are not replayed to late subscribers.
    this.recordFirstPages();
  }

  /** Loads the client when the first screen has long been there, so as not to slow it down. */
  async init(): Promise<void> {
    await new Promise((done) => setTimeout(done, LOADING_DELAY));
    // The imports at the top are types only; this line is what loads the library's code.
    const { ApplicationInsights, DistributedTracingModes } = await import('@microsoft/applicationinsights-web');
    const client = new ApplicationInsights({
      config: {
        connectionString: `InstrumentationKey=${this.instrumentationKey};IngestionEndpoint=${this.telemetryUrl}`,
        appId: ROLE,
        enableAutoRouteTracking: true,
        enableCorsCorrelation: true,
        correlationHeaderDomains: this.correlationDomains,
        // The addresses of requests to the map's provider tell where the customer is and where he goes.
        excludeRequestFromAutoTrackingPatterns: [this.mapProviderOrigin],
        distributedTracingMode: DistributedTracingModes.AI_AND_W3C,
        // uncaught errors come through the logger
        disableExceptionTracking: true,
        extensionConfig: { AppInsightsCfgSyncPlugin: { blkCdnCfg: true } },
      },
    });
    client.loadAppInsights();
    // In place before the waiting actions run, so they are described and masked like later ones.
    client.addTelemetryInitializer((item) => this.describe(item));
    // Releases the queue and ends the recording of first pages, which the client's automatic route
    // tracking takes over.
    this.client.resolve(client);
  }

  logError(error: unknown, properties?: ICustomProperties): void {
    // Anything but an Error is turned into text: null gives 'null', a plain object '[object
    // Object]'. Details of an object therefore belong in the properties.
    const exception = error instanceof Error ? error : new Error(String(error));
    this.use((client) => client.trackException({ exception, severityLevel: SEVERITY.error }, properties));
  }

  logWarning(message: string, properties?: ICustomProperties): void {
    this.trace(message, SEVERITY.warning, properties);
  }

  logInformation(message: string, properties?: ICustomProperties): void {
    this.trace(message, SEVERITY.information, properties);
  }

  logVerbose(message: string, properties?: ICustomProperties): void {
    this.trace(message, SEVERITY.verbose, properties);
  }

  trackEvent(name: string, properties?: ICustomProperties): void {
    this.use((client) => client.trackEvent({ name }, properties));
  }

  startTrackPage(name: string): void {
    this.use((client) => client.startTrackPage(name));
  }

  stopTrackPage(name: string): void {
    this.use((client) => client.stopTrackPage(name));
  }

  startTrackModal(modal?: HTMLElement | null): void {
    if (modal) {
      this.startTrackPage(this.modalName(modal));
    }
  }

  stopTrackModal(modal?: HTMLElement | null): void {
    if (modal) {
      this.stopTrackPage(this.modalName(modal));
    }
  }

  trackDependencyData(dependency: IDependencyTelemetry): void {
    this.use((client) => client.trackDependencyData(dependency));
  }

  setAuthenticatedUserContext(authenticatedUserId: string, accountId?: string, storeInCookie = false): void {
    // Queued like the records, so it keeps its place among them: what was recorded before this
    // call is tracked before the user is set.
    this.use((client) => client.setAuthenticatedUserContext(authenticatedUserId, accountId, storeInCookie));
  }

  clearAuthenticatedUserContext(): void {
    this.use((client) => client.clearAuthenticatedUserContext());
  }

  /** Records the pages that are shown before the client has loaded; later ones the client records itself. */
  private recordFirstPages(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        // A page gets its title only after this event.
        delay(0),
        takeUntil(this.client.promise),
      )
      .subscribe(() => {
        // Title, address and time are read now, not inside the action: when that runs, seconds
        // later, another page may be showing.
        const { title, location } = this.document;
        const view = { name: title, uri: location.href, startTime: new Date(), properties: { duration: 0 } };
        this.use((client) => client.trackPageView(view));
      });
  }

  private trace(message: string, severityLevel: number, properties?: ICustomProperties): void {
    this.use((client) => client.trackTrace({ message, severityLevel }, properties));
  }

  private use(action: (client: ApplicationInsights) => void): void {
    // An action never runs within the caller's own call, even when the client is there, because
    // `then` defers it. What it throws does not reach the caller either.
    void this.client.promise.then(action);
  }

  /** A closed modal may have lost its page: it keeps the name under which it was opened. */
  private modalName(modal: HTMLElement): string {
    // The page is looked up on the first call alone. A modal opened with `app-pop-in` stays
    // 'MODAL-APP-POP-IN', so start and stop use the same name.
    const name = this.modalNames.get(modal) ?? this.pageName(modal);
    this.modalNames.set(modal, name);
    return name;
  }

  private pageName(modal: HTMLElement): string {
    const page = modal.querySelector('.ion-page');
    if (!page) {
      // Thrown before a name is stored, so a later call can still succeed once the page is there.
      throw new Error(`Impossible to start tracking of undefined modal. routeUrl: ${this.router.url}`);
    }
    return `MODAL-${page.tagName.toUpperCase()}`;
  }

  /**
   * Returns nothing on purpose of the client's contract: an initializer that returns false would
   * drop the item.
   */
  private describe(item: ITelemetryItem): void {
    const { appVersion } = this.deviceService;
    item.name = this.applicationName;
    item.ver = appVersion;
    // Keeps the tags that the client has set and overwrites just these three.
    item.tags = Object.assign(item.tags ?? {}, {
      'ai.application.applicationId': this.applicationName,
      'ai.application.ver': appVersion,
      'ai.cloud.role': ROLE,
    });
    // Done here rather than in the recording methods, so that requests and pages which the client
    // records by itself are masked too.
    item.data = withoutSecrets(item.data);
    item.baseData = withoutSecrets(item.baseData);
  }
}
