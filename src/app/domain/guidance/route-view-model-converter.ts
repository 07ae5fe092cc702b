/*
 * Reshapes a back-end route into the structure guidance reads, going down from the route to its
 * legs, steps and banners. The precision given for the route is handed down as well, because route
 * and step geometries are both encoded anew when it differs from 6. The options then name that
 * same format, so lines and description agree.
 */
import polyline from '@mapbox/polyline';

import { CongestionLevel } from '@map/navigation/congestion-level';
import { ManeuverModifier } from '@map/navigation/maneuver-modifier';
import type { NavRoute, NavRouteLeg, RouteOptions } from '@map/navigation/navigation-options';
import { TransportMode } from '@map/navigation/transport-mode';

import type {
  BannerInstructionViewModel,
  LegViewModel,
  RouteOptionsViewModel,
  RouteViewModel,
  StepViewModel,
} from './route-view-model';

/** The precision of all lines that guidance reads. */
const PRECISION = 6;

/** Turns a route of the back end, whose lines have this precision, into one for guidance. */
export function routeViewModelToMapboxRoute(route?: RouteViewModel, precision = PRECISION): NavRoute | undefined {
  if (!route) {
    return undefined;
  }
  // The zeros stand in for undefined values; a null would pass through.
  const { routeIndex, distance = 0, duration = 0, geometry, weight, weightName, legs, voiceLocale } = route;
  return {
    routeIndex,
    distance,
    duration,
    geometry: inPrecision(geometry, precision),
    weight,
    weight_name: weightName,
    legs: legs?.map((leg) => legOf(leg, precision)),
    routeOptions: route.routeOptions && optionsOf(route.routeOptions),
    voiceLocale,
  };
}

/**
 * A null step is kept as null, so the later steps keep their index.
 */
const legOf = ({ distance, duration, summary, steps, annotation }: LegViewModel, precision: number): NavRouteLeg => ({
  distance,
  duration,
  summary,
  steps: steps?.map((step) => step && stepOf(step, precision)),
  annotation: annotation && { distance: annotation.distance, congestion: [CongestionLevel.Unknown] },
});

/**
 * The bearings come after the spread so that zero replaces the values of the back end.
 */
const stepOf = (step: StepViewModel, precision: number): object => ({
  distance: step.distance,
  duration: step.duration,
  geometry: inPrecision(step.geometry, precision),
  name: step.name,
  weight: step.weight,
  mode: TransportMode.Driving,
  maneuver: { ...step.maneuver, bearing_before: 0, bearing_after: 0 },
  voiceInstructions: step.voiceInstructions,
  bannerInstructions: step.bannerInstructions?.map(bannerOf),
  driving_side: step.drivingSide ?? ManeuverModifier.Right,
  intersections: step.intersections,
});

/**
 * Copies the named fields alone; whatever else a banner or its components carry is dropped.
 */
const bannerOf = ({ distanceAlongGeometry, primary }: BannerInstructionViewModel): object => ({
  distanceAlongGeometry,
  primary: primary && {
    text: primary.text,
    type: primary.type,
    modifier: primary.modifier,
    components: primary.components?.map(({ text, type }) => ({ text, type })),
  },
});

/** Guidance reads some options under a second name. */
const optionsOf = (options: RouteOptionsViewModel): RouteOptions => ({
  ...options,
  voice_instructions: options.voiceInstructions,
  banner_instructions: options.bannerInstructions,
  voice_units: options.voiceUnits,
  access_token: options.accessToken,
  geometries: `polyline${PRECISION}`,
});

/**
 * A latitude of 45.76 is stored as 4576000 in precision 5 and would be read as 4.576 in precision
 * 6, so the line is decoded and encoded again. An empty line is returned unchanged.
 */
const inPrecision = (line: string, precision: number): string =>
  precision === PRECISION || !line ? line : polyline.encode(polyline.decode(line, precision), PRECISION);
