/*
 * Turns the charging stations into point features of one tile layer, with their properties written
 * as text.
 */
import type { Feature } from 'geojson';
import { isFree, plugsOf, speedOf, takesPass } from '../world/charging-records.ts';
import type { ChargingStation } from '../world/charging-locations.ts';
import { chargingStations } from '../world/charging-stations.ts';
import type { TileLayer } from './tileset.ts';

/** Every charging station, with what the app's filters and symbols read. */
export const chargingMap: Readonly<Record<string, TileLayer>> = {
  'bornes-mk': { features: () => chargingStations().map(featureOf) },
};

const textOf = (holds: boolean): string => (holds ? 'True' : 'False');

/**
 * Dashes also enclose the list of connectors: types 2 and 12 give "-2-12-". A search for "-2-"
 * then finds the first without matching the end of the second.
 */
const featureOf = (station: ChargingStation): Feature => ({
  type: 'Feature',
  id: Number(station.id),
  geometry: { type: 'Point', coordinates: [...station.positions[0]] },
  properties: {
    ChargeType: speedOf(station.power),
    IsFrpel: textOf(takesPass(station)),
    IsFree: textOf(isFree(station)),
    IsH24j7service: textOf(station.isOpen247),
    ConnectorMaxPower: String(station.power),
    ConnectorTypes: `-${plugsOf(station)
      .map(({ connectorType }) => connectorType)
      .join('-')}-`,
    Brand: station.brand,
  },
});
