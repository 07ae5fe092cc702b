/*
 * Keeps a history of visits and answers per page and derives from it whether the prompt may
 * appear. The history is read from storage once and then held as a promise that the operations
 * await. Adding a date changes the held list and writes it back whole. The check combines that
 * history with sign-in and the operator's setting, and does not store anything itself, so callers
 * record the visit separately.
 */
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { DisplayOptionsService } from '@core/config/display-options.service';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { LoggerService } from '@core/logging/logger.service';
import { StorageKey } from '@core/storage/storage-key';
import { StorageService } from '@core/storage/storage.service';
import { diffDays } from '@core/utils/dates';

import {
  ANSWER_DATES,
  type RatingConfig,
  type RatingDates,
  type RatingDestination,
  emptyRatingConfig,
} from './rating-config';

/** Earlier visits that a page needs before it asks. */
const USES_NEEDED = { [NewsMessageDestination.Invoices]: 1, [NewsMessageDestination.Rates]: 2 };
/**
 * A visit exactly this many days ago no longer counts.
 */
const USE_COUNTS_FOR_DAYS = 60;
/**
 * Must be at least the highest number in USES_NEEDED. If a page needed three visits while two
 * dates are kept, it would not ask at all.
 */
const DATES_KEPT = 2;

/** Decides when a customer is asked for a rating: after some use, and not again for half a year after an answer. */
@Injectable({ providedIn: 'root' })
export class RatingService {
  private readonly authService = inject(AuthService);
  private readonly displayOptionsService = inject(DisplayOptionsService);
  private readonly loggerService = inject(LoggerService);
  private readonly storageService = inject(StorageService);

  private daysSinceAnswerThreshold = 180;
  /** Every operation waits for what is stored, so that none overwrites it. */
  private ratingConfigsByDestinations?: Promise<RatingConfig[]>;

  /** Reads what is stored, the first time. */
  loadRatingConfig(): Promise<RatingConfig[]> {
    // Holds the promise rather than its result, so calls that come during the read share that read
    // and get the same array.
    this.ratingConfigsByDestinations ??= this.readRatingConfigs();
    return this.ratingConfigsByDestinations;
  }

  async isEnabled(destination: RatingDestination): Promise<boolean> {
    const configs = await this.loadRatingConfig();
    // All four are worked out even if the first already fails, so that the log below tells the
    // whole reason, with lines such as 'isEnabledByUse: false'.
    const conditions = {
      isEnabledByAuthentication: await this.authService.isAuthorized(),
      isEnabledByApiConfig: await this.isEnabledByApiConfig(destination),
      isEnabledByAlreadyAnswered: this.isEnabledByAlreadyAnswered(configs),
      isEnabledByUse: this.isEnabledByUse(configs, destination),
    };
    Object.entries(conditions).forEach(([name, isMet]) => this.loggerService.info(`${name}: ${isMet}`));
    return Object.values(conditions).every(Boolean);
  }

  setLastFeatureUseDate(destination: RatingDestination, date: Date): Promise<void> {
    return this.addDate(destination, 'lastFeatureUseDates', date);
  }

  setLastRatingLaterAnswerDate(destination: RatingDestination, date: Date): Promise<void> {
    return this.addDate(destination, 'lastRatingLaterAnswerDates', date);
  }

  setLastRatingYesAnswerDate(destination: RatingDestination, date: Date): Promise<void> {
    return this.addDate(destination, 'lastRatingYesAnswerDates', date);
  }

  setLastRatingNoAnswerDate(destination: RatingDestination, date: Date): Promise<void> {
    return this.addDate(destination, 'lastRatingNoAnswerDates', date);
  }

  async removeRatingConfig(destination: RatingDestination): Promise<void> {
    const configs = await this.loadRatingConfig();
    // The filtered copy takes the place of the held list, and pages without an entry simply start
    // anew at their next date.
    await this.saveRatingConfigs(configs.filter((config) => config.destination !== destination));
  }

  /** Sets how many days must pass after any of the three answers. The number holds until the app stops. */
  setDaysSinceLaterRatingThreshold(days: number): void {
    this.daysSinceAnswerThreshold = days;
  }

  getDaysSinceLaterRatingThreshold(): number {
    return this.daysSinceAnswerThreshold;
  }

  private isEnabledByApiConfig(destination: RatingDestination): Promise<boolean> {
    // Takes the first value and lets go of the stream; one that ends without a value makes the
    // promise fail. Whatever is not Invoices is treated as Rates, so a further destination needs
    // its own branch here.
    return firstValueFrom(
      destination === NewsMessageDestination.Invoices
        ? this.displayOptionsService.isInvoicesRatingEnabled()
        : this.displayOptionsService.isRatesRatingEnabled(),
    );
  }

  /** An answer on one page counts for all. */
  private isEnabledByAlreadyAnswered(configs: RatingConfig[]): boolean {
    // Takes the newest date of each kind on each page, which relies on the lists being oldest
    // first. Empty lists add nothing, and a customer without any answer passes. With a later 200
    // days ago and a yes 10 days ago the result is false, as 10 is below 180.
    return configs
      .flatMap((config) => ANSWER_DATES.flatMap((dates) => config[dates].slice(-1)))
      .every((answer) => diffDays(answer, new Date()) >= this.daysSinceAnswerThreshold);
  }

  private isEnabledByUse(configs: RatingConfig[], destination: RatingDestination): boolean {
    // A page without an entry counts as not visited.
    const uses = configs.find((config) => config.destination === destination)?.lastFeatureUseDates ?? [];
    // On Rates, visits 61 and 3 days ago leave one recent visit where two are needed, so the page
    // does not ask.
    const recent = uses.filter((use) => diffDays(use, new Date()) < USE_COUNTS_FOR_DAYS);
    return recent.length >= USES_NEEDED[destination];
  }

  private async addDate(destination: RatingDestination, dates: RatingDates, date: Date): Promise<void> {
    // After this wait the entry is found, changed and put back in one go. Overlapping calls of
    // this method share the array, so the second finds the entry that the first has pushed.
    const configs = await this.loadRatingConfig();
    let config = configs.find((candidate) => candidate.destination === destination);
    if (!config) {
      config = emptyRatingConfig(destination);
      configs.push(config);
    }
    // Appends without sorting, so dates must be handed in as they occur. From [a, b] and a new c,
    // [b, c] is kept.
    config[dates] = [...config[dates], date].slice(-DATES_KEPT);
    await this.saveRatingConfigs(configs);
  }

  private async saveRatingConfigs(configs: RatingConfig[]): Promise<void> {
    // Set before the write, so that operations starting meanwhile already see the new list.
    this.ratingConfigsByDestinations = Promise.resolve(configs);
    await this.storageService.set(StorageKey.RatingConfig, configs);
  }

  /** A history that cannot be read counts as empty. */
  private async readRatingConfigs(): Promise<RatingConfig[]> {
    try {
      const stored = await this.storageService.get<RatingConfig[]>(StorageKey.RatingConfig);
      // Nothing stored gives an empty list. An error in parseDates also lands in the catch below,
      // so one unreadable entry discards the whole history, and the next save replaces it.
      return (stored ?? []).map(parseDates);
    } catch (error) {
      this.loggerService.warn('The history of the rating prompt cannot be read', error);
      return [];
    }
  }
}

/**
 * Turns the text that JSON makes of dates back into Date objects. It fills a fresh entry, so
 * unknown stored fields are left behind, and throws if a list is missing or holds something that
 * is no date.
 */
function parseDates(stored: RatingConfig): RatingConfig {
  const config = emptyRatingConfig(stored.destination);
  for (const dates of [...ANSWER_DATES, 'lastFeatureUseDates'] as const) {
    config[dates] = stored[dates].map((text) => new Date(text));
    // An unreadable text does not make Date throw but gives a date whose time is NaN, which would
    // fail every later comparison without a word.
    if (config[dates].some((date) => Number.isNaN(date.getTime()))) {
      throw new Error(`Not a list of dates: ${dates}`);
    }
  }
  return config;
}
