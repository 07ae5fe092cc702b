import { HttpErrorResponse } from '@angular/common/http';
import { type MonoTypeOperatorFunction, type Observable, catchError, defer, map, of, timeout } from 'rxjs';

/** The search for the change ends after this time, as the user has already waited for the change itself. */
const LONGEST_LOOK_MS = 10_000;

/**
 * A change that failed may have been made all the same, with only its answer lost. What `findDone` then finds in the
 * back end takes the place of the answer. When it finds nothing or fails itself, the change has failed.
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

/** Does the same for a deletion, which is done when the back end no longer finds the thing. */
export function unlessGone(isGone: () => Observable<boolean>): MonoTypeOperatorFunction<unknown> {
  return unlessDone((failure) =>
    failure instanceof HttpErrorResponse && failure.status === 404 ? of(true) : isGone(),
  );
}
