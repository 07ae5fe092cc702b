/*
 * Asks the sandbox for a travel from Lille to Perpignan and replaces the webcams of each route
 * with 100 placemarks spread along its line. The changed travel is then set as the sandbox's
 * answer for that travel's id, and the returned address carries the same id.
 */
import type { Travel } from '@domain/travel/travel';
import polyline from '@mapbox/polyline';

import type { Sandbox } from '../e2e/sandbox.ts';

/** The number of placemarks along each of the travel's three routes. */
const PLACEMARKS = 100;

/** Saves a travel of 900 km with many webcams, and returns the address of its map. */
export async function saveLongTravel(sandbox: Sandbox): Promise<string> {
  const travelPoints = [
    { name: 'Lille', latitude: 50.63, longitude: 3.06 },
    { name: 'Perpignan', latitude: 42.69, longitude: 2.89 },
  ];
  const options = ['TrafficColor', 'TrafficEvents', 'Webcams'].map((option) => `travelOptions=${option}`).join('&');
  const body = { deviceId: 'measured', travelPoints };
  const travel = await sandbox.send<Travel>(5, 'POST', `/travel/light?${options}`, body);
  for (const route of travel.alternateRoutes) {
    const line = polyline.decode(route.routing.geometry, route.polylineVersion);
    // Each route must come with at least one webcam, as its first one is the pattern for all
    // placemarks.
    const { viewModel, featureCollection } = route.webcams!;
    const features = Array.from({ length: PLACEMARKS }, (_, i) => {
      // The decoded line has latitude first, GeoJSON wants longitude first. With 250 points,
      // placemark 99 takes point 247; a line of fewer than 100 points repeats some.
      const coordinates = line[Math.floor((i * line.length) / PLACEMARKS)].toReversed();
      const properties = { ...featureCollection.features[0].properties, Id: `webcam-${i}` };
      return { type: 'Feature' as const, geometry: { type: 'Point' as const, coordinates }, properties };
    });
    route.webcams = {
      viewModel: features.map(() => viewModel[0]),
      featureCollection: { ...featureCollection, features },
    };
  }
  await sandbox.answer({ path: `/travel/${travel.id}/alternates-light`, body: travel });
  return `/travel/${travel.id}/traffic/map`;
}
