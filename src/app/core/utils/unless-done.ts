import { HttpErrorResponse } from '@angular/common/http';
import { type MonoTypeOperatorFunction, type Observable, catchError, defer, map, of, timeout } from 'rxjs';

/** Whoever waits for it has waited for the change before. */
const LONGEST_LOOK_MS = 10_000;

/**
 * A change that failed may have been made all the same, and only its answer is lost: what is found there now takes the
 * answer's place. Where nothing is found, or nobody can tell, the change has failed as before.
 */
export function unlessDone<T, Found extends T = T>(
  findDone: (failure: unknown) => Observable<Found | null | undefined | false>,
): MonoTypeOperatorFunction<T> {
  return catchError((failure: unknown) =>
    defer(() => findDone(failure)).pipe(
      timeout(LONGEST_LOOK_MS),
      catchError(() => of(null)),
      map((found) => {
        if (!found) {
          throw failure;
        }
        return found;
      }),
    ),
  );
}

/** The same for a deletion: what the back end does not find is gone. */
export function unlessGone(isGone: () => Observable<boolean>): MonoTypeOperatorFunction<unknown> {
  return unlessDone((failure) =>
    failure instanceof HttpErrorResponse && failure.status === 404 ? of(true) : isGone(),
  );
}
