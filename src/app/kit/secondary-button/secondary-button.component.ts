/*
 * Delays the report of a tap until the line under the words is full. A tap goes to fill, which has
 * oneTap hold back other taps and then starts the line. When the line is done, its one event both
 * emits clicked and settles the promise that oneTap was given.
 */
import { Component, type OnInit, input, output } from '@angular/core';
import { outputToObservable } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';

import { oneTap } from '@core/overlays/one-tap';

import { AnimatedUnderlineComponent } from './animated-underline.component';
import { SecondaryButtonStyle } from './secondary-button-style';

/** Upper-case words over a line that fills after a tap. The tap is reported once the line is full. */
@Component({
  selector: 'app-secondary-button',
  imports: [AnimatedUnderlineComponent],
  template: `
    <button type="button" [style.color]="style().mainColor" (click)="fill(underline)">
      {{ text() }}
      <app-animated-underline #underline [underlineStyle]="underlineStyle" (animationDone)="clicked.emit()" />
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
      text-align: center;
    }
    button {
      padding: 12px 0 8px;
      font-size: 0.9333rem;
      line-height: 1.43;
      font-weight: 700;
      text-transform: uppercase;
    }
    app-animated-underline {
      margin-top: 2px;
    }
  `,
})
export class SecondaryButtonComponent implements OnInit {
  readonly style = input<SecondaryButtonStyle>(SecondaryButtonStyle.onWhiteBackground);
  readonly text = input('');
  readonly clicked = output();

  protected underlineStyle = { normalColor: '', tappedColor: '' };

  /**
   * The style input has its bound value only from here on, not in the constructor, and the
   * template first reads the line's colours after this.
   */
  ngOnInit(): void {
    const { offUnderlineColor, mainColor } = this.style();
    this.underlineStyle = { normalColor: offUnderlineColor, tappedColor: mainColor };
  }

  /** The page takes no other tap before this one is reported: both would open something. */
  protected fill(underline: AnimatedUnderlineComponent): void {
    const reported = outputToObservable(underline.animationDone);
    // If the button is destroyed while the line fills, the event never comes and the stream just
    // completes. The default value makes the promise resolve then, where firstValueFrom would
    // otherwise reject.
    void oneTap(() => firstValueFrom(reported, { defaultValue: undefined }));
    // A second call while the line is filling does nothing, so quick taps give one report.
    underline.animate();
  }
}
