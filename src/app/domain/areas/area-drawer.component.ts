import { Component, computed, effect, inject, input, linkedSignal, output, untracked, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { of, tap } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import type { BottomDrawerOptions, BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { BottomDrawerModule } from '@kit/bottom-drawer/bottom-drawer.module';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';

import type { AreaGetV2, AreaPlacemark } from './area';
import { getAreaClickCTA } from './area-offer-tag';
import { AreaService } from './area.service';
import { AreaDetailContentComponent } from './detail/area-detail-content.component';
import { AreaDetailPreviewComponent } from './summary/area-detail-preview.component';
import { AreaDetailTitleComponent } from './summary/area-detail-title.component';

/** The area that was tapped on a map, in a drawer that asks for its details. */
@Component({
  selector: 'app-area-drawer',
  imports: [
    AreaDetailContentComponent,
    AreaDetailPreviewComponent,
    AreaDetailTitleComponent,
    BottomDrawerModule,
    LoadingErrorComponent,
  ],
  template: `
    <app-bottom-drawer
      [options]="drawerOptions"
      [slideToBottom]="false"
      [headerColor]="headerColor()"
      (newPosition)="onNewPosition($event)"
    >
      <app-bottom-drawer-title>
        <app-area-detail-title [area]="shown().area ?? shown().inShort" [distance]="shown().distance" />
      </app-bottom-drawer-title>
      <app-bottom-drawer-preview>
        @if (detail.error()) {
          <!-- A tap beside it would raise the drawer. -->
          <div class="failed">
            <app-loading-error (click)="$event.stopPropagation()" (reloadPageEvent)="detail.reload()" />
          </div>
        } @else {
          <app-area-detail-preview [area]="shown().area" />
        }
      </app-bottom-drawer-preview>
      <app-bottom-drawer-sliding-content>
        @if (shown().area; as area) {
          <app-area-detail-content [area]="area" [screenpath]="screenPath()" />
        }
      </app-bottom-drawer-sliding-content>
    </app-bottom-drawer>
  `,
  styles: `
    .failed {
      padding: 12px var(--pelm-side) 0;
    }
  `,
})
export class AreaDrawerComponent {
  private readonly areaService = inject(AreaService);
  private readonly trackingService = inject(TrackingService);

  /** None closes the drawer. */
  readonly guid = input<string>();
  /** What is known before the details. */
  readonly inShort = input<AreaPlacemark>();
  /** In metres. */
  readonly distance = input<number | null>(null);
  readonly screenPath = input('');
  /** What analytics call the raised drawer, before the name of the area. */
  readonly detailScreen = input.required<string>();

  readonly closed = output();

  private readonly loadedAreas = new Map<string, AreaGetV2>();
  protected readonly detail = rxResource({
    params: this.guid,
    stream: ({ params: guid }) => {
      const known = this.loadedAreas.get(guid);
      return known
        ? of(known)
        : this.areaService.getAreaByCode(guid).pipe(tap((area) => this.loadedAreas.set(guid, area)));
    },
  });
  private readonly area = computed(() => (this.detail.hasValue() ? this.detail.value() : null));
  /** The drawer keeps its content while it closes. */
  protected readonly shown = linkedSignal<Shown, Shown>({
    source: () => ({ guid: this.guid(), area: this.area(), inShort: this.inShort(), distance: this.distance() }),
    computation: (next, previous) => (next.guid ? next : (previous?.value ?? next)),
  });
  protected readonly headerColor = computed(() =>
    this.shown().inShort?.isOpen === false ? 'var(--pelm-closed)' : 'var(--pelm-handle)',
  );

  protected readonly drawerOptions: BottomDrawerOptions = {
    useCloseButton: true,
    useContentAnimation: true,
    bottomHeight: 46,
    initialPosition: 'closed',
    stickyTitle: true,
    topMargin: safeAreaInset('top') + 4,
    zIndex: 100,
  };
  private readonly drawer = viewChild(BottomDrawerComponent);

  readonly coveredHeight = computed(() => this.drawer()?.coveredHeight() ?? 0);

  constructor() {
    effect(() => {
      const [guid, drawer] = [this.guid(), this.drawer()];
      untracked(() => {
        if (guid) {
          drawer?.toMiddle();
        } else if (drawer && drawer.position() !== 'closed') {
          drawer.close();
        }
      });
    });
    effect(() => {
      const area = this.area();
      if (area) {
        this.trackingService.sendCTAEvent(untracked(this.screenPath), getAreaClickCTA('carte-picto', area));
      }
    });
  }

  protected onNewPosition(position: BottomDrawerPosition): void {
    const area = this.area();
    if (position === 'closed' && this.guid()) {
      this.closed.emit();
    } else if (position === 'top' && area) {
      this.trackingService.trackScreen(this.detailScreen() + area.name);
    }
  }
}

interface Shown {
  guid?: string;
  area: AreaGetV2 | null;
  inShort?: AreaPlacemark;
  distance: number | null;
}
