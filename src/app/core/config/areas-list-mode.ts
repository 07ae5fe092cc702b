/** How lists of service areas present them. */
export enum AreasListMode {
  Default = 'DEFAULT',
  HealthCrisis = 'HEALTH_CRISIS',
}
