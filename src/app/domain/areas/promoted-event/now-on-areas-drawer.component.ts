/*
 * Puts the promoted event in a bottom drawer and turns the drawer's moves into how far the event's
 * description is unfolded. New positions, drags and snaps back all end in one percentage, which
 * the event component reads to cut its text or show it whole. The surrounding page lowers the
 * drawer or steps it down through the public methods, and reads how much of its lower edge is
 * covered. Without an event there is no drawer: the methods then have no effect, and the covered
 * height is 0.
 */
import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import type { IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import type { BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { FirstLookDirective } from '@kit/bottom-drawer/first-look.directive';
import { lowerDrawerOptions } from '@kit/bottom-drawer/lower-drawer-options';

import type { PromotedEvent } from '../area';
import { PromotedEventComponent } from './promoted-event.component';

/** A drawer with the promoted event, if there is one. Maps of areas show it while no area is selected. */
@Component({
  selector: 'app-now-on-areas-drawer',
  imports: [BottomDrawerComponent, FirstLookDirective, PromotedEventComponent, TranslatePipe],
  template: `
    @if (promotedEvent(); as event) {
      <app-bottom-drawer
        id="nowOnAreas"
        [options]="options()"
        [ionContent]="ionContent()"
        (newPosition)="onNewPosition($event)"
        (snappedBack)="unfold($event)"
        (dragging)="unfolded.set($event ?? unfolded())"
      >
        <section>
          <h2>{{ 'components.now-on-areas-drawer.title' | translate }}</h2>
          <app-promoted-event
            appFirstLook
            [promotedEvent]="event"
            [screenPath]="screenPath()"
            [eventFilterIsApplied]="eventFilterIsApplied()"
            [unfolded]="unfolded()"
            (filterAreas)="filterAreas.emit(); lower()"
          />
        </section>
      </app-bottom-drawer>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    :host([hidden]) {
      display: none;
    }
    section {
      padding: 0 var(--pelm-side) calc(16px + var(--safe-area-inset-bottom));
    }
    h2 {
      margin-bottom: 8px;
    }
  `,
})
export class NowOnAreasDrawerComponent {
  private readonly trackingService = inject(TrackingService);

  readonly promotedEvent = input<PromotedEvent | null>();
  /** What analytics call the page. */
  readonly screenPath = input('');
  readonly eventFilterIsApplied = input<boolean | null>(null);
  readonly ionContent = input<IonContent>();
  /** What stays in sight of the lowered drawer, in pixels. */
  readonly bottomHeight = input(46);
  readonly filterAreas = output();

  /** How much of the page's lower edge the drawer covers, in pixels. */
  readonly coveredHeight = computed(() => this.drawer()?.coveredHeight() ?? 0);
  /**
   * The shared options are spread first, so the two heights set here win over any that they bring.
   */
  protected readonly options = computed(() => ({
    ...lowerDrawerOptions(),
    bottomHeight: this.bottomHeight(),
    middleHeight: 380,
  }));
  /**
   * In percent. It starts folded, follows the finger while the drawer is dragged, and goes to 0 or
   * 100 once a position is reported. A drag event without a value leaves it as it is.
   */
  protected readonly unfolded = signal(0);
  private readonly drawer = viewChild(BottomDrawerComponent);

  /** Lowers the drawer to make room for the map. */
  lower(): void {
    this.drawer()?.scrollContentToTop();
    this.drawer()?.toBottom();
  }

  /**
   * Hands the back gesture to the drawer and passes on its answer, or false when no event is
   * shown.
   */
  stepDown(): boolean {
    return this.drawer()?.backGesture(false) ?? false;
  }

  /**
   * Analytics hear of the top position alone. A snap back goes straight to unfold, so it changes
   * the text but is not reported as another enlargement.
   */
  protected onNewPosition(position: BottomDrawerPosition): void {
    this.unfold(position);
    if (position === 'top') {
      this.trackingService.sendCTAEvent(this.screenPath(), 'drawer-en-ce-moment-sur-nos-aires-agrandir');
    }
  }

  protected unfold(position: BottomDrawerPosition): void {
    this.unfolded.set(position === 'top' ? 100 : 0);
  }
}
