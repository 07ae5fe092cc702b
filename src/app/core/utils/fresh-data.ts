import { DestroyRef, inject, signal, untracked } from '@angular/core';
import { type Observable, Subscription } from 'rxjs';

import type { IsQuiet } from '@core/network/is-quiet';

/** Accidents, prices and free places change fast: older data is read anew. */
const MAX_AGE_MS = 5 * 60_000;

/**
 * What the app has read, and reads anew unasked. Meanwhile everybody gets what is known. A failure then changes nothing
 * and is not told, and the next visit tries again. Only a load that somebody asks for shows that it runs or has failed.
 */
export class FreshData<T> {
  private readonly source: (isQuiet: IsQuiet) => Observable<T>;
  private readonly maxAge: number;

  private readonly latest = signal<T | undefined>(undefined);
  private readonly failure = signal<unknown>(undefined);
  private answer = Subscription.EMPTY;
  /** Tells all who wait for the answer whether there is one. */
  private reading?: PromiseWithResolvers<boolean>;
  private isAsked = false;
  /** Undefined before the first attempt, zero after one that has failed. */
  private readAt?: number;

  readonly value = this.latest.asReadonly();
  /** Why the last load failed that somebody had asked for. */
  readonly error = this.failure.asReadonly();

  constructor(source: (isQuiet: IsQuiet) => Observable<T>, { maxAge = MAX_AGE_MS, owner = inject(DestroyRef) } = {}) {
    this.source = source;
    this.maxAge = maxAge;
    owner.onDestroy(() => this.answer.unsubscribe());
  }

  get isReading(): boolean {
    return !!this.reading;
  }

  /** The end of a load that somebody has asked for. Nobody else has to wait. */
  get asked(): Promise<boolean> | undefined {
    return this.isAsked ? this.reading?.promise : undefined;
  }

  /**
   * Reads what is too old or missing. At the beginning of a visit, whoever comes asks for what is missing; at any other
   * moment nobody does.
   */
  refresh({ isAsked = true } = {}): void {
    if (Date.now() - (this.readAt ?? 0) > this.maxAge) {
      void (isAsked && untracked(this.latest) === undefined ? this.load() : this.renew());
    }
  }

  /** Tries again, unasked, what could not be read. */
  retry(): void {
    if (this.readAt === 0) {
      void this.renew();
    }
  }

  /** Reads anew unasked. With `isChanged` it replaces a request that may have left before a change. */
  renew({ isChanged = false } = {}): Promise<boolean> {
    return this.read(isChanged);
  }

  /** Reads anew for somebody who waits. If a request is on its way already, he gets its answer. */
  load({ isChanged = false } = {}): Promise<boolean> {
    this.isAsked = true;
    this.failure.set(undefined);
    return this.read(isChanged);
  }

  /** Takes a value that has come another way. */
  set(value: T): void {
    this.ignoreAnswer();
    this.take(value);
  }

  /** For when the app knows more by now than a request that is on its way. */
  ignoreAnswer(): void {
    this.answer.unsubscribe();
    this.end(true);
  }

  /** Forgets everything, for when it belongs to a customer who has left. */
  clear(): void {
    this.answer.unsubscribe();
    this.latest.set(undefined);
    this.failure.set(undefined);
    this.readAt = undefined;
    this.end(false);
  }

  private read(isChanged: boolean): Promise<boolean> {
    if (this.reading && !isChanged) {
      return this.reading.promise;
    }
    this.answer.unsubscribe();
    const { promise } = (this.reading ??= Promise.withResolvers());
    this.answer = this.source(() => !this.isAsked).subscribe({
      next: (value) => this.take(value),
      error: (error: unknown) => {
        this.readAt = 0;
        if (this.isAsked) {
          this.failure.set(error);
        }
        this.end(false);
      },
      complete: () => this.end(false),
    });
    return promise;
  }

  private take(value: T): void {
    this.readAt = Date.now();
    this.latest.set(value);
    this.failure.set(undefined);
    this.end(true);
  }

  private end(hasAnswer: boolean): void {
    this.reading?.resolve(hasAnswer);
    this.reading = undefined;
    this.isAsked = false;
  }
}
