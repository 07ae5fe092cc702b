import type { Position } from '../geography/geometry.ts';
import { findRoutes, type Route } from '../geography/routes.ts';
import { colourOf, type TrafficColour } from '../traffic-events.ts';

const delays: Readonly<Record<TrafficColour, number>> = { Green: 1, Orange: 1.1, Red: 1.35, Black: 1.35 };

/** Routes with their durations in the traffic of today. A travel, its road map and its guidance all show these. */
export const routesInTraffic = (points: readonly Position[], alternatives?: number): Route[] =>
  findRoutes(points, { alternatives, delay: (section, forward) => delays[colourOf(section, forward)] });

export const minutesOf = ({ duration }: Route): number => Math.round(duration / 60);
