/*
 * Builds the option objects that accompany a guided route. completeRouteOptions layers fixed
 * defaults, then the options that came with the route or else the guidance's settings, then values
 * that win in any case, and lets forPlatform reshape some fields for Android or iOS. extraOptions
 * builds a separate flat record from the same kinds of input. No state is kept between calls, but
 * each completion draws a new random uuid.
 */
import type { Position } from 'geojson';

import { isSet } from '@map/library/is-set';

import type { NavigationOptions, RouteOptions } from './navigation-options';

const ANDROID_ANNOTATIONS = 'speed,congestion,maxspeed,distance,duration,closure';

/** What a guidance lays down for all its routes. */
export interface GuidanceSettings {
  geometries: string;
  profile: string;
  banner_instructions: boolean;
  voice_instructions: boolean;
  language: string;
  voiceUnits: string;
  /** The travel's points, in their order. */
  coordinates: Position[];
}

/** The options of a route as the phone's guidance wants them, from those that came with it. */
export function completeRouteOptions(
  given: RouteOptions | null | undefined,
  settings: GuidanceSettings,
  provider: { baseUrl: string; access_token?: string },
  platform: string,
): RouteOptions {
  const { voiceUnits, ...own } = settings;
  // Entries that fail isSet are dropped so that they cannot overwrite the defaults below. When
  // options were given, the settings contribute just their coordinates, through forPlatform;
  // otherwise the settings themselves become the options, with voiceUnits renamed to voice_units.
  const known = given
    ? Object.fromEntries(Object.entries(given).filter(([, value]) => isSet(value)))
    : { ...own, voice_units: voiceUnits };
  // Order decides precedence: known can override what stands before it but not what follows, and a
  // flag that known lacks ends up false.
  const options: RouteOptions = {
    user: 'mapbox',
    baseUrl: provider.baseUrl,
    steps: true,
    exclude: [],
    include: [],
    enable_refresh: false,
    avoid_maneuver_radius: 0,
    overview: 'false',
    annotations: [],
    ...known,
    uuid: crypto.randomUUID(),
    access_token: provider.access_token,
    continue_straight: !!known['continue_straight'],
    alternatives: !!known['alternatives'],
    roundabout_exits: !!known['roundabout_exits'],
  };
  return { ...options, ...forPlatform(platform, options, settings.coordinates) };
}

function forPlatform(platform: string, options: RouteOptions, coordinates: readonly Position[]): RouteOptions {
  switch (platform) {
    case 'android':
      // Lists turn into joined strings here: the points [4, 45] and [5, 46] give waypoints "0;1"
      // and coordinates "4,45;5,46". An altitude is dropped.
      return {
        exclude: listed(options['exclude']),
        include: listed(options['include']),
        annotations: options['annotations'] ? listed(options['annotations']) : ANDROID_ANNOTATIONS,
        waypoints: coordinates.map((_, i) => i).join(';'),
        coordinates: coordinates.map(([lng, lat]) => `${lng},${lat}`).join(';'),
      };
    case 'ios':
      return { waypoints: asWaypoints(coordinates) };
    default:
      return {};
  }
}

/**
 * Anything but an array or a string, undefined for example, gives an empty string.
 */
const listed = (value: unknown): string =>
  Array.isArray(value) ? value.join(',') : typeof value === 'string' ? value : '';

export const asWaypoints = (coordinates: readonly Position[]): object[] =>
  coordinates.map(([lng, lat]) => ({ location: [lng, lat] }));

/** The same options again, under the names that the iOS guidance has for them. */
export function extraOptions(
  { voice_instructions, banner_instructions }: NavigationOptions,
  { profile, steps, geometries }: RouteOptions,
  { coordinates, language, voiceUnits }: GuidanceSettings,
): Record<string, unknown> {
  return {
    waypoints: asWaypoints(coordinates),
    profileIdentifier: profile,
    includesSteps: !!steps,
    shapeFormat: geometries,
    routeShapeResolution: 'false',
    attributeOptions: [],
    includesSpokenInstructions: !!voice_instructions,
    distanceMeasurementSystem: 'metric',
    includesVisualInstructions: !!banner_instructions,
    locale: language,
    voiceLocale: language,
    voiceUnits,
    profile,
    steps,
    geometries,
    overview: 'false',
    annotations: [],
    language,
    voice_instructions: !!voice_instructions,
    voice_units: 'metric',
    banner_instructions: !!banner_instructions,
  };
}
