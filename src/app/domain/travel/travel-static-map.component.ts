import { Component, ElementRef, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, type Observable, switchMap } from 'rxjs';

import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

/** The place of a travel's map under a transparent header. Once it is ready, its parent draws the map into it. */
@Component({
  selector: 'app-travel-static-map',
  imports: [SkeletonBlockComponent],
  template: `
    @if (!contentReady()) {
      <app-skeleton-block [style]="{ height: '320px', margin: '0' }" />
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 320px;
      margin-top: calc(-44px - var(--safe-area-inset-top));
    }
  `,
})
export class TravelStaticMapComponent {
  readonly mapReady = input<Observable<boolean>>();

  readonly mapContainer = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly contentReady = toSignal(toObservable(this.mapReady).pipe(switchMap((ready) => ready ?? EMPTY)), {
    initialValue: false,
  });
}
