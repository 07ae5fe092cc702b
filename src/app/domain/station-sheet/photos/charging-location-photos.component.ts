/*
 * Keeps the number of the photo in view in step with a strip that scrolls sideways. The index
 * starts from an input and is then written from two sides: by scrollTo when a photo is asked for,
 * and by the constructor's listener once the strip has come to rest. Enlarging a photo reads that
 * same index.
 */
import { Component, type ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, debounceTime } from 'rxjs';

import { PhotoViewerService } from '@core/device/photo-viewer.service';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { oneTap } from '@core/overlays/one-tap';
import type { LocationPhoto } from '@domain/charging/charging-location';
import { ResizeObserverDirective } from '@kit/bottom-drawer/resize-observer.directive';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';

/** The strip is at rest when it has sent no scroll event for this long. */
const AT_REST_MS = 100;

/** The photos of a charging location, one beside the other. */
@Component({
  selector: 'app-charging-location-photos',
  imports: [CloseButtonComponent, FormatDateTimePipe, IonIcon, ResizeObserverDirective, TranslatePipe],
  templateUrl: './charging-location-photos.component.html',
  styleUrl: './charging-location-photos.component.scss',
  host: { class: 'pop-in' },
})
export class ChargingLocationPhotosComponent {
  private readonly loggerService = inject(LoggerService);
  private readonly photoViewerService = inject(PhotoViewerService);

  readonly modalRef = injectModalRef();
  readonly locationPhotos = input<LocationPhoto[]>([]);
  readonly locationPhotoIndex = input(0);

  /**
   * Follows the input but can be written here; a new value of the input replaces whatever
   * scrolling had set.
   */
  protected readonly index = linkedSignal(this.locationPhotoIndex);
  protected readonly moved = new Subject<void>();

  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');

  constructor() {
    // Positions passed on the way are skipped, since a new event restarts the wait.
    // takeUntilDestroyed without an argument needs an injection context, so this belongs in the
    // constructor.
    this.moved.pipe(debounceTime(AT_REST_MS), takeUntilDestroyed()).subscribe(() => {
      const { scrollLeft, clientWidth } = this.strip()!.nativeElement;
      // A photo is as wide as the strip: at a width of 400, a scrollLeft of 790 gives 1.975, which
      // rounds to photo 2, counted from 0.
      this.index.set(Math.round(scrollLeft / clientWidth));
    });
  }

  protected scrollTo(index: number, behavior?: ScrollBehavior): void {
    const strip = this.strip()!.nativeElement;
    // Set at once, without waiting for the strip to come to rest. Photo 2 in a strip 400 wide then
    // scrolls to 800.
    this.index.set(index);
    strip.scrollTo({ left: index * strip.clientWidth, behavior });
  }

  protected async enlarge(): Promise<void> {
    const { urlPhoto, comment } = this.locationPhotos()[this.index()];
    if (urlPhoto) {
      // A failure is logged and goes no further, so enlarge does not reject because of it.
      await oneTap(() => this.photoViewerService.showOne(urlPhoto, comment)).catch((error: unknown) =>
        this.loggerService.error(error, `[ChargingLocationPhotosComponent] - Could not load photo: ${urlPhoto}`),
      );
    }
  }
}
