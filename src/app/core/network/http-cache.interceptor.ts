import { type HttpEvent, type HttpHandlerFn, type HttpRequest, HttpResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { type Observable, from, of, switchMap, tap } from 'rxjs';

import { HttpCacheService } from './http-cache.service';

/** Answers from the device while a cached answer is fresh. */
@Injectable({ providedIn: 'root' })
export class HttpCacheInterceptor {
  private readonly cacheService = inject(HttpCacheService);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    return from(this.cacheService.get(request)).pipe(
      switchMap((cached) => (cached ? of(cached) : this.fetch(request, next))),
    );
  }

  private fetch(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    return next(request).pipe(
      tap((event) => {
        if (event instanceof HttpResponse) {
          this.cacheService.put(request, event);
        }
      }),
    );
  }
}
