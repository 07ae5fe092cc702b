import type { ElementRef } from '@angular/core';
import {
  Component,
  DestroyRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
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
    <audio
      #audio
      preload="metadata"
      (loadedmetadata)="duration.set(audio.duration || 0)"
      (timeupdate)="position.set(audio.currentTime)"
      (seeked)="position.set(audio.currentTime)"
      (playing)="playing.set(true)"
      (pause)="playing.set(false)"
      (ended)="reset()"
      (emptied)="reset()"
    >
      @for (address of addresses(); track address) {
        <source [src]="address" (error)="$last && reportError('load error', $event)" />
      }
    </audio>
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

  protected readonly addresses = computed(() => [this.src()].flat().filter(Boolean));
  protected readonly playing = signal(false);
  protected readonly duration = signal(0);
  protected readonly position = signal(0);
  protected readonly remaining = computed(() => this.duration() - this.position());
  protected readonly progress = computed(() => (100 * this.position()) / (this.duration() || 1));
  private readonly audio = viewChild.required<ElementRef<HTMLAudioElement>>('audio');

  constructor() {
    afterRenderEffect(() => {
      if (this.addresses().length) {
        this.audio().nativeElement.load();
      }
    });
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd && this.stopOnRouteChange() && this.playing()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.stop());
    // A sound goes on without its element.
    inject(DestroyRef).onDestroy(() => this.audio().nativeElement.pause());
  }

  protected togglePlayPause(): void {
    if (this.playing()) {
      this.audio().nativeElement.pause();
      this.pausedEvent.emit();
    } else {
      void this.play();
    }
  }

  /** Back to the start, without a word. */
  stop(): void {
    const audio = this.audio().nativeElement;
    audio.pause();
    audio.currentTime = 0;
  }

  /** Where nothing was heard yet, there is nothing to look for. */
  protected scrub({ clientX, currentTarget }: MouseEvent): void {
    const { left, width } = (currentTarget as HTMLElement).getBoundingClientRect();
    if (this.playing() || this.position()) {
      this.audio().nativeElement.currentTime = ((clientX - left) / width) * this.duration();
    }
  }

  protected reset(): void {
    this.playing.set(false);
    this.position.set(0);
  }

  protected reportError(kind: string, error: unknown): void {
    this.loggerService.error(new Error(`Podcast player: ${kind}`), error);
  }

  private async play(): Promise<void> {
    const hasSound = this.addresses().length > 0;
    this.playedEvent.emit(hasSound);
    if (hasSound) {
      await this.audio()
        .nativeElement.play()
        .catch((error: unknown) => this.reportError('play error', error));
    }
  }
}
