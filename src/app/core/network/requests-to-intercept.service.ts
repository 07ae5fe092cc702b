/*
 * Keeps a list of request configurations and finds the one that applies to a request. Registration
 * fills in defaults and drops duplicates by comparing fingerprints; lookup walks the list from its
 * end. Nothing in the class removes an entry, so the page stored in each one limits where it
 * applies.
 */
import type { HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';

import { HttpRequestMethod } from './http-request-method';
import type { RequestSetup, RequestToIntercept } from './request-to-intercept';

/** Holds the configurations of requests. Register one right before its request; to register it again does no harm. */
@Injectable({ providedIn: 'root' })
export class RequestsToInterceptService {
  private readonly router = inject(Router);

  readonly requestsToIntercept: RequestToIntercept[] = [];

  addRequestToIntercept(setup: RequestSetup): void {
    // `setup` is spread last, so its fields replace the defaults, including `page`.
    const configuration: RequestToIntercept = {
      httpRequestMethod: HttpRequestMethod.Get,
      page: this.router.url,
      openModalNetworkDisabled: false,
      openModalHttpError: false,
      openModalForEachRequest: false,
      retryRequest: false,
      cache: false,
      ...setup,
    };
    const added = fingerprint(configuration);
    // An equal entry keeps its old place, so registering it again gives it no precedence over
    // later ones.
    if (!this.requestsToIntercept.some((listed) => fingerprint(listed) === added)) {
      this.requestsToIntercept.push(configuration);
    }
  }

  /** The last registered configuration that matches. */
  getRequestToIntercept(request: HttpRequest<unknown>, page: string): RequestToIntercept | null {
    return (
      this.requestsToIntercept.findLast(
        (configuration) =>
          configuration.httpRequestMethod === request.method &&
          configuration.page === page &&
          new RegExp(configuration.url).test(request.url) &&
          carriesHeaders(request, configuration.requestHeaders),
      ) ?? null
    );
  }
}

/**
 * Sorting makes the order of keys irrelevant: headers `{ b: '2', a: null }` and `{ a: null, b: '2'
 * }` both give `[["a",null],["b","2"]]`. Missing headers count as an empty set.
 */
function fingerprint({ requestHeaders = {}, ...fields }: RequestToIntercept): string {
  return JSON.stringify([Object.entries(fields).sort(), Object.entries(requestHeaders).sort()]);
}

function carriesHeaders(request: HttpRequest<unknown>, wanted: RequestToIntercept['requestHeaders'] = {}): boolean {
  return Object.entries(wanted).every(([name, value]) => {
    // `getAll` returns null for an absent header, which fails even when any value would do. With
    // no wanted headers, `every` is true at once.
    const values = request.headers.getAll(name);
    return values !== null && (!value || values.includes(value));
  });
}
