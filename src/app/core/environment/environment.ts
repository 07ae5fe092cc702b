/*
 * Turns a build's settings into the Angular providers that give the tokens of `environment.tokens`
 * their values. A build calls `createEnvironment` with its production flag, its `Origins` and its
 * `Secrets`. Some values are bound as they come, some get a path or query added, and others are
 * constants written here and shared by all builds. Members and tokens often have different names,
 * so the list of bindings is the place to look up which feeds which.
 */
import type { InjectionToken, Provider } from '@angular/core';

import { version } from '../../../../package.json';

import * as tokens from './environment.tokens';

/**
 * The providers have to reach the app's injector: the tokens have no default, so injecting one
 * without its provider fails at run time.
 */
export interface Environment {
  providers: Provider[];
}

/** The servers, sites, mailboxes and numbers that a build talks to; addresses have no trailing slash. */
export interface Origins {
  development: string;
  /**
   * Becomes `BFF_BASE_URL`, while `gateway` below becomes `APIM_BASE_URL` and `identity` becomes
   * `OIDC_CONNECTION_PAGE_URL`.
   */
  backEnd: string;
  gateway: string;
  identity: string;
  /**
   * Used twice: alone as `MAP_PROVIDER_ORIGIN`, and as the start of `MAPBOX_URL`, where
   * '/geocoding/v5/mapbox.places/' is added. A trailing slash here would therefore give a double
   * one there.
   */
  mapProvider: string;
  staticFiles: string;
  telemetry: string;
  /** The script that reads the page's data layer; empty for none. */
  tagManager: string;
  appStorePage: string;
  /**
   * Must be an absolute address with its scheme, as `new URL` throws on anything else and
   * `createEnvironment` would then fail as a whole. It also starts the address of the registration
   * page.
   */
  productSite: string;
  subscriberSite: string;
  preferencesSite: string;
  customerRelationsSite: string;
  accountSecuritySite: string;
  /**
   * Gets '/?' and `BADGE_SUBSCRIPTION_QUERY` added, so it must bring no query of its own.
   */
  badgeSubscriptionSite: string;
  partnerOffersSite: string;
  automobileClubSite: string;
  /**
   * A '#' is added to this address and the next two when they are bound, so they are given without
   * a fragment.
   */
  photoSurvey: string;
  chargingSurvey: string;
  stationReport: string;
  dataProtectionMailbox: string;
  feedbackMailbox: string;
  feedbackForm: string;
  customerServicePhone: string;
  customerServicePhoneAbroad: string;
  premiumCustomerServicePhone: string;
  freeAppIosStorePage: string;
  freeAppAndroidStorePage: string;
  radioSite: string;
  radioAppIosStorePage: string;
  radioAppAndroidStorePage: string;
  farmBasketSite: string;
  wazeSite: string;
  fuelPricesSite: string;
  tilesetAccount: string;
  documentsSite: string;
  dovelHotlinePhone: string;
  dovelClaimPhone: string;
  dovelClaimMailbox: string;
  dovelClaimAddress: string;
  /**
   * Gets a '?' and campaign parameters added; a value that already has a query would end up with
   * two question marks.
   */
  vehicleCheckPage: string;
  vehicleCheckCode: string;
  /** Only the debug menu needs this member and the next three. */
  samplePdf: string;
  testRecordings: string;
  iosStoreId: string;
  /** Separated by blanks. */
  otherAndroidStoreIds: string;
}

/**
 * Each member is bound unchanged to one token, though under another name: `telemetryKey` becomes
 * `APP_INSIGHTS_INSTRUMENTATION_KEY`, and `pushKeyIos` becomes `BATCH_IOS_API_KEY`.
 */
export interface Secrets {
  apiManagementApiKey: string;
  mapProviderToken: string;
  telemetryKey: string;
  identityClientSecret: string;
  pushKeyIos: string;
  pushKeyAndroid: string;
}

/**
 * One list separated by blanks, as OAuth expects. Each piece but the last ends in a blank; without
 * it, the last scope of one piece would fuse with the first of the next. `offline_access` is the
 * standard scope that asks for a refresh token.
 */
const SCOPES =
  'openid profile email offline_access api_zimet_front api.rdq.user.w api.rdq.user.r api.rdq.ficheclient.any.w ' +
  'mk_profile_rdq api.pelm.identity.r api.pelm.perms.r api.pelm.profile.r api.pelm.contracts.r api.pelm.badges.r ' +
  'api.pelm.invoices.r api.pelm.transac.r api.pelm.orders.r api.pelm.messages.r';

/**
 * The value of `initValues` is JSON written into the query without percent-encoding. An '&' or '#'
 * inside it would cut the parameter short.
 */
const BADGE_SUBSCRIPTION_QUERY =
  'didomiConfig.notice.enable=false&code=TEQ3&initValues=' +
  '{"activationBadgeBluetooth":true,"useUniversalLinks":true,"badgeBluetoothSerialNumber":"XXXXXXXXX","appversion":"ZZZZZZ"}';

/** Builds differ by their servers, their secrets and whether they are for customers; the rest follows. */
export function createEnvironment(production: boolean, origins: Origins, secrets: Secrets): Environment {
  // The shared type parameter ties each value to the type of its token.
  const bind = <T>(provide: InjectionToken<T>, useValue: T): Provider => ({ provide, useValue });
  // `ENABLE_DEBUG_MENU` is the opposite of `production`, while tracking is on in both cases.
  // `APP_LINKS_DOMAIN` is the host of the product site, without scheme or path. The other Android
  // store identifiers are split at single blanks: 'one two' gives two entries, and a second blank
  // between them would add an empty third.
  return {
    providers: [
      bind(tokens.APPLICATION_NAME, 'Pelm'),
      bind(tokens.VERSION_NAME, version),
      bind(tokens.PRODUCTION, production),
      bind(tokens.ENABLE_DEBUG_MENU, !production),
      bind(tokens.ENABLE_TRACKING, true),
      bind(tokens.GCU_VERSION, '22.9.1'),
      bind(tokens.DEVELOPMENT_ORIGIN, origins.development),
      bind(tokens.BFF_BASE_URL, origins.backEnd),
      bind(tokens.APIM_BASE_URL, origins.gateway),
      bind(tokens.API_MANAGEMENT_API_KEY, secrets.apiManagementApiKey),
      bind(tokens.MAP_PROVIDER_ORIGIN, origins.mapProvider),
      bind(tokens.MAPBOX_TOKEN, secrets.mapProviderToken),
      bind(tokens.MAPBOX_URL, `${origins.mapProvider}/geocoding/v5/mapbox.places/`),
      bind(tokens.APP_INSIGHTS_INSTRUMENTATION_KEY, secrets.telemetryKey),
      bind(tokens.TELEMETRY_URL, origins.telemetry),
      bind(tokens.TAG_MANAGER_URL, origins.tagManager),
      bind(tokens.PRODUCT_WEBSITE, origins.productSite),
      bind(tokens.IOS_STORE_URL, origins.appStorePage),
      bind(tokens.ANDROID_STORE_ID, 'com.pelm.nav'),
      bind(tokens.SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE, origins.subscriberSite),
      bind(tokens.MY_PREFERENCES_WEBSITE, origins.preferencesSite),
      bind(tokens.CUSTOMER_RELATIONS_WEBSITE, origins.customerRelationsSite),
      bind(tokens.APP_SECURITY_CUSTOMER_WEBSITE, origins.accountSecuritySite),
      bind(tokens.APP_LINKS_DOMAIN, new URL(origins.productSite).host),
      bind(
        tokens.REGISTRATION_PAGE_URL,
        `${origins.productSite}/les-offres-telepeage-pelm/?utm_source=authent&utm_medium=pelm-app`,
      ),
      bind(tokens.OIDC_CONNECTION_PAGE_URL, origins.identity),
      bind(tokens.OIDC_CLIENT_SECRET_KEY, secrets.identityClientSecret),
      bind(tokens.OIDC_CLIENT_ID, 'RDQ.PelmNav'),
      bind(tokens.OIDC_CLIENT_SCOPES, SCOPES),
      bind(tokens.OIDC_LOGIN_STATUS_URN, '/authentification/v1/account/loginStatus'),
      bind(tokens.BLUETOOTH_PAGE_URL, `${origins.badgeSubscriptionSite}/?${BADGE_SUBSCRIPTION_QUERY}`),
      bind(tokens.BLUETOOTH_PLUGIN_URL, '/encodage/v1'),
      bind(tokens.BATCH_IOS_API_KEY, secrets.pushKeyIos),
      bind(tokens.BATCH_ANDROID_API_KEY, secrets.pushKeyAndroid),
      bind(tokens.OBIZ_WEBSITE, `${origins.partnerOffersSite}/fr/sso-direct`),
      bind(tokens.ACA_WEBSITE, origins.automobileClubSite),
      bind(tokens.STATIC_RESOURCES_URL, origins.staticFiles),
      bind(tokens.AUTH_REDIRECT_SCHEME, 'pelm.auth'),
      bind(tokens.TYPEFORM_ELEC_PHOTO_URL, `${origins.photoSurvey}#`),
      bind(tokens.TYPEFORM_ELEC_SURVEY_URL, `${origins.chargingSurvey}#`),
      bind(tokens.TYPEFORM_ELEC_REPORT_ERROR_URL, `${origins.stationReport}#`),
      bind(tokens.DATA_PROTECTION_MAILBOX, origins.dataProtectionMailbox),
      bind(tokens.FEEDBACK_MAILBOX, origins.feedbackMailbox),
      bind(tokens.FEEDBACK_FORM_URL, origins.feedbackForm),
      bind(tokens.CUSTOMER_SERVICE_PHONE, origins.customerServicePhone),
      bind(tokens.CUSTOMER_SERVICE_PHONE_ABROAD, origins.customerServicePhoneAbroad),
      bind(tokens.PREMIUM_CUSTOMER_SERVICE_PHONE, origins.premiumCustomerServicePhone),
      bind(tokens.FREE_APP_IOS_STORE_URL, origins.freeAppIosStorePage),
      bind(tokens.FREE_APP_ANDROID_STORE_URL, origins.freeAppAndroidStorePage),
      bind(tokens.MORVA_RADIO_URL, `${origins.radioSite}/page/ecouter`),
      bind(tokens.RADIO_APP_IOS_STORE_URL, origins.radioAppIosStorePage),
      bind(tokens.RADIO_APP_ANDROID_STORE_URL, origins.radioAppAndroidStorePage),
      bind(tokens.FARM_BASKET_WEBSITE, origins.farmBasketSite),
      bind(tokens.WAZE_WEBSITE, origins.wazeSite),
      bind(tokens.FUEL_PRICES_SITE, origins.fuelPricesSite),
      bind(tokens.TILESET_ACCOUNT, origins.tilesetAccount),
      bind(tokens.DOCUMENTS_WEBSITE, origins.documentsSite),
      bind(tokens.DOVEL_HOTLINE_PHONE, origins.dovelHotlinePhone),
      bind(tokens.DOVEL_CLAIM_PHONE, origins.dovelClaimPhone),
      bind(tokens.DOVEL_CLAIM_MAILBOX, origins.dovelClaimMailbox),
      bind(tokens.DOVEL_CLAIM_ADDRESS, origins.dovelClaimAddress),
      bind(tokens.VEHICLE_CHECK_WEBSITE, `${origins.vehicleCheckPage}?utm_source=200centresFV&utm_medium=pelm-app`),
      bind(tokens.VEHICLE_CHECK_CODE, origins.vehicleCheckCode),
      bind(tokens.SAMPLE_PDF_URL, origins.samplePdf),
      bind(tokens.TEST_RECORDINGS_URL, origins.testRecordings),
      bind(tokens.IOS_STORE_ID, origins.iosStoreId),
      bind(tokens.OTHER_ANDROID_STORE_IDS, origins.otherAndroidStoreIds.split(' ')),
    ],
  };
}
