import { HttpClient, HttpContext, HttpHeaders, HttpParams } from '@angular/common/http';
import { inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { IS_QUIET, type IsQuiet } from '@core/network/is-quiet';

import { EXPECTED_ANSWER, type ExpectedAnswer } from './answer.interceptor';
import { ApiParameterCodec } from './api-parameter-codec';
import { addToHttpParams } from './http-params';

export interface ApiOperation extends ExpectedAnswer {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** Path below the base path; `{name}` takes the encoded value of that required parameter. */
  path: string;
  /** Parameters that must not be null, in the order in which they are declared. */
  required?: Record<string, unknown>;
  /** Query parameters in the order in which they are sent. */
  query?: Record<string, unknown>;
  /** Present on operations that declare a body, whatever its value. */
  body?: unknown;
  /** False on the few operations that ask for no particular answer format. */
  accept?: boolean;
  isQuiet?: IsQuiet;
}

const CODEC = new ApiParameterCodec();

/** What all back-end clients share: how a call becomes a request. */
export abstract class ApiClient {
  private readonly http = inject(HttpClient);

  protected abstract readonly basePath: string;
  protected abstract readonly defaultHeaders: Record<string, string>;

  /** The request is sent on each subscription; a missing required parameter throws at once. */
  protected call<T>(name: string, operation: ApiOperation): Observable<T> {
    const {
      method,
      path,
      required = {},
      query,
      accept = true,
      mayBeEmpty,
      keepsNull,
      isQuiet = () => false,
    } = operation;
    for (const [parameter, value] of Object.entries(required)) {
      if (value === null || value === undefined) {
        throw new Error(`Required parameter ${parameter} was null or undefined when calling ${name}.`);
      }
    }
    const hasBody = 'body' in operation;
    return this.http.request<T>(method, this.basePath + fillIn(path, required), {
      body: operation.body,
      context: new HttpContext().set(EXPECTED_ANSWER, { mayBeEmpty, keepsNull }).set(IS_QUIET, isQuiet),
      headers: new HttpHeaders({
        ...this.defaultHeaders,
        ...(accept && { Accept: 'application/json' }),
        ...(hasBody && { 'Content-Type': 'application/json' }),
      }),
      params: query && paramsOf(query),
    });
  }
}

/** A list is sent once per element. */
function paramsOf(query: Record<string, unknown>): HttpParams {
  let params = new HttpParams({ encoder: CODEC });
  for (const [name, value] of Object.entries(query)) {
    params = [value].flat().reduce<HttpParams>((all, element) => addToHttpParams(all, element, name), params);
  }
  return params;
}

function fillIn(path: string, values: Record<string, unknown>): string {
  return path.replace(/\{(\w+)\}/g, (_, name: string) => encodeURIComponent(String(values[name])));
}
