import { HttpClient } from '@angular/common/http';
import { type AfterViewInit, Component, DestroyRef, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import type { Position } from 'geojson';
import { firstValueFrom, map, merge } from 'rxjs';

import { MAP_PROVIDER_ORIGIN, MAPBOX_TOKEN } from '@core/environment/environment.tokens';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { MapService } from '@map/map/map.service';
import { DomNativeService } from '@map/navigation/dom-native.service';
import { MapboxNavPlugin } from '@map/navigation/mapbox-nav-plugin';
import { NavPlacemarkPoint } from '@map/navigation/nav-placemark-point';
import type { NavRoute } from '@map/navigation/navigation-options';

interface Leg {
  steps: { maneuver: { location: Position } }[];
}

/**
 * Tries the phone's guidance beneath a page, along the points of `?route=` ("longitude,latitude;…"): only the
 * development build has this page. `pelmPhone` drives: `drivingSpeed`, `leaveRoute()`, `cancelGuidance()`.
 */
@Component({
  selector: 'app-guidance-trial',
  imports: [FormatDistancePipe, IonContent],
  template: `
    <ion-content class="transparent" [scrollY]="false" />
    <footer #footer style="position: absolute; inset: auto 0 0; z-index: 1">
      <div class="card" style="padding: 12px var(--pelm-side); border-radius: 0">
        <p role="status">{{ said() }} · {{ progress()?.routeProgress?.distanceRemaining | formatDistance }}</p>
        <button type="button" class="button" (click)="plugin.stopNavigation()">Terminer</button>
      </div>
    </footer>
  `,
})
export default class GuidancePage implements AfterViewInit {
  private readonly domNativeService = inject(DomNativeService);
  private readonly http = inject(HttpClient);
  private readonly mapService = inject(MapService);
  private readonly providerOrigin = inject(MAP_PROVIDER_ORIGIN);
  private readonly token = inject(MAPBOX_TOKEN);
  protected readonly plugin = inject(MapboxNavPlugin);

  private readonly footer = viewChild.required<ElementRef<HTMLElement>>('footer');
  private readonly points = (inject(ActivatedRoute).snapshot.queryParamMap.get('route') ?? '4.836,45.764;5.37,43.297')
    .split(';')
    .map((point) => point.split(',').map(Number));
  protected readonly progress = toSignal(this.plugin.onProgressChange());
  protected readonly said = signal('');
  private route?: NavRoute;

  constructor() {
    merge(
      this.plugin.onMapReady().pipe(map(() => 'onMapReady')),
      this.plugin.onFinalDestinationArrival().pipe(map(() => 'onFinalDestinationArrival')),
      this.plugin.onCancelNavigation().pipe(map(() => 'onCancelNavigation')),
      this.plugin.onMarkerClick().pipe(map((placemark) => `onMarkerClick ${placemark?.id}`)),
    )
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.said.set(event));
    this.plugin
      .onMapReady()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.addMarkers());
    this.plugin
      .onOffRoute()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.reroute());
    inject(DestroyRef).onDestroy(() => {
      this.domNativeService.sendFullScreenRect();
      void this.plugin.stopNavigation();
    });
    void this.start();
  }

  ngAfterViewInit(): void {
    this.domNativeService.simpleTrace([this.footer().nativeElement]);
  }

  private async start(): Promise<void> {
    await this.plugin.initPlugin({ accessToken: this.token });
    this.route = await this.routeThrough(this.points);
    await this.plugin.startNavigation({ route: this.route, coordinates: this.points });
  }

  private async reroute(): Promise<void> {
    const { lng, lat } = this.progress()!.location;
    await this.plugin.reroute(await this.routeThrough([[lng, lat], ...this.points.slice(1)]));
    this.said.set('reroute');
  }

  private async addMarkers(): Promise<void> {
    await this.plugin.addAndLoadImage({ imageName: 'area', url: this.mapService.getAreaMarkerImageURL() });
    const image = { 'icon-image': 'area', 'icon-size': 0.2, 'icon-size-selected': 0.3 };
    const junctions = (this.route?.legs as Leg[]).flatMap(({ steps }) =>
      steps.map(({ maneuver }) => maneuver.location),
    );
    await this.plugin.addPlacemarks(junctions.map((at, i) => new NavPlacemarkPoint(`area-${i}`, at, { ...image })));
  }

  private async routeThrough(points: Position[]): Promise<NavRoute> {
    const { routes } = await firstValueFrom(
      this.http.get<{ routes: NavRoute[] }>(
        `${this.providerOrigin}/directions/v5/mapbox/driving-traffic/${points.join(';')}`,
        {
          params: {
            access_token: this.token,
            steps: true,
            overview: 'full',
            geometries: 'polyline6',
            banner_instructions: true,
          },
        },
      ),
    );
    return routes[0];
  }
}
