import { InjectionToken } from '@angular/core';

/** The values that differ between builds. A build binds them all: none has a default. */
export const APPLICATION_NAME = new InjectionToken<string>('APPLICATION_NAME');
export const VERSION_NAME = new InjectionToken<string>('VERSION_NAME');
/** Whether the build is for customers. */
export const PRODUCTION = new InjectionToken<boolean>('PRODUCTION');
export const ENABLE_DEBUG_MENU = new InjectionToken<boolean>('ENABLE_DEBUG_MENU');
export const ENABLE_TRACKING = new InjectionToken<boolean>('ENABLE_TRACKING');
export const GCU_VERSION = new InjectionToken<string>('GCU_VERSION');
export const BFF_BASE_URL = new InjectionToken<string>('BFF_BASE_URL');
export const APIM_BASE_URL = new InjectionToken<string>('APIM_BASE_URL');
export const API_MANAGEMENT_API_KEY = new InjectionToken<string>('API_MANAGEMENT_API_KEY');
export const MAPBOX_TOKEN = new InjectionToken<string>('MAPBOX_TOKEN');
export const MAPBOX_URL = new InjectionToken<string>('MAPBOX_URL');
export const APP_INSIGHTS_INSTRUMENTATION_KEY = new InjectionToken<string>('APP_INSIGHTS_INSTRUMENTATION_KEY');
/** Where telemetry is sent. */
export const TELEMETRY_URL = new InjectionToken<string>('TELEMETRY_URL');
/** The script of the tag manager; empty for none. */
export const TAG_MANAGER_URL = new InjectionToken<string>('TAG_MANAGER_URL');
/** The product's public web site. */
export const PRODUCT_WEBSITE = new InjectionToken<string>('PRODUCT_WEBSITE');
/** The app's page in the App Store, and its identifier in the Play Store. */
export const IOS_STORE_URL = new InjectionToken<string>('IOS_STORE_URL');
export const ANDROID_STORE_ID = new InjectionToken<string>('ANDROID_STORE_ID');
export const SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE = new InjectionToken<string>(
  'SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE',
);
export const MY_PREFERENCES_WEBSITE = new InjectionToken<string>('MY_PREFERENCES_WEBSITE');
export const CUSTOMER_RELATIONS_WEBSITE = new InjectionToken<string>('CUSTOMER_RELATIONS_WEBSITE');
export const APP_SECURITY_CUSTOMER_WEBSITE = new InjectionToken<string>('APP_SECURITY_CUSTOMER_WEBSITE');
export const APP_LINKS_DOMAIN = new InjectionToken<string>('APP_LINKS_DOMAIN');
export const REGISTRATION_PAGE_URL = new InjectionToken<string>('REGISTRATION_PAGE_URL');
export const OIDC_CONNECTION_PAGE_URL = new InjectionToken<string>('OIDC_CONNECTION_PAGE_URL');
export const OIDC_CLIENT_SECRET_KEY = new InjectionToken<string>('OIDC_CLIENT_SECRET_KEY');
export const OIDC_CLIENT_ID = new InjectionToken<string>('OIDC_CLIENT_ID');
export const OIDC_CLIENT_SCOPES = new InjectionToken<string>('OIDC_CLIENT_SCOPES');
export const OIDC_LOGIN_STATUS_URN = new InjectionToken<string>('OIDC_LOGIN_STATUS_URN');
export const BLUETOOTH_PAGE_URL = new InjectionToken<string>('BLUETOOTH_PAGE_URL');
export const BLUETOOTH_PLUGIN_URL = new InjectionToken<string>('BLUETOOTH_PLUGIN_URL');
export const BATCH_IOS_API_KEY = new InjectionToken<string>('BATCH_IOS_API_KEY');
export const BATCH_ANDROID_API_KEY = new InjectionToken<string>('BATCH_ANDROID_API_KEY');
export const OBIZ_WEBSITE = new InjectionToken<string>('OBIZ_WEBSITE');
export const ACA_WEBSITE = new InjectionToken<string>('ACA_WEBSITE');
export const STATIC_RESOURCES_URL = new InjectionToken<string>('STATIC_RESOURCES_URL');
export const AUTH_REDIRECT_SCHEME = new InjectionToken<string>('AUTH_REDIRECT_SCHEME');
export const TYPEFORM_ELEC_PHOTO_URL = new InjectionToken<string>('TYPEFORM_ELEC_PHOTO_URL');
export const TYPEFORM_ELEC_SURVEY_URL = new InjectionToken<string>('TYPEFORM_ELEC_SURVEY_URL');
export const TYPEFORM_ELEC_REPORT_ERROR_URL = new InjectionToken<string>('TYPEFORM_ELEC_REPORT_ERROR_URL');
/** The number of customer service to call when the back end does not name one. */
export const CUSTOMER_SERVICE_PHONE = new InjectionToken<string>('CUSTOMER_SERVICE_PHONE');
/** The number of customer service that can be called from abroad, where the other cannot. */
export const CUSTOMER_SERVICE_PHONE_ABROAD = new InjectionToken<string>('CUSTOMER_SERVICE_PHONE_ABROAD');
/** The line of customers with the premium service. */
export const PREMIUM_CUSTOMER_SERVICE_PHONE = new InjectionToken<string>('PREMIUM_CUSTOMER_SERVICE_PHONE');
/** Where the app's users write to. */
export const FEEDBACK_MAILBOX = new InjectionToken<string>('FEEDBACK_MAILBOX');
/** The survey that asks what users think of the app. */
export const FEEDBACK_FORM_URL = new InjectionToken<string>('FEEDBACK_FORM_URL');
/** The companion free app in the two stores. */
export const FREE_APP_IOS_STORE_URL = new InjectionToken<string>('FREE_APP_IOS_STORE_URL');
export const FREE_APP_ANDROID_STORE_URL = new InjectionToken<string>('FREE_APP_ANDROID_STORE_URL');
/** Where the motorway radio is listened to. */
export const MORVA_RADIO_URL = new InjectionToken<string>('MORVA_RADIO_URL');
/** The app of the motorway radio in the two stores. */
export const RADIO_APP_IOS_STORE_URL = new InjectionToken<string>('RADIO_APP_IOS_STORE_URL');
export const RADIO_APP_ANDROID_STORE_URL = new InjectionToken<string>('RADIO_APP_ANDROID_STORE_URL');
/** The site that sells baskets of local farmers, which are collected at the multimodal park. */
export const FARM_BASKET_WEBSITE = new InjectionToken<string>('FARM_BASKET_WEBSITE');
/** The address that opens the Waze app, where it is installed. */
export const WAZE_WEBSITE = new InjectionToken<string>('WAZE_WEBSITE');
/** The public site that the fuel prices come from, as it is named to the reader. */
export const FUEL_PRICES_SITE = new InjectionToken<string>('FUEL_PRICES_SITE');
/** The account at the map provider that holds our own tilesets. */
export const TILESET_ACCOUNT = new InjectionToken<string>('TILESET_ACCOUNT');
/** The site with the conditions and forms of the paid options. */
export const DOCUMENTS_WEBSITE = new InjectionToken<string>('DOCUMENTS_WEBSITE');
/** The hotline for trips with the option Dovel. This number and the next one are in international form. */
export const DOVEL_HOTLINE_PHONE = new InjectionToken<string>('DOVEL_HOTLINE_PHONE');
/** The phone and the mailbox of those who handle the claims of the option Dovel. */
export const DOVEL_CLAIM_PHONE = new InjectionToken<string>('DOVEL_CLAIM_PHONE');
export const DOVEL_CLAIM_MAILBOX = new InjectionToken<string>('DOVEL_CLAIM_MAILBOX');
/** Box, post code and town, separated by a comma. */
export const DOVEL_CLAIM_ADDRESS = new InjectionToken<string>('DOVEL_CLAIM_ADDRESS');
/** The site that books the vehicle check of the option Dovel, and the code that makes the check free. */
export const VEHICLE_CHECK_WEBSITE = new InjectionToken<string>('VEHICLE_CHECK_WEBSITE');
export const VEHICLE_CHECK_CODE = new InjectionToken<string>('VEHICLE_CHECK_CODE');
/** Only the debug menu needs these four: a PDF, recordings, the store pages of other apps. */
export const SAMPLE_PDF_URL = new InjectionToken<string>('SAMPLE_PDF_URL');
export const TEST_RECORDINGS_URL = new InjectionToken<string>('TEST_RECORDINGS_URL');
export const IOS_STORE_ID = new InjectionToken<string>('IOS_STORE_ID');
export const OTHER_ANDROID_STORE_IDS = new InjectionToken<string[]>('OTHER_ANDROID_STORE_IDS');
export const DATA_PROTECTION_MAILBOX = new InjectionToken<string>('DATA_PROTECTION_MAILBOX');

/** Where the app is served during development; anywhere else it counts as running on a phone. */
export const DEVELOPMENT_ORIGIN = new InjectionToken<string>('DEVELOPMENT_ORIGIN');
/** Origin of the map provider, to which `mapbox://` addresses resolve. */
export const MAP_PROVIDER_ORIGIN = new InjectionToken<string>('MAP_PROVIDER_ORIGIN');
