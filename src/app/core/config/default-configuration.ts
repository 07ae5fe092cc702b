import { AreasListMode } from './areas-list-mode';
import type { PelmConfigurationGetViewModel } from './configuration';

/** The app works with this configuration until the back end has answered once. */
export const DEFAULT_CONFIGURATION: PelmConfigurationGetViewModel = {
  featureToggles: {
    bluetoothEnabled: true,
    optionTavikEnabled: false,
    bluetoothSerialCheckEnabled: true,
    appSecurityCustomerEnabled: false,
    pelmElectricEnabled: false,
    pelmElectricAdvertisingEnabled: false,
    pelmNavigationChoiceEnabled: true,
    travelNavigationConfirmModalEnabled: false,
  },
  displayOptions: { newsMessages: [], areasListMode: AreasListMode.Default, displayPelmTeamHomeBlock: false },
  appRatingDisplay: [],
  legalNotice: '',
  zimetMaintenance: { maintenanceEnabled: false, startDate: '', endDate: '' },
  pelmTeamPresentationEnabled: false,
  invoiceMaintenance: { maintenanceEnabled: false, startDate: '', endDate: '', message: '' },
  pelmElecInfos: { linkPassPelmNotAuthenticated: '', markupPrice: 0 },
};
