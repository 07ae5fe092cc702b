/*
 * Shows the title of an area above its scrolling details and reports the screen once when it
 * opens. Opened from a travel, it draws the record it was given. On the way, it draws that record
 * at once, asks the back end for a newer one and swaps the details when the answer comes. The
 * title and the screen name keep to the given record throughout.
 */
import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { Utils } from '@core/utils/utils';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { DomNativeService } from '@map/navigation/dom-native.service';

import type { AreaGetV2 } from './area';
import { AreaService } from './area.service';
import { AreaDetailContentComponent } from './detail/area-detail-content.component';

const TRAVEL_SCREEN = '/carnet-voyage/personnaliser-voyage/aire/';

/** An area on the whole screen, opened as a modal by a travel or on the way. */
@Component({
  selector: 'app-area',
  imports: [AreaDetailContentComponent, CloseButtonComponent, FormatDistancePipe, IonContent, TranslatePipe],
  template: `
    <div class="title" [class.scrolled]="isScrolled()">
      <h2>{{ 'pages.area-detail.before-area-name' | translate }} {{ area().name }}</h2>
      <app-close-button (click)="modalRef.close()" />
      @if (!inNavigation()) {
        <p class="soft">
          @if (travelId() && area().distanceFromOrigin) {
            <b>{{ area().distanceFromOrigin | formatDistance }}</b> -
          }
          @if (distanceFromCurrentPosition(); as distance) {
            <b>{{ distance | formatDistance }}</b> -
          }
          {{ area().road }}
        </p>
      }
    </div>
    <ion-content [scrollEvents]="true" (ionScroll)="isScrolled.set($event.detail.scrollTop > 0)">
      <app-area-detail-content [area]="latest()" [fullPage]="true" [fromRewardsAroundMe]="fromRewardsAroundMe()" />
    </ion-content>
  `,
  styles: `
    .title {
      z-index: 1;
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 0 12px;
      padding: calc(16px + var(--safe-area-inset-top)) var(--pelm-side) 8px;
      background: #fff;
      transition: box-shadow 150ms;

      &.scrolled {
        box-shadow: 0 4px 8px rgba(var(--ion-color-dark-rgb), 0.08);
      }
    }
    h2 {
      font-size: 1.2rem;
      text-transform: uppercase;
    }
  `,
})
export class AreaComponent implements OnInit {
  private readonly areaService = inject(AreaService);
  private readonly domNativeService = inject(DomNativeService);
  private readonly trackingService = inject(TrackingService);

  readonly area = input.required<AreaGetV2>();
  /** The travel that leads past the area. */
  readonly travelId = input<string | null>();
  /** Whether the modal lies over the phone's guidance. */
  readonly inNavigation = input(false);
  /** What analytics call the page below. */
  readonly screenPath = input(TRAVEL_SCREEN, { transform: (path?: string) => path ?? TRAVEL_SCREEN });
  /** In metres. */
  readonly distanceFromCurrentPosition = input<number>();
  /**
   * Has no effect on this page itself and is handed on to the details.
   */
  readonly fromRewardsAroundMe = input(false);

  readonly modalRef = injectModalRef();

  /**
   * True as soon as the content is scrolled by any amount, which gives the title its shadow; false
   * again at the very top. It depends on scrollEvents in the template, since ion-content sends no
   * ionScroll without it.
   */
  protected readonly isScrolled = signal(false);
  /** Guidance knows of an area what it was told at the start of the way, and not where one can charge there. */
  private readonly news = rxResource({
    // With undefined as its params a resource stays idle, so no request is made outside guidance.
    // On the way, a change of guid starts a new one.
    params: () => (this.inNavigation() ? this.area().guid : undefined),
    stream: ({ params }) => this.areaService.getAreaByCode(params),
  });
  /**
   * hasValue() must be asked first: it is false while the resource is idle, loading for the first
   * time or failed, and reading value() after a failure would throw. In those cases the given
   * record stays on the screen, so the details are never empty for want of an answer.
   */
  protected readonly latest = computed(() => (this.news.hasValue() ? this.news.value() : this.area()));

  /**
   * Runs once, after the inputs are set, which the constructor would be too early for. A later
   * change of area is therefore not reported as a new screen.
   */
  ngOnInit(): void {
    // The slash is added where the path lacks one: "préparation" gives
    // "préparation/detail-aire/Taponas", while the default path already ends in one.
    this.trackingService.trackScreen(`${Utils.endWithSlash(this.screenPath())}detail-aire/${this.area().name}`);
    // In a travel the page does not lie over the phone's guidance, so the phone need not hear of
    // it.
    if (this.inNavigation()) {
      this.domNativeService.sendFullScreenRect();
    }
  }
}
