/**
 * The fuels as string values, each identical to its member's name.
 */
export enum FuelType {
  SP98 = 'SP98',
  SP95 = 'SP95',
  E10 = 'E10',
  E85 = 'E85',
  GPLc = 'GPLc',
  Gazole = 'Gazole',
}
