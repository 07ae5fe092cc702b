/*
 * Shows the picture of one webcam with its name, distance and description, and reports to tracking
 * which webcam was looked at. A new webcam input first updates the template; then the render
 * effect restarts the video with the new sources. Errors of the video or its sources set a signal
 * that swaps the video for a placeholder picture, until the next webcam clears it.
 */
import type { ElementRef } from '@angular/core';
import { Component, afterRenderEffect, effect, inject, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { Utils } from '@core/utils/utils';
import { FirstLookDirective } from '@kit/bottom-drawer/first-look.directive';
import { DangerousGarbageHtmlComponent } from '@kit/dangerous-garbage-html/dangerous-garbage-html.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';

import type { Webcam } from './traffic';

/** What a camera over the motorway sees now. */
@Component({
  selector: 'app-webcam-preview-card',
  imports: [DangerousGarbageHtmlComponent, FirstLookDirective, FormatDistancePipe, TranslatePipe],
  template: `
    @if (webcam(); as webcam) {
      <div class="look" appFirstLook>
        <p class="where">
          <img src="assets/images/webcam-round.svg" width="28" height="28" alt="" />
          @if (distanceFromWebcam(); as metres) {
            {{ metres | formatDistance }}
          }
        </p>
        <h2>{{ webcam.nom }}</h2>
        @if (videoUnavailable()) {
          <p class="video">
            <img
              src="assets/images/webcam-unavailable.svg"
              width="116"
              height="116"
              [alt]="'components.webcam-preview-card.unavailable' | translate"
            />
          </p>
        }
        <video
          #video
          class="video"
          autoplay
          loop
          playsinline
          webkit-playsinline
          [muted]="true"
          [hidden]="videoUnavailable()"
          [attr.aria-label]="webcam.nom"
          (error)="onError()"
        >
          <source type="video/mp4" [src]="webcam.videoH264" (error)="onError()" />
          <source type="video/ogg" [src]="webcam.videoOGG" (error)="onError()" />
        </video>
      </div>
      <app-dangerous-garbage-html [garbageHTML]="webcam.description" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--pelm-side) 16px;
    }
    .look {
      margin-bottom: 10px;
    }
    .where {
      display: flex;
      align-items: center;
      gap: 8px;
      font-weight: 600;
    }
    h2 {
      margin: 4px 0 16px;
      text-transform: uppercase;
    }
    .video {
      width: 100%;
      height: 250px;
      border-radius: var(--pelm-radius);
      background: var(--ion-color-light-medium);
      object-fit: cover;
    }
    p.video {
      display: grid;
      place-items: center;
    }
    [hidden] {
      display: none;
    }
  `,
})
export class WebcamPreviewCardComponent {
  private readonly trackingService = inject(TrackingService);

  readonly webcam = input<Webcam | null>();
  /**
   * In metres. Without it, the line above the name shows only the icon.
   */
  readonly distanceFromWebcam = input<number | null>();
  /**
   * Without a path, no look at a webcam is tracked.
   */
  readonly screenPath = input<string>();

  /**
   * Hides the video instead of removing it, so that the element is still there to load the next
   * webcam.
   */
  protected readonly videoUnavailable = signal(false);
  /**
   * Undefined while there is no webcam, because the element stands inside the template's
   * condition.
   */
  private readonly video = viewChild<ElementRef<HTMLVideoElement>>('video');

  constructor() {
    // Has to run after rendering: only then do the source elements carry the addresses of the new
    // webcam. It reads just the webcam and the element, so a change of videoUnavailable does not
    // start the video again.
    afterRenderEffect(() => {
      const [webcam, video] = [this.webcam(), this.video()?.nativeElement];
      if (webcam && video) {
        this.videoUnavailable.set(false);
        // A video element ignores new addresses on its sources until load() makes it choose among
        // them afresh. This also rejects a play() that is still pending, which the empty catch
        // below absorbs.
        video.load();
        // a phone that saves power starts no video by itself
        video.play().catch(() => {});
      }
    });
    // Sends again when either the webcam or the path changes. The distance is not read here, so a
    // moving customer does not cause further events.
    effect(() => {
      const [webcam, screenPath] = [this.webcam(), this.screenPath()];
      if (webcam && screenPath) {
        const name = Utils.toSlug(webcam.nom);
        this.trackingService.sendCTAEvent(screenPath, `webcam-details-${name}`);
      }
    });
  }

  /** The video is unavailable only when both of its recordings have failed. */
  protected onError(): void {
    const video = this.video()?.nativeElement;
    // After the first source fails, the browser goes on to the second and the state is not yet
    // NETWORK_NO_SOURCE, so the video stays visible. Without an element the comparison is false as
    // well.
    this.videoUnavailable.set(video?.networkState === HTMLMediaElement.NETWORK_NO_SOURCE);
  }
}
