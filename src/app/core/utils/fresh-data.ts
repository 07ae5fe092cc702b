import { DestroyRef, inject, signal } from '@angular/core';
import { type Observable, Subscription, finalize } from 'rxjs';

/** Yesterday's accidents, prices and free places are no information. */
const MAX_AGE_MS = 5 * 60_000;

/** What a page loads and what grows old there. It stays as it is until there is something newer. */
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
    if (!this.isAwaited && Date.now() - this.loadedAt > MAX_AGE_MS) {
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
