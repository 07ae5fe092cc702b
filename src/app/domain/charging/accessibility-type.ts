/**
 * Tells free from restricted access, with `Unknown` as third value.
 */
export enum AccessibilityType {
  Unknown = 'Unknown',
  FreeAccess = 'FreeAccess',
  RestrictedAccess = 'RestrictedAccess',
}
