/*
 * Tests the map component through a small host page, with a fake renderer and a simulated phone
 * whose network can be switched. The page writes down each output in the order it comes, and its
 * button shows the error state and asks for a reload. The tests follow the map's life from
 * creation over readiness to removal, and then the ways in which it fails and recovers: a missing
 * network, a page left too early and a renderer that does not load.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { NetworkService } from '@core/network/network.service';
import { environment } from '@env/environment';
import { FakeMapRenderer } from '@map/renderer/fake-map-renderer';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import { phone } from '@plugins/phone/phone';

import { MapStatus } from '@map/drawing/map-status';
import { MapboxMapComponent } from './mapbox-map.component';

@Component({
  imports: [MapboxMapComponent],
  template: `
    @if (open()) {
      <app-mapbox-map
        disableLoader
        #map
        [initMap]="initMap()"
        [mapOptions]="{ zoom: 9 }"
        [mapStatus]="status()"
        (mapReady)="told.push('ready')"
        (mapStatusChanged)="told.push($event)"
        (reloadMapDataEvent)="told.push('reload')"
      />
      <button type="button" (click)="map.reloadMapData()">{{ map.errorHasOccurred() }}</button>
    }
  `,
})
class PageComponent {
  readonly open = signal(true);
  readonly initMap = signal(true);
  readonly status = signal(MapStatus.OK);
  readonly told: string[] = [];
}

describe('MapboxMapComponent', () => {
  // Answers that there is no network; the tests look only at whether it was called.
  const checkNetworkStatus = vi.fn(async () => false);
  let renderer: FakeMapRenderer;

  beforeEach(() => {
    vi.spyOn(console, 'log').mockReturnValue();
    checkNetworkStatus.mockClear();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        { provide: MapRendererService, useClass: FakeMapRenderer },
        { provide: NetworkService, useValue: { checkNetworkStatus } },
      ],
    });
    renderer = TestBed.inject(MapRendererService) as unknown as FakeMapRenderer;
  });

  // Both the phone's network and the fake clock would otherwise carry over into the next test.
  afterEach(() => {
    phone.goOnline();
    vi.useRealTimers();
  });

  async function open() {
    const fixture = TestBed.createComponent(PageComponent);
    await fixture.whenStable();
    const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
    return { fixture, page: fixture.componentInstance, button };
  }

  it('makes one map, when it is told to, and removes it in the end', async () => {
    const { fixture, page } = await open();
    await vi.waitFor(() => expect(renderer.maps).toHaveLength(1));
    // Switching initMap off and on again must not lead to a second map.
    page.initMap.set(false);
    await fixture.whenStable();
    page.initMap.set(true);
    await fixture.whenStable();
    const [map, ...others] = renderer.maps;
    expect(others).toEqual([]);
    // The zoom comes from the page, while the centre and the attribution setting are the
    // component's own, merged with it.
    expect(map.options).toMatchObject({
      zoom: 9,
      center: [2.735595703125, 46.95776134668866],
      attributionControl: false,
    });
    // A map that exists is not yet ready; the page hears of it after the load event.
    expect(page.told).toEqual([]);
    map.emit('load');
    await vi.waitFor(() => expect(page.told).toEqual(['ready']));
    expect([map.resized, map.touchZoomRotate.rotates]).toEqual([1, false]);
    page.open.set(false);
    await fixture.whenStable();
    expect(map.removed).toBe(true);
  });

  it.each([
    ['is ready without a tile that never answers', true, ['ready']],
    ['tells nothing to a page that was left before', false, []],
  ])('%s', async (_, stays, told) => {
    vi.useFakeTimers({ shouldAdvanceTime: true });
    const { fixture, page } = await open();
    const map = await vi.waitFor(() => renderer.maps[0] ?? Promise.reject(new Error('no map')));
    // The style has arrived but load does not follow, as when a tile hangs. Ten seconds later the
    // map must count as ready all the same, unless the page was closed in between.
    map.emit('style.load');
    page.open.set(stays);
    await fixture.whenStable();
    expect(page.told).toEqual([]);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(page.told).toEqual(told);
  });

  it('waits for the network, and shows until then that it is missing', async () => {
    // The phone goes offline before the page opens, so the component has to wait before it makes
    // any map.
    phone.goOffline();
    const { page, button } = await open();
    await vi.waitFor(() => expect(button.textContent).toBe('true'));
    expect(renderer.maps).toEqual([]);
    button.click();
    // A reload asked for while the network is missing both reaches the page and triggers a network
    // check.
    expect(page.told).toEqual([MapStatus.NetworkDisabled, 'reload']);
    expect(checkNetworkStatus).toHaveBeenCalledOnce();
    // The network flickers, yet the waiting component makes one map and tells the page nothing
    // further: load was not emitted, so ready is absent too.
    phone.goOnline();
    phone.goOffline();
    phone.goOnline();
    await vi.waitFor(() => expect(renderer.maps).toHaveLength(1));
    expect(page.told).toHaveLength(2);
  });

  it('makes no map for a page that was left while it waited', async () => {
    phone.goOffline();
    const { fixture, page } = await open();
    await vi.waitFor(() => expect(page.told).toEqual([MapStatus.NetworkDisabled]));
    page.open.set(false);
    await fixture.whenStable();
    phone.goOnline();
    // A timer runs after pending promise callbacks, so a map wrongly made on the network's return
    // would have shown up by then.
    await new Promise((resolve) => setTimeout(resolve));
    expect(renderer.maps).toEqual([]);
  });

  it('shows that the network went away until it is back or the page has another state', async () => {
    const { fixture, page, button } = await open();
    await vi.waitFor(() => expect(renderer.maps).toHaveLength(1));
    // Here the map already exists, so losing the network covers it with the error instead of
    // delaying its creation.
    const goesOffline = async () => {
      phone.goOffline();
      await fixture.whenStable();
      expect(button.textContent).toBe('true');
    };
    await goesOffline();
    phone.goOnline();
    await fixture.whenStable();
    expect(button.textContent).toBe('false');
    await goesOffline();
    // A new status from the page replaces the network error although the phone is still offline.
    page.status.set(MapStatus.LoadingData);
    await fixture.whenStable();
    expect(button.textContent).toBe('false');
    // Since the network error is no longer the state shown, a reload does not check the network.
    button.click();
    expect(checkNetworkStatus).not.toHaveBeenCalled();
  });

  it('fails visibly when the renderer cannot be loaded, and tries again with the page', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    // Only the first load fails; the second call reaches the fake's own method, so the reload can
    // succeed.
    vi.spyOn(renderer, 'load').mockRejectedValueOnce(new Error('no renderer'));
    const { button, page } = await open();
    await vi.waitFor(() => expect(button.textContent).toBe('true'));
    expect([renderer.maps, page.told]).toEqual([[], [MapStatus.ApiError]]);
    button.click();
    // The click alone makes up for the failed start: one map is made and the error disappears.
    await vi.waitFor(() => expect([renderer.maps.length, button.textContent]).toEqual([1, 'false']));
  });
});
