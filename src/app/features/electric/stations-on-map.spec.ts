/*
 * Tests how the stations are drawn, with a fake map in place of the renderer and a subject in
 * place of the states from the back end. The function open builds the providers, the map and the
 * service for one test; the tests then draw, send states or zoom, and look at the layer, pictures
 * and filter that the fake map holds.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, Subject } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { StorageService } from '@core/storage/storage.service';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import type { ChargingPoolStatusBitmap } from '@domain/charging/charging-location';
import { ProfileService } from '@domain/customer/profile.service';
import { environment } from '@env/environment';
import { FakeMapRenderer, FakeRendererMap } from '@map/renderer/fake-map-renderer';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import type { RendererMap } from '@map/renderer/renderer-map';

import { StationsOnMap } from './stations-on-map';

const PICTURES = '/assets/images/chargingpools/ic-charging-pool';

/**
 * The storage answers every key with the given object, which is how a test presets the saved
 * filters.
 */
function open(stored: object = {}) {
  const states = new Subject<ChargingPoolStatusBitmap>();
  const error = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      StationsOnMap,
      { provide: ChargingBffService, useValue: { getPoolStatusBitmap: () => states } },
      { provide: LoggerService, useValue: { error } },
      { provide: MapRendererService, useClass: FakeMapRenderer },
      { provide: ProfileService, useValue: { getProfile: () => NEVER } },
      { provide: StorageService, useValue: { get: async () => stored } },
    ],
  });
  const map = new FakeRendererMap({ container: '', zoom: 8.9 });
  // Read anew at each call, because the filter is replaced over time. As text it can be searched
  // for a value at any depth of the expression.
  const filter = () => JSON.stringify((map.layers[0] as { filter?: unknown }).filter);
  return { states, error, filter, map: map as FakeRendererMap & RendererMap, stations: TestBed.inject(StationsOnMap) };
}

it('shows the stations though a symbol is missing, and uses the layer that another page has drawn', async () => {
  const { error, map, stations } = open();
  map.brokenImages.add(`${PICTURES}-busy-fast.png`);
  await stations.draw(map);
  await stations.draw(map);
  // Two draws leave one layer. 3 states × 4 speeds + 1 for out of order make 13 names, doubled by
  // the pass variant to 26; without the broken picture 25 remain.
  expect([map.layers.length, map.images.size]).toEqual([1, 25]);
  expect(error.mock.calls[0]).toContain(`Could not load ${PICTURES}-busy-fast.png`);
});

it('hides what is out of order as soon as that is known, and shows slower stations from nearer', async () => {
  const { filter, map, states, stations } = open({ hideOutOfService: true });
  await stations.draw(map);
  // Not awaited yet: a plain Subject does not replay, so the refresh has to be listening before
  // the states are sent.
  const refreshed = stations.refreshStates();
  expect(filter()).not.toContain('1234');
  states.next({ 1234: 1 });
  await refreshed;
  // The filter is set on the map by an effect, which runs with this tick.
  TestBed.tick();
  expect(filter()).toContain('1234');

  // The start zoom of 8.9 is rounded down to level 8, where this speed is still left out; level 9
  // brings it in.
  expect(filter()).not.toContain('"Accelerated"');
  map.zoom = 9;
  map.emit('zoomend');
  TestBed.tick();
  expect(filter()).toContain('"Accelerated"');
});
