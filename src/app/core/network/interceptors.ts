import type { HttpInterceptorFn } from '@angular/common/http';
import { type Type, inject } from '@angular/core';

import { AnswerInterceptor } from '@core/api/answer.interceptor';

import { AuthHeadersInterceptor } from './auth-headers.interceptor';
import { HttpCacheInterceptor } from './http-cache.interceptor';
import { MockApiInterceptor } from './mock-api.interceptor';
import { RequestConfigInterceptor } from './request-config.interceptor';

/**
 * Resolves the class at each request, within the injection context that Angular provides for
 * interceptor functions.
 */
const through =
  (interceptor: Type<{ intercept: HttpInterceptorFn }>): HttpInterceptorFn =>
  (request, next) =>
    inject(interceptor).intercept(request, next);

/** In the order in which a request passes them; its answer comes back the other way. */
export const interceptors = [
  through(HttpCacheInterceptor),
  through(RequestConfigInterceptor),
  through(AnswerInterceptor),
  through(AuthHeadersInterceptor),
  through(MockApiInterceptor),
];
