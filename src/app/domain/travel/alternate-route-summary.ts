import type { AlternateRoute } from './travel';

/** The selected route of a travel, and how many there are to choose from. */
export interface AlternateRouteSummary {
  travelAlternateRoutesLength: number;
  index: number;
  route: AlternateRoute;
}
