import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

/** Lets a tester answer requests in place of the back end, once the debug menu has set `standIn`. */
@Injectable({ providedIn: 'root' })
export class MockApiInterceptor {
  standIn?: (request: HttpRequest<unknown>, next: HttpHandlerFn) => Observable<HttpEvent<unknown>>;

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    return this.standIn ? this.standIn(request, next) : next(request);
  }
}
