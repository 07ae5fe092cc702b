/*
 * Takes a press on a news card, reports it to tracking and then opens the message's link. The
 * destination picks only the tracking keyword; where the press leads comes from the link and the
 * travel identifier.
 */
import { Component, inject, input } from '@angular/core';

import type { NewsMessage } from '@core/config/configuration';
import { DisplayOptionsService } from '@core/config/display-options.service';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';

/**
 * `Partial` lets a destination go without an entry: it compiles, and `openLink` counts it under
 * the fallback keyword.
 */
const TRACKING_KEYWORDS: Partial<Record<NewsMessageDestination, string>> = {
  [NewsMessageDestination.Home]: 'accueil',
  [NewsMessageDestination.TravelCreate]: 'autoroute',
  [NewsMessageDestination.TravelDisplay]: 'carnet-voyage',
};

/** A message of the operator on a page; the whole card leads to the message's link. */
@Component({
  selector: 'app-news',
  imports: [IonIcon],
  templateUrl: './news.component.html',
  styleUrl: './news.component.scss',
})
export class NewsComponent {
  private readonly displayOptionsService = inject(DisplayOptionsService);
  private readonly trackingService = inject(TrackingService);

  readonly newsData = input<NewsMessage | null>();
  /** The identifier of the travel whose page shows the message. */
  readonly linkParam = input<string | null>();

  protected openLink({ destination, link }: NewsMessage): void {
    // A message without a link is neither tracked nor opened.
    if (link) {
      const keyword = TRACKING_KEYWORDS[destination] ?? 'page-actu-inconnu';
      this.trackingService.sendCTAEvent(`/${keyword}`, `actu-${keyword}`);
      // For example, `travel-areas` with the travel `12` becomes `/travel/12/areas/map`.
      const target = this.displayOptionsService.getPageLink(link, this.linkParam() ?? undefined);
      void this.displayOptionsService.openMessageLink(target);
    }
  }
}
