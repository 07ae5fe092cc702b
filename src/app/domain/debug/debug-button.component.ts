import { Component, DestroyRef, ElementRef, type OnInit, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';

import { IonIcon } from '@core/icons/ion-icon';

import { DebugService } from './debug.service';

/** A finger that moves further than this, in pixels, does not tap. */
const REST = 10;

/** The way into the debug menu, hidden until the page around it has been tapped often enough. */
@Component({
  selector: 'app-debug-btn',
  imports: [IonIcon, RouterLink],
  template: `
    @if (canDisplay()) {
      <nav aria-label="Debug">
        <a class="round-button" aria-label="Menu debug" routerLink="/debug/debug-home">
          <ion-icon name="app-bug" aria-hidden="true" />
        </a>
      </nav>
    }
  `,
  styles: `
    a {
      position: fixed;
      top: calc(20px + var(--safe-area-inset-top));
      right: 16px;
      z-index: 20;
      width: 40px;
      height: 40px;
      background: color-mix(in srgb, var(--ion-color-dark) 85%, transparent);
      color: var(--ion-color-primary);
    }
  `,
})
export class DebugButtonComponent implements OnInit {
  private readonly debugService = inject(DebugService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly canDisplay = toSignal(this.debugService.canDisplayBtn);

  ngOnInit(): void {
    const page = this.element.closest<HTMLElement>('.ion-page')!;
    const end = new AbortController();
    let start: PointerEvent | undefined;
    page.addEventListener('pointerdown', (event) => (start = event), end);
    // Clicks would be too few: the map makes one click of two quick taps.
    page.addEventListener(
      'pointerup',
      ({ x, y }) => {
        if (start && Math.hypot(x - start.x, y - start.y) < REST) {
          this.debugService.debugMenuClickSequence();
        }
      },
      end,
    );
    this.destroyRef.onDestroy(() => end.abort());
  }
}
