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
  /** An answer without a body is valid: after an order, or when what is asked for may not exist. */
  mayBeEmpty?: boolean;
  /** Members in which null has a meaning of its own, and so stays. */
  keepsNull?: readonly string[];
}

/** Requests to other origins, such as the map's provider, expect nothing: their answers stay as they are. */
export const EXPECTED_ANSWER = new HttpContextToken<ExpectedAnswer | null>(() => null);

/**
 * The back end sends a missing member as null or leaves it out; the app always finds it left out. A read that is
 * answered without a body becomes a failed one: it is not cached, and the modal that the request asks for opens.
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
