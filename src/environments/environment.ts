/*
 * Builds the environment for a sandbox of servers on localhost, with the flag that the release
 * environment sets to true left false. The server addresses are computed from the port of the
 * loaded page when this module runs. Separate servers differ by port, while the many outside sites
 * share one server and differ by path.
 */
import { createEnvironment } from '@core/environment/environment';

/** The sandbox stands on the ports after the app's own, so one build serves every copy of it. */
const port = Number(location.port) || 8100;
const server = (offset: number): string => `http://localhost:${port + offset}`;
const site = (name: string): string => `${server(6)}/${name}`;

/**
 * The arguments go by position: the flag, the origins, then the secrets, as in the release
 * environment.
 */
export const environment = createEnvironment(
  false,
  {
    development: server(0),
    backEnd: server(1),
    gateway: server(2),
    identity: server(3),
    mapProvider: server(4),
    staticFiles: server(5),
    telemetry: site('telemetry'),
    tagManager: '',
    appStorePage: site('app-store'),
    productSite: site('product'),
    subscriberSite: site('subscriber'),
    preferencesSite: site('preferences'),
    customerRelationsSite: site('customer-relations'),
    accountSecuritySite: site('account-security'),
    badgeSubscriptionSite: site('badge-subscription'),
    partnerOffersSite: site('partner-offers'),
    automobileClubSite: site('automobile-club'),
    photoSurvey: site('photo-survey'),
    chargingSurvey: site('charging-survey'),
    stationReport: site('station-report'),
    dataProtectionMailbox: 'donnees-personnelles@pelm.example',
    feedbackMailbox: 'avis@pelm.example',
    feedbackForm: site('feedback'),
    customerServicePhone: '0199003900',
    customerServicePhoneAbroad: '+33 1 99 00 39 00',
    premiumCustomerServicePhone: '0199003901',
    freeAppIosStorePage: site('free-app/app-store'),
    freeAppAndroidStorePage: site('free-app/google-play'),
    radioSite: site('radio'),
    radioAppIosStorePage: site('radio-app/app-store'),
    radioAppAndroidStorePage: site('radio-app/google-play'),
    farmBasketSite: site('farm-basket'),
    wazeSite: site('waze'),
    fuelPricesSite: 'carburants.example.fr',
    tilesetAccount: 'sandbox',
  },
  {
    apiManagementApiKey: '00000000000000000000000000000000',
    mapProviderToken: 'pk.sandbox.sandbox',
    telemetryKey: '00000000-0000-0000-0000-000000000000',
    identityClientSecret: 'sandboxsandbox00',
    pushKeyIos: '000000000000000000000000000000',
    pushKeyAndroid: '000000000000000000000000000000',
  },
);
