import { fillLists } from '@core/api/fill-lists';

import type { AreasListMode } from './areas-list-mode';
import type { NewsMessageDestination } from './news-message-destination';

/** The remote configuration, with which features are switched without a new release. */
export interface PelmConfigurationGetViewModel {
  featureToggles?: FeatureToggles;
  displayOptions?: DisplayOptions;
  appRatingDisplay: RatingDisplay[];
  /** Shown with toll prices. */
  legalNotice?: string;
  zimetMaintenance?: MaintenanceWindow;
  pelmTeamPresentationEnabled?: boolean;
  invoiceMaintenance?: MaintenanceWindow & { message: string };
  pelmElecInfos?: PelmElecInfos;
}

/** A toggle that the document lacks counts as off. */
export interface FeatureToggles {
  bluetoothEnabled?: boolean;
  optionTavikEnabled?: boolean;
  bluetoothSerialCheckEnabled?: boolean;
  appSecurityCustomerEnabled?: boolean;
  pelmElectricEnabled?: boolean;
  pelmElectricAdvertisingEnabled?: boolean;
  pelmNavigationChoiceEnabled?: boolean;
  travelNavigationConfirmModalEnabled?: boolean;
  optionDovelEnabled?: boolean;
  enableReceiptConsumption?: boolean;
}

export interface DisplayOptions {
  newsMessages: NewsMessage[];
  areasListMode: AreasListMode;
  displayPelmTeamHomeBlock: boolean;
}

/** A dated message of the operator on one page. */
export interface NewsMessage {
  destination: NewsMessageDestination;
  startDate: string;
  endDate: string;
  title: string;
  subtitle: string;
  imageUrl?: string;
  link?: string;
}

export interface RatingDisplay {
  destination: NewsMessageDestination;
  enabled: boolean;
  startDate: string;
  endDate: string;
}

export interface MaintenanceWindow {
  maintenanceEnabled: boolean;
  startDate: string;
  endDate: string;
}

export interface PelmElecInfos {
  /** The offer page of the charging pass for guests. */
  linkPassPelmNotAuthenticated: string;
  markupPrice: number;
}

export interface ApplicationUpdateConfiguration {
  /** True asks for a forced update, false for a soft one; absent, none is asked for. */
  forceUpdate?: boolean;
}

export const fillConfiguration = fillLists<PelmConfigurationGetViewModel>({
  displayOptions: fillLists<DisplayOptions>({ newsMessages: [] }),
  appRatingDisplay: [],
});
