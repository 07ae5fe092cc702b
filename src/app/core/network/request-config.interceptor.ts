/*
 * Wraps a request in the rules registered for it on the current page. `withTimeout` lies around
 * the retries, and the `tap` that opens a modal lies around both, so the user hears of the final
 * failure and not of each attempt. Requests without a configuration get just the default time-out.
 */
import {
  HttpErrorResponse,
  type HttpEvent,
  HttpEventType,
  type HttpHandlerFn,
  type HttpRequest,
} from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import {
  type Observable,
  TimeoutError,
  defer,
  from,
  merge,
  retry,
  switchMap,
  takeWhile,
  tap,
  throwError,
  timer,
} from 'rxjs';

import { HttpRequestMethod } from './http-request-method';
import { IS_QUIET } from './is-quiet';
import { NetworkService } from './network.service';
import { RequestsToInterceptService } from './requests-to-intercept.service';

const DEFAULT_TIMEOUT = 30_000;
/**
 * The waits before the second and third attempts, in milliseconds. The length of this list is also
 * the number of retries.
 */
const RETRY_DELAYS = [1_000, 3_000];

/** Applies the request's configuration: its time-out, its retries, and the modal that tells of a failure. */
@Injectable({ providedIn: 'root' })
export class RequestConfigInterceptor {
  private readonly networkService = inject(NetworkService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly router = inject(Router);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const configuration = this.requestsToInterceptService.getRequestToIntercept(request, this.router.url);
    if (!configuration) {
      return withTimeout(next(request), DEFAULT_TIMEOUT);
    }
    const { retryRequest, timeout = DEFAULT_TIMEOUT } = configuration;
    // Limited to GET, as repeating a request that changes data could apply the change twice.
    // `defer` calls `next` anew for each attempt.
    const events =
      retryRequest && request.method === HttpRequestMethod.Get
        ? this.withRetries(defer(() => next(request)))
        : next(request);
    return withTimeout(events, timeout).pipe(
      tap({
        error: (error: unknown) => {
          // The token holds a function, called when the failure occurs, so the decision can still
          // change after the request was sent. `tap` leaves the error to reach the caller either
          // way.
          if (!request.context.get(IS_QUIET)()) {
            void this.networkService.openModalFor(error, configuration);
          }
        },
      }),
    );
  }

  private withRetries(events: Observable<HttpEvent<unknown>>): Observable<HttpEvent<unknown>> {
    return events.pipe(
      retry({
        count: RETRY_DELAYS.length,
        // `attempt` starts at 1, so the first retry takes the delay at index 0. Throwing the
        // original error ends the retries early.
        delay: (error: unknown, attempt) =>
          from(this.mayPass(error)).pipe(
            switchMap((mayPass) => (mayPass ? timer(RETRY_DELAYS[attempt - 1]) : throwError(() => error))),
          ),
      }),
    );
  }

  /** Whether the same request may succeed in a moment: not while the phone knows that it is offline. */
  private async mayPass(error: unknown): Promise<boolean> {
    if (!(error instanceof HttpErrorResponse)) {
      return false;
    }
    // A 503 is tried again, a 404 is not. For status 0 the phone is asked without opening a modal;
    // if it cannot tell, the retry goes ahead.
    return error.status === 0 ? this.networkService.checkNetworkStatus(false).catch(() => true) : error.status >= 500;
  }
}

/** The answer, retries included, must come within this time. */
function withTimeout(events: Observable<HttpEvent<unknown>>, milliseconds: number): Observable<HttpEvent<unknown>> {
  const tooLate = timer(milliseconds).pipe(switchMap(() => throwError(() => new TimeoutError())));
  // Taking the response and then completing also cancels the timer; otherwise `merge` would stay
  // open and fail after a successful answer.
  return merge(events, tooLate).pipe(takeWhile(({ type }) => type !== HttpEventType.Response, true));
}
