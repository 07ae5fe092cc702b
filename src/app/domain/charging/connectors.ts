import type { ChargingConnector, ChargingLocation } from './charging-location';

/** The connectors of all charging points. */
export const connectorsOf = (location?: ChargingLocation): ChargingConnector[] =>
  (location?.evses ?? []).flatMap(({ connectors }) => connectors);
