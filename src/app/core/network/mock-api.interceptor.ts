import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

/**
 * Lets a tester answer requests in place of the back end. The debug menu sets `standIn`; without it every request
 * passes.
 */
@Injectable({ providedIn: 'root' })
export class MockApiInterceptor {
  standIn?: (request: HttpRequest<unknown>, next: HttpHandlerFn) => Observable<HttpEvent<unknown>>;

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    return this.standIn ? this.standIn(request, next) : next(request);
  }
}
