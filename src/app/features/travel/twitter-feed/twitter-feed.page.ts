/*
 * Lists the tweets that belong to the travel in the URL and lets the user pull to reload them. The
 * identifier is read once when the page is created, and both the first load and each reload use
 * it.
 */
import { Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';

import { TweetService } from '@domain/traffic/tweet.service';
import { LoadedDirective } from '@kit/loaded/loaded.directive';
import { PageComponent } from '@kit/page/page.component';
import { FormatElapsedPipe } from '@kit/pipes/format-elapsed.pipe';

/** What people write about the roads of a saved travel. */
@Component({
  selector: 'app-twitter-feed',
  imports: [FormatElapsedPipe, IonRefresher, IonRefresherContent, LoadedDirective, PageComponent, TranslatePipe],
  templateUrl: './twitter-feed.page.html',
  styleUrl: './twitter-feed.page.scss',
})
export default class TwitterFeedPage {
  private readonly tweetService = inject(TweetService);

  private readonly travelId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('travelId')!, 10);
  /**
   * The stream depends on no parameter, so it runs once at creation and again only through
   * `reload()`.
   */
  protected readonly tweets = rxResource({ stream: () => this.tweetService.getTweetsByTravel(this.travelId) });

  protected refreshTweets({ target }: RefresherCustomEvent): void {
    // This only starts the request, so the refresher closes before the new tweets arrive. During
    // the first load `reload()` does nothing.
    this.tweets.reload();
    void target.complete();
  }
}
