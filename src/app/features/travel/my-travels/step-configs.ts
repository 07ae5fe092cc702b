/*
 * Turns a waypoint into the two lines and the drawing style of one step. `stepOf` takes the
 * arguments of an array `map` callback and picks the style by position; a single point counts as
 * the origin.
 */
import type { TravelWayPointViewModel } from '@domain/travel/travel';
import { type StepConfig, waypointsStepConfig } from '@kit/step/step-config';

export const stepConfigOrigin: StepConfig = {
  ...waypointsStepConfig,
  iconName: 'app-origin-shadowless',
  iconWidth: 20,
  iconMarginTop: 0,
  marginTop: 0,
};

export const stepConfigDestination: StepConfig = {
  ...waypointsStepConfig,
  iconName: 'app-destination',
  verticalLineStep: false,
  stepContentPaddingBottom: '0',
};

/** A point among all points of its travel, in two lines. */
export function stepOf(
  { streetNumber, streetName, city, country }: TravelWayPointViewModel,
  i: number,
  all: unknown[],
) {
  // Missing pieces vanish together with their separator: 'Vienne' without a country gives
  // 'Vienne', not 'Vienne, '.
  const place = [city, country].filter(Boolean).join(', ');
  return {
    street: streetName ? [streetNumber, streetName].filter(Boolean).join(' ') : place,
    place,
    config: i === 0 ? stepConfigOrigin : i === all.length - 1 ? stepConfigDestination : waypointsStepConfig,
  };
}
