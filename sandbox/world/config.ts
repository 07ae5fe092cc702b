import type { PelmConfigurationGetViewModel } from '@core/config/configuration';
import { originOf } from '../ports.ts';
import type { Sent } from '../sent.ts';
import { inDays } from './dates.ts';
import { part } from './world.ts';

/** What the back end switches in the app: everything is on, so that everything can be seen. */
export const config = part((): Sent<PelmConfigurationGetViewModel> => ({
  featureToggles: {
    bluetoothEnabled: true,
    optionTavikEnabled: true,
    optionDovelEnabled: true,
    bluetoothSerialCheckEnabled: true,
    appSecurityCustomerEnabled: true,
    pelmElectricEnabled: true,
    pelmElectricAdvertisingEnabled: true,
    pelmNavigationChoiceEnabled: true,
    travelNavigationConfirmModalEnabled: true,
    enableReceiptConsumption: true,
  },
  displayOptions: {
    newsMessages: [
      {
        destination: 'HOME',
        startDate: inDays(-30),
        endDate: inDays(-2),
        title: 'Enquête terminée',
        subtitle: 'Merci pour vos réponses.',
        imageUrl: '',
        link: '',
      },
      {
        destination: 'HOME',
        startDate: inDays(-2),
        endDate: inDays(30),
        title: 'Du nouveau dans vos parkings',
        subtitle: 'Découvrez où payer avec votre badge.',
        imageUrl: `${originOf('files')}/news/parking.svg`,
        link: '/tabs/parking',
      },
      {
        destination: 'TRAVEL_CREATE',
        startDate: inDays(-1),
        endDate: inDays(6),
        title: 'Travaux sur l’A7',
        subtitle: 'Voies réduites la nuit entre Vienne et Valence.',
        imageUrl: '',
        link: '',
      },
      {
        destination: 'TRAVEL_DISPLAY',
        startDate: inDays(-1),
        endDate: inDays(6),
        title: 'Trafic dense ce week-end',
        subtitle: 'Choisissez vos aires avant de partir.',
        imageUrl: '',
        link: 'travel-areas',
      },
    ],
    areasListMode: 'DEFAULT',
    displayPelmTeamHomeBlock: true,
  },
  appRatingDisplay: (['INVOICES', 'RATES'] as const).map((destination) => ({
    destination,
    enabled: true,
    startDate: inDays(-30),
    endDate: inDays(30),
  })),
  legalNotice: 'Tarifs TTC indicatifs, hors remises de votre abonnement.',
  zimetMaintenance: { maintenanceEnabled: false, startDate: inDays(-1), endDate: inDays(1) },
  pelmTeamPresentationEnabled: true,
  invoiceMaintenance: {
    maintenanceEnabled: false,
    startDate: inDays(-1),
    endDate: inDays(1),
    message: 'Vos factures sont momentanément indisponibles.',
  },
  pelmElecInfos: { linkPassPelmNotAuthenticated: `${originOf('sites')}/electric/pass`, markupPrice: 0.35 },
}));
