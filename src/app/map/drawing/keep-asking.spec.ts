/*
 * Runs `keepAsking` against a fake map and a fake clock, and counts how often the tileset is asked
 * for anew.
 */
import { FakeRendererMap } from '@map/renderer/fake-map-renderer';
import type { RendererMap } from '@map/renderer/renderer-map';

import { keepAsking } from './keep-asking';

describe('keepAsking', () => {
  afterEach(() => vi.useRealTimers());

  it('asks again for a tileset that failed or does not come for a minute, never for one that is there', async () => {
    vi.useFakeTimers();
    const map = new FakeRendererMap({ container: '' });
    keepAsking(map as unknown as RendererMap, '');
    // Ends the wait for the style, so that only the tileset's timer is left.
    map.emit('style.load');
    const event = { sourceId: 'roads' };
    // Asking starts a new load, which sets the next minute's timer.
    const setUrl = vi.fn(() => map.emit('sourcedataloading', event));
    const tileset = { type: 'vector', url: 'mapbox://roads', tiles: undefined as string[] | undefined, setUrl };
    vi.spyOn(map, 'getSource').mockReturnValue(tileset as never);
    const requestsAfter = async (seconds: number) => {
      await vi.advanceTimersByTimeAsync(seconds * 1000);
      return setUrl.mock.calls.length;
    };

    map.emit('sourcedataloading', event);
    // The clock stands at 58, 62 and 122 seconds; the requests fall at 60 and 120.
    expect([await requestsAfter(58), await requestsAfter(4), await requestsAfter(60)]).toEqual([0, 1, 2]);
    // An error shortens the wait to 3 seconds: the third request comes at 125, and the next would
    // be due at 185.
    map.emit('error', event);
    expect([await requestsAfter(4), await requestsAfter(50)]).toEqual([3, 3]);
    // The timer still fires at 185, but finds tiles and does not ask.
    tileset.tiles = ['{z}/{x}/{y}'];
    expect(await requestsAfter(120)).toBe(3);
  });
});
