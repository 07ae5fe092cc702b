/*
 * Puts a device cache in front of requests whose configuration, found by request and current page,
 * asks for it; other requests pass straight on. A cached answer ends the request here, otherwise
 * it goes on and its answer is stored on the way back.
 */
import { type HttpEvent, type HttpHandlerFn, type HttpRequest, HttpResponse } from '@angular/common/http';
import { Injectable, Injector, inject } from '@angular/core';
import { Router } from '@angular/router';
import { type Observable, from, of, switchMap, tap } from 'rxjs';

import type { HttpCacheService } from './http-cache.service';
import { RequestsToInterceptService } from './requests-to-intercept.service';

/** Answers from the device while a cached answer is fresh. The cache loads with the first request that asks for it. */
@Injectable({ providedIn: 'root' })
export class HttpCacheInterceptor {
  private readonly injector = inject(Injector);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly router = inject(Router);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const configuration = this.requestsToInterceptService.getRequestToIntercept(request, this.router.url);
    return configuration?.cache
      ? from(this.loadCache()).pipe(switchMap((cache) => this.answer(cache, request, next)))
      : next(request);
  }

  private answer(
    cache: HttpCacheService,
    request: HttpRequest<unknown>,
    next: HttpHandlerFn,
  ): Observable<HttpEvent<unknown>> {
    // This is a cold observable: nothing is sent until it is subscribed to, which happens below
    // when the cache has no answer.
    const fetched = next(request).pipe(
      tap((event) => {
        // Other events, such as progress, pass unstored. Failed statuses arrive as errors and do
        // not reach this callback.
        if (event instanceof HttpResponse) {
          cache.put(request, event);
        }
      }),
    );
    return from(cache.get(request)).pipe(switchMap((cached) => (cached ? of(cached) : fetched)));
  }

  private async loadCache(): Promise<HttpCacheService> {
    // The import at the top is type-only, so the service's code is loaded here. The injector is
    // kept in a field because inject() cannot be called after an await.
    const { HttpCacheService } = await import('./http-cache.service');
    return this.injector.get(HttpCacheService);
  }
}
