/*
 * Creates one map inside its own container element and tells the page how that went. When
 * `initMap` turns true the network is checked: with a connection `createMap` runs at once, without
 * one the network listener runs it later. `status` starts from what the page gives and is
 * overwritten by network and creation failures; the loader's waiting and error displays derive
 * from it. The flags `mapCreated` and `waitsForNetwork` keep these paths from making two maps at
 * the same time.
 */
import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';

import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { keepAsking } from '@map/drawing/keep-asking';
import { whenDrawn } from '@map/drawing/when-drawn';
import type { MkMap } from '@map/library/mk-map';
import { PelmLoaderComponent } from '@map/loader/pelm-loader.component';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import type { RendererMapOptions } from '@map/renderer/renderer-map';
import { Network } from '@plugins/network/network';

import { MapStatus } from '@map/drawing/map-status';
import { MapboxMapService } from './mapbox-map.service';

/** A map of the map library, covered while the page's data loads. The page gives it its size. */
@Component({
  selector: 'app-mapbox-map',
  imports: [PelmLoaderComponent],
  template: `
    <div #container class="container"></div>
    @if (!disableLoader()) {
      <app-pelm-loader
        hideYLogoAnimation
        [loading]="isLoading()"
        [errorHasOccurred]="errorHasOccurred()"
        [small]="smallMap()"
        (refresh)="reloadMapData()"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      width: 100%;
      height: 100%;
      isolation: isolate; /* the loader stays below what the page lays over the map */
    }
    .container {
      width: 100%;
      height: 100%;
    }
  `,
})
export class MapboxMapComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxMapService = inject(MapboxMapService);
  private readonly networkService = inject(NetworkService);
  private readonly renderer = inject(MapRendererService);

  /** The map is made when this becomes true. */
  readonly initMap = input(false);
  readonly mapOptions = input<Partial<RendererMapOptions>>();
  readonly mapStatus = input(MapStatus.LoadingData);
  readonly disableLoader = input(false, { transform: booleanAttribute });
  /** For a map in a card. */
  readonly smallMap = input(false, { transform: booleanAttribute });

  readonly mapReady = output<MkMap>();
  readonly mapStatusChanged = output<MapStatus>();
  readonly reloadMapDataEvent = output();

  /** The status that the page gives, unless the network is away. */
  private readonly status = linkedSignal(this.mapStatus);
  /**
   * Turns true once the first drawing is complete. With a status of OK and this still false, the
   * loader keeps covering the map.
   */
  private readonly isDrawn = signal(false);
  protected readonly isLoading = computed(
    () => this.status() === MapStatus.LoadingData || (this.status() === MapStatus.OK && !this.isDrawn()),
  );
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private mkMap?: MkMap;
  /**
   * Also true while a creation is under way, not just once the map exists. A failure sets it back
   * to false, which lets `reloadMapData` try again.
   */
  private mapCreated = false;
  private waitsForNetwork = false;

  constructor() {
    const networkHandler = Network.addListener('networkStatusChange', ({ connected }) => {
      // Setting a linked signal lasts until its source changes: the next new value of `mapStatus`
      // replaces what is set here.
      this.status.set(connected ? this.mapStatus() : MapStatus.NetworkDisabled);
      if (connected && this.waitsForNetwork) {
        void this.createMap();
      }
    });
    this.destroyRef.onDestroy(() => {
      // The listener's handle arrives through a promise, so it is removed even when the component
      // is destroyed before registration has finished.
      void networkHandler.then((handler) => handler.remove());
      this.mapboxMapService.removeMap(this.mkMap);
    });
    effect(() => {
      if (this.initMap()) {
        // Keeps `initMap` the sole dependency of the effect, so signals read during the call do
        // not run it again.
        untracked(() => void this.checkNetworkAndCreateMap());
      }
    });
  }

  /**
   * The page is asked for its data in each case. The map itself is made again only if an earlier
   * attempt failed, not while one is running or waits for the network.
   */
  reloadMapData(): void {
    this.reloadMapDataEvent.emit();
    if (this.status() === MapStatus.NetworkDisabled) {
      this.networkService.checkNetworkStatus().catch((error: unknown) => this.loggerService.warn(error));
    }
    if (this.initMap() && !this.mapCreated && !this.waitsForNetwork) {
      this.status.set(this.mapStatus());
      void this.createMap();
    }
  }

  errorHasOccurred(): boolean {
    return this.status() !== MapStatus.LoadingData && this.status() !== MapStatus.OK;
  }

  private async checkNetworkAndCreateMap(): Promise<void> {
    const { connected } = await Network.getStatus();
    if (connected) {
      await this.createMap();
    } else if (!this.destroyRef.destroyed && !this.mapCreated && !this.waitsForNetwork) {
      // The status was awaited, so the conditions above are needed: meanwhile the component may
      // have gone or another path may have begun the map.
      this.waitsForNetwork = true;
      this.status.set(MapStatus.NetworkDisabled);
      this.mapStatusChanged.emit(MapStatus.NetworkDisabled);
    }
  }

  private async createMap(): Promise<void> {
    if (this.mapCreated) {
      return;
    }
    // Set before the first await. A second caller arriving while the renderer loads returns at the
    // check above.
    this.mapCreated = true;
    this.waitsForNetwork = false;
    try {
      await this.renderer.load();
      // The destroy callback has already run by then, with no map to remove. A map made now would
      // stay behind.
      if (this.destroyRef.destroyed) {
        return;
      }
      // The page's options come first, so they cannot replace the container or the two switches
      // below them.
      const map = this.mapboxMapService.createMap({
        ...this.mapOptions(),
        attributionControl: false,
        pitchWithRotate: false,
        container: this.container().nativeElement,
      });
      // Kept before `ready` is awaited, so that destroying the component during that wait still
      // removes the map.
      this.mkMap = map;
      map.mapInstance.touchZoomRotate.disableRotation();
      // The renderer writes errors to the console when nobody listens: their addresses hold the access token.
      map.mapInstance.on('error', () => {});
      // Not awaited: `mapReady` does not wait for the drawing, whereas the loader does.
      void whenDrawn(map.mapInstance).then(() => this.isDrawn.set(true));
      keepAsking(map.mapInstance, map.initialOptions.style as string);
      await map.ready();
      map.mapResize();
      this.mapReady.emit(map);
    } catch (error) {
      this.mapCreated = false;
      this.loggerService.error(error, 'The map could not be created');
      if (!this.destroyRef.destroyed) {
        this.status.set(MapStatus.ApiError);
        this.mapStatusChanged.emit(MapStatus.ApiError);
      }
    }
  }
}
