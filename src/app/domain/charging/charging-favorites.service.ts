import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, firstValueFrom, map } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { unlessDone } from '@core/utils/unless-done';
import { ProfileService } from '@domain/customer/profile.service';

import { ChargingBffService } from './charging-bff.service';
import type { ChargingLocation } from './charging-location';

interface Tap {
  location: ChargingLocation;
  code: number;
  isFavorite: boolean;
}

/** The favourite charging locations of a customer with the charging pass. */
@Injectable({ providedIn: 'root' })
export class ChargingFavoritesService {
  private readonly chargingBffService = inject(ChargingBffService);
  private readonly loggerService = inject(LoggerService);

  private readonly customer = signal<string | undefined>(undefined);
  private areCodesMissing = false;
  private lastRequest: Promise<unknown> = Promise.resolve();
  /** The codes of the favourites, as the back end has stored them. */
  private readonly kept = signal<readonly number[]>([]);
  /** The taps on hearts that the back end has not answered yet, oldest first. */
  private readonly taps = signal<readonly Tap[]>([]);

  /** Whether the customer can have favourites. This takes a charging pass. */
  readonly isOffered = computed(() => this.customer() !== undefined);
  /** The codes of the favourites on the map's charging tiles. A tap counts at once, unless the back end refuses it. */
  readonly codes = computed(() => this.taps().reduce(after, this.kept()));

  constructor() {
    inject(ProfileService)
      .getProfile()
      .pipe(takeUntilDestroyed())
      .subscribe(({ profile }) => void this.follow(profile?.isEmspCustomer ? profile.customerNumber : undefined));
  }

  /** The favourites in full. Here too a tap on a heart counts while the back end has not answered it. */
  async getChargingLocationFavoritesViewModel(): Promise<ChargingLocation[]> {
    const taps = new Map(this.taps().map((tap) => [tap.code, tap]));
    const kept = await firstValueFrom(this.chargingBffService.getLocationFavorites());
    return [
      ...kept.filter(({ code = '' }) => !taps.has(numberOf(code))),
      ...[...taps.values()].flatMap(({ location, isFavorite }) => (isFavorite ? location : [])),
    ];
  }

  /** The codes of the favourites. They are read again if the last attempt failed. */
  async getChargingLocationFavorites(): Promise<readonly number[]> {
    await this.lastRequest;
    if (this.areCodesMissing) {
      await this.readCodes();
    }
    return this.codes();
  }

  /** True when the location was added. */
  addChargingLocationFavorite(location: ChargingLocation): Promise<boolean> {
    return this.change(location, true);
  }

  /** True when the location was removed. */
  deleteChargingLocationFavorite(location: ChargingLocation): Promise<boolean> {
    return this.change(location, false);
  }

  private async follow(customer?: string): Promise<void> {
    if (customer !== this.customer()) {
      this.customer.set(customer);
      this.kept.set([]);
      this.taps.set([]);
    }
    await this.readCodes();
  }

  private async readCodes(): Promise<void> {
    this.areCodesMissing = !!this.customer();
    const codes =
      this.areCodesMissing && (await this.request(() => this.chargingBffService.getLocationCodeFavorites()));
    if (codes) {
      this.areCodesMissing = false;
      this.kept.set(codes.map(numberOf));
    }
  }

  private async change(location: ChargingLocation, isFavorite: boolean): Promise<boolean> {
    const { code } = location;
    if (!code) {
      return false;
    }
    const tap = { location, code: numberOf(code), isFavorite };
    this.taps.update((taps) => [...taps, tap]);
    const isTaken = await this.request(() => this.send(code, isFavorite));
    if (isTaken) {
      this.kept.update((codes) => after(codes, tap));
    }
    this.taps.update((taps) => taps.filter((other) => other !== tap));
    return !!isTaken;
  }

  /** A favourite that the back end refuses to add or to remove may have been added or removed before, on any phone. */
  private send(code: string, isFavorite: boolean): Observable<unknown> {
    const change = isFavorite
      ? this.chargingBffService.createLocationFavorite(code)
      : this.chargingBffService.deleteLocationFavorite(code);
    return change.pipe(
      map((isTaken) => {
        if (!isTaken) {
          throw new Error(`The back end refused to change the favourite ${code}`);
        }
        return isTaken;
      }),
      unlessDone(() =>
        this.chargingBffService
          .getLocationCodeFavorites()
          .pipe(map((codes) => codes.map(numberOf).includes(numberOf(code)) === isFavorite)),
      ),
    );
  }

  /** Sends requests one by one, so that the last tap counts. Undefined after a failure or a change of customer. */
  private request<T>(send: () => Observable<T>): Promise<T | undefined> {
    const customer = this.customer();
    const isHere = (): boolean => customer === this.customer();
    const answer = this.lastRequest.then(async () => {
      try {
        const answer = isHere() ? await firstValueFrom(send()) : undefined;
        return isHere() ? answer : undefined;
      } catch (error) {
        this.loggerService.error('ChargingFavoritesService - the favourites did not answer', error);
        return undefined;
      }
    });
    this.lastRequest = answer;
    return answer;
  }
}

const numberOf = (code: string): number => parseInt(code, 10);

function after(codes: readonly number[], { code, isFavorite }: Tap): readonly number[] {
  const others = codes.filter((other) => other !== code);
  return isFavorite ? [...others, code] : others;
}
