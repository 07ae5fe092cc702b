/*
 * Drives an audio element from a button and a progress track. Taps give orders to the element, and
 * the signals behind the template are set from its events, so the icon and the bar follow what the
 * element does, also when the recording ends by itself. New addresses replace the sources and load
 * the element again. The end of a navigation stops a playing recording if `stopOnRouteChange` is
 * set, and destroying the component pauses it.
 */
import { Component, DestroyRef, computed, effect, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';

import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { MediaDurationPipe } from '@kit/pipes/media-duration.pipe';

/** Plays a recording, and shows how much of it is left. */
@Component({
  selector: 'app-podcast-player',
  imports: [IonIcon, MediaDurationPipe, TranslatePipe],
  template: `
    <button
      type="button"
      class="touch"
      [attr.aria-label]="'components.podcast-player.' + (playing() ? 'pause' : 'play') | translate"
      (click)="togglePlayPause()"
    >
      <ion-icon [name]="playing() ? 'app-pause' : 'app-play'" aria-hidden="true" />
    </button>
    <!-- eslint-disable-next-line @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -- the button is enough to listen -->
    <div class="track" (click)="scrub($event)"><i [style.width.%]="progress()"></i></div>
    {{ remaining() | mediaDuration }}
  `,
  styleUrl: './podcast-player.component.scss',
  host: { '[style.--player]': 'color()' },
})
export class PodcastPlayerComponent {
  private readonly loggerService = inject(LoggerService);

  /** The recording, or the same one in several formats. */
  readonly src = input<string | readonly string[]>('');
  readonly color = input('var(--ion-color-primary)');
  readonly stopOnRouteChange = input(true);

  /** False when there was nothing to play. */
  readonly playedEvent = output<boolean>();
  readonly pausedEvent = output();

  /**
   * One address or several become one flat list without empty entries. An empty list is how `play`
   * knows that there is nothing to hear.
   */
  protected readonly addresses = computed(() => [this.src()].flat().filter(Boolean));
  protected readonly playing = signal(false);
  protected readonly duration = signal(0);
  protected readonly position = signal(0);
  protected readonly remaining = computed(() => this.duration() - this.position());
  /**
   * In percent: 30 s played of 120 s give 25. Until the duration is known the divisor is 1, which
   * avoids 0 / 0.
   */
  protected readonly progress = computed(() => (100 * this.position()) / (this.duration() || 1));
  /** The audio element is not in the page, where it would fall silent with a card that is put away. */
  private readonly audio = document.createElement('audio');

  constructor() {
    const { audio } = this;
    const showPosition = () => this.position.set(audio.currentTime);
    Object.assign(audio, {
      preload: 'metadata',
      // An unknown duration is NaN; 0 keeps `remaining` a number.
      onloadedmetadata: () => this.duration.set(audio.duration || 0),
      ontimeupdate: showPosition,
      onseeked: showPosition,
      // The event comes when playback really begins, not when it is asked for, so the play icon
      // stays while the recording loads.
      onplaying: () => this.playing.set(true),
      onpause: () => this.playing.set(false),
      onended: () => this.reset(),
      // Loading again empties an element that held a recording, and the old position must not stay
      // on display.
      onemptied: () => this.reset(),
    });
    effect(() => this.load(this.addresses()));
    // `inject` and `takeUntilDestroyed` without an argument need an injection context, so this
    // belongs in the constructor.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd && this.stopOnRouteChange() && this.playing()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.stop());
    inject(DestroyRef).onDestroy(() => audio.pause());
  }

  protected togglePlayPause(): void {
    if (this.playing()) {
      this.audio.pause();
      this.pausedEvent.emit();
    } else {
      void this.play();
    }
  }

  /** Stops the recording and goes back to its start, without `pausedEvent`. */
  stop(): void {
    this.audio.pause();
    // The seek ends in `seeked`, which brings the displayed position back to 0.
    this.audio.currentTime = 0;
  }

  /** Moves to the tapped moment, once the recording has been started. */
  protected scrub({ clientX, currentTarget }: MouseEvent): void {
    // `currentTarget` is the track even when the tap lands on the bar inside it. A tap 50 px into
    // a track of 200 px moves a recording of 120 s to 30 s.
    const { left, width } = (currentTarget as HTMLElement).getBoundingClientRect();
    if (this.playing() || this.position()) {
      this.audio.currentTime = ((clientX - left) / width) * this.duration();
    }
  }

  private load(addresses: readonly string[]): void {
    const sources = addresses.map((src) => Object.assign(document.createElement('source'), { src }));
    // The browser tries the sources in turn, so only a failure of the last one means that no
    // format could be loaded.
    sources.at(-1)?.addEventListener('error', (error) => this.reportError('load error', error));
    this.audio.replaceChildren(...sources);
    if (sources.length) {
      this.audio.load();
    }
  }

  private reset(): void {
    this.playing.set(false);
    this.position.set(0);
  }

  private reportError(kind: string, error: unknown): void {
    this.loggerService.error(new Error(`Podcast player: ${kind}`), error);
  }

  private async play(): Promise<void> {
    const hasSound = this.addresses().length > 0;
    // Emitted before the sound starts, so true means that there is something to play, not that it
    // is heard.
    this.playedEvent.emit(hasSound);
    if (hasSound) {
      // The browser rejects `play()` when it refuses playback or when a pause interrupts the
      // start. `togglePlayPause` does not wait, so the rejection has to be caught here.
      await this.audio.play().catch((error: unknown) => this.reportError('play error', error));
    }
  }
}
