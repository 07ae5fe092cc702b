import { Component, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';

import { TrackingService } from '@core/tracking/tracking.service';

import { TravelShortcutComponent } from './travel-shortcut.component';

/** The shortcut to what people write about the roads of a travel. */
@Component({
  selector: 'app-travel-tweets-btn',
  imports: [TravelShortcutComponent],
  template: `
    <app-travel-shortcut
      icon="app-feed"
      name="travel-tweets-btn"
      [disabled]="disabled()"
      (click)="openTweetsListPage()"
    />
  `,
})
export class TravelTweetsBtnComponent {
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  readonly travelId = input.required<number>();
  /** Undefined while they load. */
  readonly travelTweets = input<readonly unknown[] | null>();
  readonly disabled = input(true);
  /** The translation key of the reason why there is nothing to open. */
  readonly btnClicked = output<string>();

  protected openTweetsListPage(): void {
    const tweets = this.travelTweets();
    if (tweets === undefined || tweets?.length) {
      this.trackingService.sendCTAEvent('/carnet-voyage/', 'carnet-voyage-tweets');
      void this.router.navigate(['travel', this.travelId(), 'twitter-feed']);
    } else {
      this.btnClicked.emit('pages.travel-display.components.travel-tweets-btn.no-tweet');
    }
  }
}
