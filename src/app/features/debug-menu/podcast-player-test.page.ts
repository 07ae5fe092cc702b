/*
 * Plays the same test recordings in the app's player and in the browser's audio element, for
 * comparison. Each title is combined with each format into a list of addresses; the app's player
 * gets the whole list, the audio element just the first.
 */
import { Component, inject } from '@angular/core';

import { TEST_RECORDINGS_URL } from '@core/environment/environment.tokens';
import { PodcastPlayerComponent } from '@domain/traffic/podcast-player.component';
import { PageComponent } from '@kit/page/page.component';

const TITLES = ['matin', 'route', 'peage', 'aire', 'pluie', 'arrivee'];
/**
 * Pairs of folder and file ending. The order matters: the first pair is what the browser's element
 * plays.
 */
const FORMATS = [
  ['webm-opus', 'webm'],
  ['webm-vorbis', 'webm'],
  ['mp3', 'mp3'],
];

/** Our player beside the browser's own. */
@Component({
  selector: 'app-podcast-player-test',
  imports: [PageComponent, PodcastPlayerComponent],
  template: `
    <app-page heading="Podcast player">
      <div class="blocks">
        <h2>Le lecteur de l’application</h2>
        @for (track of tracks; track track.title) {
          <div class="card">
            <i>{{ track.title }}</i>
            <app-podcast-player [src]="track.src" />
          </div>
        }
        <h2>L’élément audio du navigateur</h2>
        @for (track of tracks; track track.title) {
          <p>{{ track.title }}</p>
          <audio controls [src]="track.src[0]">Your browser does not support the <code>audio</code> element.</audio>
        }
      </div>
    </app-page>
  `,
  styles: `
    .card {
      padding: 16px;
    }
    audio {
      width: 100%;
    }
  `,
})
export default class PodcastPlayerTestPage {
  /**
   * Must stay above `tracks`, since fields are initialised in order.
   */
  private readonly address = inject(TEST_RECORDINGS_URL);

  /**
   * For "matin" the first address ends in `/podcasts/webm-opus/matin.webm` and the last in
   * `/podcasts/mp3/matin.mp3`.
   */
  protected readonly tracks = TITLES.map((title) => ({
    title,
    src: FORMATS.map(([folder, ending]) => `${this.address}/podcasts/${folder}/${title}.${ending}`),
  }));
}
