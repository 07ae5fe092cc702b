import {
  HttpContextToken,
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandlerFn,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { withoutNulls } from './without-nulls';

/** What a client of the back end knows of the answer to its request. */
export interface ExpectedAnswer {
  /** Nothing is an answer, too: to an order, or where there may be none of what is asked for. */
  mayBeEmpty?: boolean;
  /** Members whose null says something else than that they are missing. */
  keepsNull?: readonly string[];
}

/** Requests of other origins, such as those to the map's provider, expect nothing: their answers stay as they are. */
export const EXPECTED_ANSWER = new HttpContextToken<ExpectedAnswer | null>(() => null);

/**
 * The back end writes a missing member as null, or leaves it out, and it may answer without a body. Here both ways of
 * missing become one, and a read without a body becomes a failed one, with all that failures bring: no copy in the cache,
 * and the modal that the request asks for.
 */
@Injectable({ providedIn: 'root' })
export class AnswerInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const expected = request.context.get(EXPECTED_ANSWER);
    return expected
      ? next(request).pipe(map((event) => (event instanceof HttpResponse ? settle(event, expected) : event)))
      : next(request);
  }
}

function settle(answer: HttpResponse<unknown>, { mayBeEmpty, keepsNull }: ExpectedAnswer): HttpResponse<unknown> {
  if (answer.body === null && !mayBeEmpty) {
    const { status, statusText, headers, url } = answer;
    throw new HttpErrorResponse({
      status,
      statusText,
      headers,
      url: url ?? undefined,
      error: 'The answer has no body.',
    });
  }
  return answer.clone({ body: withoutNulls(answer.body, keepsNull) });
}
