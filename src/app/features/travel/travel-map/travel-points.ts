/*
 * Turns a travel into GeoJSON points and describes the symbol layer that draws them. Each point
 * carries its own picture and anchor as properties, so one layer serves every kind of mark. The
 * layer looks for its data in a source that has the same id as itself.
 */
import type { FeatureCollection, Point } from 'geojson';
import type { SymbolLayerSpecification } from 'maplibre-gl';

import type { Travel, TravelWayPointViewModel } from '@domain/travel/travel';
import type { TravelService } from '@domain/travel/travel.service';
import { IconAnchor } from '@map/drawing/map-vocabulary';
import { pointAt, pointLayout } from '@map/drawing/point';
import { GeoJsonHelpers } from '@map/drawing/geo-json-helpers';

export const TRAVEL_POINTS = 'travel-points';

/** The marks of origin, destination and the steps between them. */
export function pointsOf(travel: Travel, travelService: TravelService): FeatureCollection<Point> {
  const [origin, destination] = [travelService.getTravelOrigin(travel), travelService.getTravelDestination(travel)];
  // The order of this list is the order of drawing, because the layer sorts its symbols by source
  // and lets them overlap. Where marks meet, a step covers the origin and the destination covers
  // both.
  return GeoJsonHelpers.getFeatureCollection([
    ...(origin ? [mark(origin, 'origin', IconAnchor.Center)] : []),
    ...(travelService.getTravelSteps(travel) ?? []).map((step) => mark(step, 'step', IconAnchor.Bottom)),
    ...(destination ? [mark(destination, 'destination', IconAnchor.Bottom)] : []),
  ]);
}

export const pointsLayer = (isSmall: boolean): SymbolLayerSpecification => ({
  id: TRAVEL_POINTS,
  type: 'symbol',
  source: TRAVEL_POINTS,
  layout: { ...pointLayout(isSmall ? 0.175 : 0.25), 'icon-allow-overlap': true, 'symbol-z-order': 'source' },
});

function mark({ latitude, longitude }: TravelWayPointViewModel, name: string, anchor: IconAnchor) {
  const picture = `assets/images/map/${name}-default.png`;
  return pointAt({ lat: latitude, lng: longitude }, { image: picture, imageUrl: picture, 'icon-anchor': anchor });
}
