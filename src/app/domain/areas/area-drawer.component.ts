/*
 * Shows the area whose guid the parent sets, first with what the map knows and then with the
 * loaded details. The guid picks an entry from a cache of `FreshData`, and effects refresh that
 * entry and report the tap to analytics. The template reads `shown`, which holds on to the last
 * area when the guid goes away, whereas the effects and the position handler read `detail`, which
 * follows the guid at once. Closing the drawer by hand is told to the parent, which is expected to
 * clear the guid.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
  viewChild,
} from '@angular/core';

import { injectPageVisit } from '@core/device/page-visit';
import { TrackingService } from '@core/tracking/tracking.service';
import { FreshData } from '@core/utils/fresh-data';
import type { BottomDrawerOptions, BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { BottomDrawerModule } from '@kit/bottom-drawer/bottom-drawer.module';
import { followSelection } from '@kit/bottom-drawer/follow-selection';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import type { AreaGetV2, AreaPlacemark } from './area';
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
    NgTemplateOutlet,
    SkeletonBlockComponent,
  ],
  template: `
    @let area = shown().detail?.value();
    <app-bottom-drawer
      [options]="drawerOptions"
      [slideToBottom]="false"
      [headerColor]="headerColor()"
      (newPosition)="onNewPosition($event)"
    >
      <app-bottom-drawer-title>
        <app-area-detail-title [area]="area ?? shown().inShort" [distance]="shown().distance" />
      </app-bottom-drawer-title>
      <app-bottom-drawer-preview>
        @if (hasFailed()) {
          <ng-container [ngTemplateOutlet]="failed" />
        } @else {
          <app-area-detail-preview [area]="area ?? null" />
        }
      </app-bottom-drawer-preview>
      <app-bottom-drawer-sliding-content>
        @if (area) {
          <app-area-detail-content [area]="area" [screenpath]="screenPath()" />
        } @else if (hasFailed()) {
          <ng-container [ngTemplateOutlet]="failed" />
        } @else {
          @for (section of [1, 2, 3]; track section) {
            <div class="section">
              <app-skeleton-block [style]="{ width: '45%', height: '1.6rem' }" />
              <app-skeleton-block [style]="{ height: '90px', margin: '0' }" />
            </div>
          }
        }
      </app-bottom-drawer-sliding-content>
    </app-bottom-drawer>
    <ng-template #failed>
      <!-- Taps on the message stop here, as they would raise the drawer. -->
      <div class="failed">
        <app-loading-error (click)="$event.stopPropagation()" (reloadPageEvent)="shown().detail?.load()" />
      </div>
    </ng-template>
  `,
  styles: `
    .failed {
      padding: 12px var(--pelm-side) 0;
    }
    .section {
      padding: 16px var(--pelm-side);
    }
  `,
})
export class AreaDrawerComponent {
  private readonly areaService = inject(AreaService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly trackingService = inject(TrackingService);

  /** The area to show; without one the drawer closes. */
  readonly guid = input<string>();
  /** What the map knows of the area before its details are loaded. */
  readonly inShort = input<AreaPlacemark>();
  /** In metres. */
  readonly distance = input<number | null>(null);
  readonly screenPath = input('');
  /** What analytics call the raised drawer, before the name of the area. */
  readonly detailScreen = input.required<string>();

  readonly closed = output();

  private readonly visit = injectPageVisit();
  /** The details by guid. An answer that comes after the user has left the area is kept for the next tap on it. */
  private readonly details = new Map<string, FreshData<AreaGetV2>>();
  /**
   * The same guid gives the same `FreshData` object, so coming back to an area finds its earlier
   * details.
   */
  private readonly detail = computed(() => this.detailOf(this.guid()));
  /** The drawer keeps its content while it closes. */
  protected readonly shown = linkedSignal<Shown, Shown>({
    // The three are taken together, so that the title, the distance and the details change to
    // another area in one step.
    source: () => ({ detail: this.detail(), inShort: this.inShort(), distance: this.distance() }),
    // Without a guid the previous value stays as it was, even if the distance changes meanwhile.
    // Before the first tap there is no previous value, and the empty one is used.
    computation: (next, previous) => (next.detail ? next : (previous?.value ?? next)),
  });
  /**
   * An error counts only while there are no details: when a refresh fails, those loaded before
   * stay on screen.
   */
  protected readonly hasFailed = computed(() => {
    const { detail } = this.shown();
    return !!detail?.error() && !detail.value();
  });
  /**
   * Compares with false itself, so an area of which nothing is known yet does not look closed.
   */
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

  /**
   * Counts as 0 until the view with the drawer exists.
   */
  readonly coveredHeight = computed(() => this.drawer()?.coveredHeight() ?? 0);

  constructor() {
    followSelection(this.guid, this.drawer);
    effect(() => {
      const detail = this.detail();
      // A change of area runs this again, and `refresh` is called only while the visit gives a
      // true value.
      if (detail && this.visit()) {
        // Signals read inside `refresh` must not become triggers of this effect, or a load could
        // set off the next one.
        untracked(() => detail.refresh());
      }
    });
    // Being a boolean, it stays true when details are replaced by newer ones, so the effect below
    // does not run again for them. Moving between two known areas still runs it, through the guid.
    const isKnown = computed(() => !!this.detail()?.value());
    effect(() => {
      // analytics hear of each tap once, not of each update of the details
      if (this.guid() && isKnown()) {
        // Both assertions hold, as `isKnown` has just been true for the same guid. Reading without
        // tracking keeps updates of the details from sending the event again.
        const area = untracked(() => this.detail()!.value()!);
        this.trackingService.sendCTAEvent(
          untracked(this.screenPath),
          this.areaService.getAreaClickCTA('carte-picto', area),
        );
      }
    });
  }

  protected onNewPosition(position: BottomDrawerPosition): void {
    const area = this.detail()?.value();
    // With the guid already cleared the parent has closed the drawer itself, and telling it again
    // would be an echo.
    if (position === 'closed' && this.guid()) {
      this.closed.emit();
    } else if (position === 'top' && area) {
      this.trackingService.trackScreen(this.detailScreen() + area.name);
    }
  }

  /**
   * Adds an entry for a guid at its first use. An empty guid gives undefined, which is what makes
   * `shown` keep its content.
   */
  private detailOf(guid?: string): FreshData<AreaGetV2> | undefined {
    if (guid && !this.details.has(guid)) {
      this.details.set(guid, new FreshData(() => this.areaService.getAreaByCode(guid), { owner: this.destroyRef }));
    }
    return guid ? this.details.get(guid) : undefined;
  }
}

/**
 * What the template draws from, kept as one value so that its parts belong to the same area.
 */
interface Shown {
  /**
   * Missing until the first area is chosen.
   */
  detail?: FreshData<AreaGetV2>;
  inShort?: AreaPlacemark;
  distance: number | null;
}
