/** The page that a message or a rating option is meant for. */
export enum NewsMessageDestination {
  Home = 'HOME',
  TravelDisplay = 'TRAVEL_DISPLAY',
  TravelCreate = 'TRAVEL_CREATE',
  Assistance = 'ASSISTANCE',
  Invoices = 'INVOICES',
  Rates = 'RATES',
}
