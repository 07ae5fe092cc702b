import type { Position } from 'geojson';

/** A driving route as the back end computes it for a saved travel. Distances are in metres, durations in seconds. */
export interface RouteViewModel {
  /** An encoded polyline, like that of each step. */
  geometry: string;
  routeIndex?: string;
  distance?: number;
  duration?: number;
  weight?: number;
  weightName?: string;
  legs?: LegViewModel[];
  routeOptions?: RouteOptionsViewModel;
  voiceLocale?: string;
}

export interface LegViewModel {
  distance: number;
  duration: number;
  summary: string;
  steps?: (StepViewModel | null)[];
  annotation?: { distance: number[] };
}

export interface StepViewModel {
  distance: number;
  duration: number;
  geometry: string;
  name: string;
  weight: number;
  maneuver: { type: string; modifier?: string; instruction: string; location: Position };
  voiceInstructions?: object[];
  bannerInstructions?: BannerInstructionViewModel[];
  drivingSide?: string;
  intersections?: object[];
}

export interface BannerInstructionViewModel {
  distanceAlongGeometry: number;
  primary: PrimaryInstructionViewModel;
}

export interface PrimaryInstructionViewModel {
  text: string;
  type: string;
  modifier?: string;
  components?: { text: string; type: string }[];
}

export interface RouteOptionsViewModel {
  voiceInstructions?: boolean;
  bannerInstructions?: boolean;
  voiceUnits?: string;
  accessToken?: string;
  [option: string]: unknown;
}
