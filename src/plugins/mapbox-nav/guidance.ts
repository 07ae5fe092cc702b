/*
 * Runs a simulated navigation: once the map is ready, a timer moves the drive on each second, and
 * each tick updates map, banner and phone position and sends progress to the app. The route can be
 * replaced on the way, and orders from the simulated phone can lead the driver astray or cancel.
 * Markers and their selection are held here and handed to the map as a whole after each change. A
 * cancelled guidance still needs end to take its map away.
 */
import type { Feature } from 'geojson';

import { loadMaplibre } from '../maplibre/load-maplibre';
import { phone } from '../phone/phone';
import { Drive, type DrivenRoute } from './drive';
import { GuidanceMap, type MapProvider } from './guidance-map';
import { ManoeuvreBanner } from './manoeuvre-banner';
import type { MapboxNavEvents } from './mapbox-nav';
import type { Rect } from './touch-areas';

const SECOND = 1000;
/** How far the driver goes astray, in metres. */
const ASTRAY = 250;

/** Drives the simulated phone along a route, over a map. */
export class Guidance {
  /**
   * False once the guidance was ended or cancelled; it does not become true again.
   */
  running = true;

  private drive: Drive;
  /**
   * While true, ticks go on but the drive does not advance; reroute sets it back.
   */
  private offRoute = false;
  /**
   * Undefined until start has loaded the library and again after end; calls that need the map do
   * nothing then.
   */
  private map?: GuidanceMap;
  private timer?: ReturnType<typeof setInterval>;
  private markers: Feature[] = [];
  private readonly selected = new Set<unknown>();
  private readonly banner: ManoeuvreBanner;
  /**
   * Each entry is the function that stops its listener, called in stopDriving.
   */
  private readonly orders = [
    phone.listen('Guidance', 'leaveRoute', () => this.leaveRoute()),
    phone.listen('Guidance', 'cancel', () => this.cancel()),
  ];

  constructor(
    route: DrivenRoute,
    private readonly provider: MapProvider,
    language: string,
  ) {
    this.drive = new Drive(route);
    this.banner = new ManoeuvreBanner(language);
  }

  async start(rects: readonly Rect[]): Promise<void> {
    const library = await loadMaplibre();
    // Loading the library takes time, and the guidance may be ended or cancelled meanwhile; no map
    // may be made then.
    if (!this.running) {
      throw new Error('The guidance ended before it started');
    }
    this.map = new GuidanceMap(library, this.provider, this.drive.place());
    this.map.addAbove(this.banner.element);
    this.map.leaveTouches(rects);
    this.map.onMarkerClick((id) => this.clickMarker(id));
    // Registered before waiting for the load, and the timer starts only here, so no tick comes
    // before the map is ready.
    this.map.onReady(() => {
      this.timer = setInterval(() => this.goOn(), SECOND);
      emit('onMapReady');
    });
    // Showing the route needs the map's sources, which are added during this load.
    await this.map.load();
    this.map.showRoute(this.drive.lineAhead());
    this.banner.show(this.drive.nextManoeuvre());
  }

  /**
   * The new route is driven from its own start, with the distance travelled back at 0. The running
   * timer simply goes on with the new drive.
   */
  reroute(route: DrivenRoute): void {
    this.drive = new Drive(route);
    this.offRoute = false;
    this.map?.showRoute(this.drive.lineAhead());
  }

  end(): void {
    this.stopDriving();
    this.map?.remove();
    this.map = undefined;
  }

  leaveTouches(rects: readonly Rect[]): void {
    this.map?.leaveTouches(rects);
  }

  async addImage(name: string, url: string): Promise<void> {
    await this.map?.addImage(name, url);
  }

  /**
   * Markers added before the map exists are kept, and the next change after its creation shows
   * them too.
   */
  addMarkers(features: readonly Feature[]): void {
    this.markers.push(...features);
    this.showMarkers();
  }

  deleteMarkers(type: string): void {
    // Removes by kind of geometry, such as 'Point', and not by id; selected ids are kept.
    this.markers = this.markers.filter(({ geometry }) => geometry.type !== type);
    this.showMarkers();
  }

  selectMarker(id: unknown): void {
    this.selected.add(id);
    this.showMarkers();
  }

  unselectMarker(id: unknown): void {
    this.selected.delete(id);
    this.showMarkers();
  }

  unselectMarkers(): void {
    this.selected.clear();
    this.showMarkers();
  }

  private showMarkers(): void {
    this.map?.showMarkers(this.markers, this.selected);
  }

  /**
   * Selects the marker before telling the app, which gets the whole feature, or undefined if no
   * marker has this id.
   */
  private clickMarker(id: unknown): void {
    this.selectMarker(id);
    emit(
      'onMarkerClick',
      this.markers.find(({ properties }) => properties?.['id'] === id),
    );
  }

  private goOn(): void {
    if (!this.offRoute) {
      // The route is drawn from where the driver was a second ago, as the picture takes that second to follow him.
      this.map?.showRoute(this.drive.lineAhead());
      // One tick is one second, so the speed in metres per second is also the distance to add.
      this.drive.advance(phone.drivingSpeed);
    }
    this.banner.show(this.drive.nextManoeuvre());
    this.report();
    // Checked after the report, so the app gets the final progress before the arrival. Stopping
    // the timer keeps the arrival from being told again.
    if (this.drive.arrived) {
      clearInterval(this.timer);
      emit('onFinalDestinationArrival');
    }
  }

  /**
   * Off the route only the place shown is shifted by 250 m; the distances stay those of the point
   * where the driver left it.
   */
  private report(): void {
    const place = this.offRoute ? this.drive.placeBeside(ASTRAY) : this.drive.place();
    // Positions hold longitude first, while moveTo takes latitude first.
    const [lng, lat] = place.position;
    this.map?.showDriver(place);
    phone.moveTo(lat, lng, phone.drivingSpeed, place.heading);
    emit('onProgressChange', {
      location: { lat, lng },
      routeProgress: {
        distanceTraveled: this.drive.traveled,
        distanceRemaining: this.drive.length - this.drive.traveled,
        durationRemaining: this.drive.timeLeft(phone.drivingSpeed),
      },
    });
  }

  /** The driver waits beside the road until a new route comes. */
  private leaveRoute(): void {
    // The timer's id stays set after it is cleared on arrival, so the arrival needs its own check.
    // Before the first tick is scheduled, the order is ignored.
    if (this.timer && !this.drive.arrived) {
      this.offRoute = true;
      this.report();
      emit('onOffRoute');
    }
  }

  /** Ends the guidance, but leaves its map on the screen until the app closes its page. */
  private cancel(): void {
    this.stopDriving();
    emit('onCancelNavigation');
  }

  /**
   * Shared by end and cancel, and harmless when both are called in turn.
   */
  private stopDriving(): void {
    this.running = false;
    clearInterval(this.timer);
    this.orders.forEach((stopListening) => stopListening());
  }
}

/**
 * The type ties the data to the event's name, so a payload of another event does not compile.
 */
function emit<E extends keyof MapboxNavEvents>(event: E, data?: MapboxNavEvents[E]): void {
  phone.emit('MapboxNav', event, data);
}
