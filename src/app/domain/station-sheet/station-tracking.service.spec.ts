/*
 * Checks the analytics call made for a charging location by running the real service over a mocked
 * tracker. A small helper builds the scene, fires one event and hands back what the tracker
 * received, so each case compares plain values. The cases cover the kind of provider, the default
 * place type and the silence kept for a place without a name.
 */
import { TestBed } from '@angular/core/testing';

import { TrackingService } from '@core/tracking/tracking.service';
import { type ChargingLocation, type ChargingMsp, fillChargingLocation } from '@domain/charging/charging-location';
import { BorneLocationType } from '@map/identifiers/borne-location-type';

import { StationTrackingService } from './station-tracking.service';

const card = (isPelmMsp: boolean): ChargingMsp => ({ code: '', label: '', isPelmMsp });
const sendCTAEvent = vi.fn();

/**
 * Gives the first recorded call with its Map of parameters turned into a plain object, or
 * undefined when the tracker was never called.
 */
function track(location: Partial<ChargingLocation>, borneLocationType?: BorneLocationType): unknown {
  sendCTAEvent.mockClear();
  TestBed.configureTestingModule({ providers: [{ provide: TrackingService, useValue: { sendCTAEvent } }] });
  const scene = { chargingLocation: fillChargingLocation(location), screenPath: '/electric/', borneLocationType };
  TestBed.inject(StationTrackingService).sendCTAEvent('pool-details', scene, '-avis');
  return sendCTAEvent.mock.calls.map(([screen, action, params]) => [screen, action, Object.fromEntries(params)])[0];
}

// The doubled and trailing spaces in the name must collapse in the slug: "Gare  Sud " becomes
// "gare-sud". One pass among several providers is enough for "pelm".
it.each<[string, Partial<ChargingLocation>, BorneLocationType | undefined, object]>([
  ['no provider', { msps: [] }, undefined, { borne_location_type: 'normal' }],
  ['others', { msps: [card(false)] }, BorneLocationType.Area, { borne_type: 'autre', borne_location_type: 'area' }],
  ['the pass', { msps: [card(false), card(true)] }, undefined, { borne_type: 'pelm', borne_location_type: 'normal' }],
])('names the place and its kind where it accepts %s', (_, location, type, params) =>
  expect(track({ name: 'Gare  Sud ', ...location }, type)).toEqual([
    '/electric/',
    'pool-details-gare-sud-avis',
    params,
  ]),
);

it('tells nothing of a place without a name', () => expect(track({ msps: [card(true)] })).toBeUndefined());
