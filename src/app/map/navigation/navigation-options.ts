import type { Position } from 'geojson';

import type { NightMode } from './night-mode';

/** Options of the directions service; the guidance completes them. */
export type RouteOptions = Record<string, unknown>;

/** The way to the next of the points that a route leads through. */
export interface NavRouteLeg {
  /** In metres. */
  distance: number;
  steps?: unknown[];
  [detail: string]: unknown;
}

/** A route as the directions service writes it. */
export interface NavRoute {
  routeIndex?: number | string;
  /** In metres. */
  distance: number;
  /** In seconds. */
  duration: number;
  /** An encoded polyline of precision 6. */
  geometry: string;
  weight?: number;
  weight_name?: string;
  legs?: NavRouteLeg[];
  routeOptions?: RouteOptions | null;
  voiceLocale?: string;
}

export interface NavigationOptions {
  /** Guidance does not start without it. */
  route?: NavRoute;
  /** The travel's points, in their order. */
  coordinates: Position[];
  language?: string;
  voiceUnits?: string;
  geometries?: string | null;
  profile?: string | null;
  banner_instructions?: boolean | null;
  voice_instructions?: boolean | null;
  style?: Record<string, unknown> | null;
  nightMode?: NightMode;
  simulate?: boolean;
  showSummaryBottomSheet?: boolean;
}
