import type { LocationAuthorization, LocationMode } from '@plugins/diagnostics/diagnostics';

export interface GeolocationStatus {
  /** Whether a position can be had now. */
  locationAvailable: boolean;
  locationEnabled: boolean;
  locationAuthorizedStatus: LocationAuthorization;
  /** Android only. */
  locationMode?: LocationMode;
}
