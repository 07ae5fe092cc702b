/*
 * Tests how charging locations are described and how the zone of an offer is remembered. The first
 * two tests pass plain data to the service and compare what it derives; the last plays the server
 * through Angular's HTTP testing controller.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { environment } from '@env/environment';

import { type ChargingConnector, type ChargingEvse, fillChargingLocation } from './charging-location';
import { ChargingLocationService } from './charging-location.service';
import { ConnectorType } from './connector-type';
import { EvseStatus } from './evse-status';

const { CHAdeMO, Type2 } = ConnectorType;
const plug = (connectorType: ConnectorType, power: string): ChargingConnector => ({ connectorType, power });
const point = (status: EvseStatus, ...connectors: ChargingConnector[]): ChargingEvse => ({
  evseStatus: { status },
  connectors,
});

let service: ChargingLocationService;
// A new service for each test, so no zone remembered in one test can answer in another.
beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [environment.providers, provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
  });
  service = TestBed.inject(ChargingLocationService);
});

// Type2 is at two points, one of them available, which gives 1 of 2 although there are three such
// connectors. The power is that of the first connector of the type, and a point without connectors
// counts for no type. The distinct connectors lose only the second Type2 of 22 kW.
it('counts charging points by type of connector, not connectors', () => {
  const evses = [
    point(EvseStatus.Available, plug(Type2, '22'), plug(Type2, '11')),
    point(EvseStatus.Busy, plug(CHAdeMO, '50'), plug(Type2, '22')),
    { connectors: [] },
  ];
  const station = fillChargingLocation({ evses });
  const infos = service
    .getDistinctConnectorsInfos(station)
    .map((info) => [info.connectorType, info.availableConnectors, info.totalConnectors, info.power]);
  expect(infos).toEqual([
    [Type2, 1, 2, '22'],
    [CHAdeMO, 0, 1, '50'],
  ]);
  expect(service.getDistinctConnectors(station).map(({ power }) => power)).toEqual(['22', '11', '50']);
});

// A number is spaced only if its groups, joined again, give the whole number: `112` yields just
// `11`, and the spaces in `0 800 00 00 00` are in no group, so both stay as they are.
it.each([
  ['0199004410', '01 99 00 44 10'],
  ['+33199004410', '+331 99 00 44 10'],
  ['0 800 00 00 00', '0 800 00 00 00'],
  ['112', '112'],
  [undefined, ''],
])('writes the phone number %s as "%s"', (phoneNumber, text) =>
  expect(service.getFormatedPoolNumber({ phoneNumber })).toBe(text),
);

it('reads the zone of an offer once, and again after a failure', async () => {
  const http = TestBed.inject(HttpTestingController);
  const offer = { codeOffer: 'SMOYS', urlOffer: 'https://smoys.example/zone' };
  // The request goes out before the method first waits, so `expectOne` finds it at once.
  const failed = service.getChargingOfferGeoJson(offer);
  http.expectOne(offer.urlOffer).flush('', { status: 500, statusText: 'Down' });
  await expect(failed).rejects.toBeDefined();
  const read = service.getChargingOfferGeoJson(offer);
  http.expectOne(offer.urlOffer).flush({ type: 'Polygon' });
  // The second call must be served from memory: its request would get no answer.
  expect([await read, await service.getChargingOfferGeoJson(offer)]).toEqual(Array(2).fill({ type: 'Polygon' }));
  expect(await service.getChargingOfferGeoJson({ codeOffer: 'PELM' })).toBe('');
});
