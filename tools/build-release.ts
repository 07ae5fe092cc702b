/** Builds the app for customers. Its servers and secrets are settings of the machine that builds. */
import { spawnSync } from 'node:child_process';

/**
 * Each key becomes a property of RELEASE_ORIGINS, and each value names the environment variable
 * that fills it. A variable added here is required from then on, unless `optional` lists it too.
 */
const ORIGINS = {
  development: 'PELM_DEVELOPMENT_ORIGIN',
  backEnd: 'PELM_BACK_END_ORIGIN',
  gateway: 'PELM_GATEWAY_ORIGIN',
  identity: 'PELM_IDENTITY_ORIGIN',
  mapProvider: 'PELM_MAP_PROVIDER_ORIGIN',
  staticFiles: 'PELM_STATIC_FILES_ORIGIN',
  telemetry: 'PELM_TELEMETRY_ORIGIN',
  tagManager: 'PELM_TAG_MANAGER_SCRIPT',
  appStorePage: 'PELM_APP_STORE_PAGE',
  productSite: 'PELM_PRODUCT_SITE',
  subscriberSite: 'PELM_SUBSCRIBER_SITE',
  preferencesSite: 'PELM_PREFERENCES_SITE',
  customerRelationsSite: 'PELM_CUSTOMER_RELATIONS_SITE',
  accountSecuritySite: 'PELM_ACCOUNT_SECURITY_SITE',
  badgeSubscriptionSite: 'PELM_BADGE_SUBSCRIPTION_SITE',
  partnerOffersSite: 'PELM_PARTNER_OFFERS_SITE',
  automobileClubSite: 'PELM_AUTOMOBILE_CLUB_SITE',
  photoSurvey: 'PELM_PHOTO_SURVEY_PAGE',
  chargingSurvey: 'PELM_CHARGING_SURVEY_PAGE',
  stationReport: 'PELM_STATION_REPORT_PAGE',
  dataProtectionMailbox: 'PELM_DATA_PROTECTION_MAILBOX',
  feedbackMailbox: 'PELM_FEEDBACK_MAILBOX',
  feedbackForm: 'PELM_FEEDBACK_FORM_PAGE',
  customerServicePhone: 'PELM_CUSTOMER_SERVICE_PHONE',
  customerServicePhoneAbroad: 'PELM_CUSTOMER_SERVICE_PHONE_ABROAD',
  premiumCustomerServicePhone: 'PELM_PREMIUM_CUSTOMER_SERVICE_PHONE',
  freeAppIosStorePage: 'PELM_FREE_APP_IOS_STORE_PAGE',
  freeAppAndroidStorePage: 'PELM_FREE_APP_ANDROID_STORE_PAGE',
  radioSite: 'PELM_RADIO_SITE',
  radioAppIosStorePage: 'PELM_RADIO_APP_IOS_STORE_PAGE',
  radioAppAndroidStorePage: 'PELM_RADIO_APP_ANDROID_STORE_PAGE',
  farmBasketSite: 'PELM_FARM_BASKET_SITE',
  wazeSite: 'PELM_WAZE_SITE',
  fuelPricesSite: 'PELM_FUEL_PRICES_SITE',
  tilesetAccount: 'PELM_TILESET_ACCOUNT',
  documentsSite: 'PELM_DOCUMENTS_SITE',
  dovelHotlinePhone: 'PELM_DOVEL_HOTLINE_PHONE',
  dovelClaimPhone: 'PELM_DOVEL_CLAIM_PHONE',
  dovelClaimMailbox: 'PELM_DOVEL_CLAIM_MAILBOX',
  dovelClaimAddress: 'PELM_DOVEL_CLAIM_ADDRESS',
  vehicleCheckPage: 'PELM_VEHICLE_CHECK_PAGE',
  vehicleCheckCode: 'PELM_VEHICLE_CHECK_CODE',
  samplePdf: 'PELM_SAMPLE_PDF',
  testRecordings: 'PELM_TEST_RECORDINGS',
  iosStoreId: 'PELM_IOS_STORE_ID',
  otherAndroidStoreIds: 'PELM_OTHER_ANDROID_STORE_IDS',
};
/**
 * Has the same shape as ORIGINS but goes into a constant of its own. None of these is optional, so
 * each must be set.
 */
const SECRETS = {
  apiManagementApiKey: 'PELM_API_MANAGEMENT_KEY',
  mapProviderToken: 'PELM_MAP_PROVIDER_TOKEN',
  telemetryKey: 'PELM_TELEMETRY_KEY',
  identityClientSecret: 'PELM_IDENTITY_CLIENT_SECRET',
  pushKeyIos: 'PELM_PUSH_KEY_IOS',
  pushKeyAndroid: 'PELM_PUSH_KEY_ANDROID',
};

/** A build can do without these: the first brings the tag manager, the others serve the debug menu. */
const optional: Record<string, string> = {
  PELM_TAG_MANAGER_SCRIPT: '',
  PELM_SAMPLE_PDF: '',
  PELM_TEST_RECORDINGS: '',
  PELM_IOS_STORE_ID: '',
  PELM_OTHER_ANDROID_STORE_IDS: '',
};
/**
 * Later entries win: a value from the environment replaces the empty default, while the
 * development origin is the same whatever the environment says.
 */
const settings = {
  ...optional,
  ...process.env,
  PELM_DEVELOPMENT_ORIGIN: 'http://localhost:8100',
} as Record<string, string>;
/**
 * An empty value counts as missing, just like an unset one. All the names are gathered before the
 * script stops, so one run tells everything that has to be added.
 */
const missing = [...Object.values(ORIGINS), ...Object.values(SECRETS)].filter(
  (name) => !settings[name] && !(name in optional),
);
if (missing.length) {
  console.error(`The release needs these settings in the environment:\n  ${missing.join('\n  ')}`);
  process.exit(1);
}

/**
 * Replaces the names of variables by their values: { radioSite: 'PELM_RADIO_SITE' } gives
 * {"radioSite":"x"} when that variable is x. JSON fits here because --define expects the source
 * text of an expression.
 */
const read = (names: Record<string, string>): string =>
  JSON.stringify(Object.fromEntries(Object.entries(names).map(([key, name]) => [key, settings[name]])));

/**
 * Runs without a shell, so the quotes and spaces in the JSON reach ng unchanged, each definition
 * as one argument. The script waits here until the build has ended.
 */
const { status } = spawnSync(
  'ng',
  [
    'build',
    '--configuration=optimised,release',
    `--define=RELEASE_ORIGINS=${read(ORIGINS)}`,
    `--define=RELEASE_SECRETS=${read(SECRETS)}`,
  ],
  { stdio: 'inherit' },
);
// The status is null when ng could not be started or was ended by a signal; both must count as a
// failure.
process.exitCode = status ?? 1;
