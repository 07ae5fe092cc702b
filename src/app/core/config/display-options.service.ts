import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { BehaviorSubject, type Observable, type Subscription, map } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';

import { ConfigService } from './config.service';
import type { DisplayOptions, NewsMessage, RatingDisplay } from './configuration';
import { isCurrent } from './is-current';
import { NewsMessageDestination } from './news-message-destination';

/** What the operator shows on chosen pages: dated messages, the mode of the area lists, the rating prompt. */
@Injectable({ providedIn: 'root' })
export class DisplayOptionsService {
  private readonly browserService = inject(BrowserService);
  private readonly configService = inject(ConfigService);
  private readonly loggerService = inject(LoggerService);
  private readonly router = inject(Router);

  private readonly displayOptions$ = new BehaviorSubject<DisplayOptions | null>(null);
  private readonly ratingDisplayOptions$ = new BehaviorSubject<RatingDisplay[]>([]);
  private configuration?: Subscription;

  /** Follows the remote configuration, fetched again at most once an hour. */
  getDisplayOptionsFromServer(): void {
    const earlier = this.configuration;
    this.configuration = this.configService
      .getPelmConfig(this.configService.isConfigCacheExpired())
      .subscribe((configuration) => {
        this.displayOptions$.next(configuration.displayOptions ?? null);
        this.ratingDisplayOptions$.next(configuration.appRatingDisplay);
      });
    earlier?.unsubscribe();
  }

  /** Null before the first configuration. */
  getDisplayOptions(): Observable<DisplayOptions | null> {
    return this.displayOptions$.asObservable();
  }

  isInvoicesRatingEnabled(): Observable<boolean> {
    return this.isEnabledRatingOption(NewsMessageDestination.Invoices);
  }

  isRatesRatingEnabled(): Observable<boolean> {
    return this.isEnabledRatingOption(NewsMessageDestination.Rates);
  }

  /** Whether the page asks for a rating; false, too, when the operator has listed the page twice. */
  isEnabledRatingOption(destination: NewsMessageDestination): Observable<boolean> {
    return this.ratingDisplayOptions$.pipe(
      map((ratings) => {
        const [rating, ...others] = ratings.filter((candidate) => candidate.destination === destination);
        return !others.length && !!rating?.enabled;
      }),
    );
  }

  /** The message that a page shows now. */
  getPageMessage(
    messages: readonly NewsMessage[] | null | undefined,
    destination: NewsMessageDestination,
  ): NewsMessage | null {
    return messages?.find((message) => message.destination === destination && isCurrent(message)) ?? null;
  }

  /** Where the link of a message leads; on the page of a travel, the parameter is its identifier. */
  getPageLink(link: string, parameter?: string): string {
    switch (link) {
      case 'travel-create':
        return '/tabs/motorway';
      case 'travel-areas':
        return parameter ? `/travel/${parameter}/areas/map` : '/tabs/motorway';
      default:
        return link;
    }
  }

  async openMessageLink(destination: string): Promise<void> {
    if (destination.startsWith('https')) {
      await this.browserService
        .open(destination)
        .catch((error: unknown) => this.loggerService.error(error, 'openMessageLink'));
    } else if (destination) {
      await this.router.navigateByUrl(destination);
    }
  }
}
