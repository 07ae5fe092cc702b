/*
 * Checks how the connectors of a station are counted and told apart, and how a phone number is
 * written for reading.
 */
import { type ChargingConnector, type ChargingEvse, fillChargingLocation } from './charging-location';
import { ConnectorType } from './connector-type';
import { getDistinctConnectors, getDistinctConnectorsInfos } from './connectors';
import { EvseStatus } from './evse-status';
import { getFormatedPoolNumber } from './location-facts';

const { CHAdeMO, Type2 } = ConnectorType;
const plug = (connectorType: ConnectorType, power: string): ChargingConnector => ({ connectorType, power });
const point = (status: EvseStatus, ...connectors: ChargingConnector[]): ChargingEvse => ({
  evseStatus: { status },
  connectors,
});

it('counts charging points by type of connector, not connectors', () => {
  const evses = [
    point(EvseStatus.Available, plug(Type2, '22'), plug(Type2, '11')),
    point(EvseStatus.Busy, plug(CHAdeMO, '50'), plug(Type2, '22')),
    { connectors: [] },
  ];
  // Type2 has three plugs but counts 2, one for each point that has it, and 1 available, as only
  // the first point is free. The last point has no status and no connectors, and adds nothing.
  const station = fillChargingLocation({ evses });
  const infos = getDistinctConnectorsInfos(station).map((info) => [
    info.connectorType,
    info.availableConnectors,
    info.totalConnectors,
    info.power,
  ]);
  expect(infos).toEqual([
    [Type2, 1, 2, '22'],
    [CHAdeMO, 0, 1, '50'],
  ]);
  // The second Type2 plug of 22 is dropped while the one of 11 stays, so type alone does not make
  // two connectors equal here.
  expect(getDistinctConnectors(station).map(({ power }) => power)).toEqual(['22', '11', '50']);
});

it.each([
  ['0199004410', '01 99 00 44 10'],
  ['+33199004410', '+331 99 00 44 10'],
  ['0 800 00 00 00', '0 800 00 00 00'],
  ['112', '112'],
  [undefined, ''],
])('writes the phone number %s as "%s"', (phoneNumber, text) =>
  expect(getFormatedPoolNumber({ phoneNumber })).toBe(text),
);
