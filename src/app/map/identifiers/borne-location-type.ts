/** Where a charging location lies. */
export enum BorneLocationType {
  /** On a service area. */
  Area = 'area',
  Highwayexit = 'highwayexit',
  Normal = 'normal',
}
