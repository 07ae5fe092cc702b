/**
 * Kinds of site, each with a string value equal to its name.
 */
export enum SiteType {
  Unknown = 'Unknown',
  PublicStreetAccess = 'PublicStreetAccess',
  PublicSite = 'PublicSite',
  Company = 'Company',
  Shop = 'Shop',
  Parking = 'Parking',
  Other = 'Other',
}
