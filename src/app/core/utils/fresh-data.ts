import { DestroyRef, inject, signal } from '@angular/core';
import { type Observable, Subscription, finalize } from 'rxjs';

/** Accidents, prices and free places change fast: older data is loaded again. */
const MAX_AGE_MS = 5 * 60_000;

export const isOutdated = (loadedAt: number): boolean => Date.now() - loadedAt > MAX_AGE_MS;

/** Data that a page loads and that goes out of date there. The old value stays until a newer one has arrived. */
export class FreshData<T> {
  private readonly source: () => Observable<T>;

  private readonly latest = signal<T | undefined>(undefined);
  private readonly failure = signal<unknown>(undefined);
  private loading = new Subscription();
  private isAwaited = false;
  private loadedAt = 0;

  readonly value = this.latest.asReadonly();
  /** Why the last attempt failed. */
  readonly error = this.failure.asReadonly();

  constructor(source: () => Observable<T>, owner = inject(DestroyRef)) {
    this.source = source;
    owner.onDestroy(() => this.loading.unsubscribe());
  }

  /** Loads what is missing or too old, for the beginning of a visit. */
  refresh(): void {
    if (!this.isAwaited && isOutdated(this.loadedAt)) {
      this.load();
    }
  }

  load(): void {
    this.loading.unsubscribe();
    this.isAwaited = true;
    this.failure.set(undefined);
    this.loading = this.source()
      .pipe(finalize(() => (this.isAwaited = false)))
      .subscribe({
        next: (value) => {
          this.isAwaited = false;
          this.loadedAt = Date.now();
          this.latest.set(value);
        },
        error: (error: unknown) => this.failure.set(error),
      });
  }
}
