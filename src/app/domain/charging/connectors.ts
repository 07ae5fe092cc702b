import { firstOfEach } from '@core/utils/lists';
import type { ChargingConnector, ChargingEvse, ChargingLocation } from './charging-location';
import type { ConnectorType } from './connector-type';
import { EvseStatus } from './evse-status';

/** How many charging points have a connector of this type. */
export interface ConnectorAvailabilityInfo {
  connectorType: ConnectorType;
  availableConnectors: number;
  totalConnectors: number;
  imageUrl: string;
  /** In kW. */
  power: string;
}

/** The address of a connector's picture for an `ion-icon`, which draws it in the colour of the text around it. */
export const getConnImgSrc = (type?: ConnectorType): string =>
  type ? `assets/images/charging/connectors/current/${type.toLowerCase()}.svg` : '';

/** The types of the connectors, in the order in which they first appear. */
export function getDistinctConnectorTypes(connectors: readonly ChargingConnector[] = []): ConnectorType[] {
  return [...new Set(connectors.flatMap(({ connectorType }) => connectorType ?? []))];
}

/** One connector of each type, power, speed and current. */
export const getDistinctConnectors = (location?: ChargingLocation): ChargingConnector[] =>
  getFirstOfEach(location, ({ connectorType, power, chargeType, powerType }) =>
    [connectorType, power, chargeType, powerType].join(),
  );

export function getFirstOfEach(
  location: ChargingLocation | undefined,
  kindOf: (connector: ChargingConnector) => string,
): ChargingConnector[] {
  return firstOfEach(connectorsOf(location), kindOf);
}

export function getDistinctConnectorsInfos(location?: ChargingLocation): ConnectorAvailabilityInfo[] {
  const connectors = connectorsOf(location);
  return getDistinctConnectorTypes(connectors).map((connectorType) => {
    const isOfType = (connector: ChargingConnector): boolean => connector.connectorType === connectorType;
    const points = evsesOf(location).filter((evse) => evse.connectors.some(isOfType));
    return {
      connectorType,
      availableConnectors: points.filter(({ evseStatus }) => evseStatus?.status === EvseStatus.Available).length,
      totalConnectors: points.length,
      imageUrl: getConnImgSrc(connectorType),
      power: connectors.find(isOfType)?.power ?? '',
    };
  });
}

const evsesOf = (location?: ChargingLocation): readonly ChargingEvse[] => location?.evses ?? [];

/** The connectors of all charging points. */
export const connectorsOf = (location?: ChargingLocation): ChargingConnector[] =>
  evsesOf(location).flatMap(({ connectors }) => connectors);
