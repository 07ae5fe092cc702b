/*
 * Sets headers on an outgoing request according to its address and hands a clone to the next
 * handler. The token is settled first: the rule for the address says whether one is sent, and a
 * required token that is missing ends the request with an error. After that the language is added
 * for any address, and the version just for the back end and the gateway.
 */
import type { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { type Observable, from, switchMap } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { APIM_BASE_URL, BFF_BASE_URL, VERSION_NAME } from '@core/environment/environment.tokens';
import { LanguageService } from '@core/language/language.service';
import { expected } from '@core/logging/expected';
import { LoggerService } from '@core/logging/logger.service';

import { isWithin, tokenRule } from './token-rule';

/** Adds the language, the app's version and the customer's token, and holds back what cannot go without one. */
@Injectable({ providedIn: 'root' })
export class AuthHeadersInterceptor {
  private readonly authService = inject(AuthService);
  private readonly languageService = inject(LanguageService);
  private readonly loggerService = inject(LoggerService);
  private readonly backEnd = inject(BFF_BASE_URL);
  private readonly gateway = inject(APIM_BASE_URL);

  private readonly shortVersionName = createShortVersionName(inject(VERSION_NAME));

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    // An HttpRequest is immutable, hence the clone. When headersFor rejects, next is not called:
    // nothing is sent and the subscriber gets the error.
    return from(this.headersFor(request.url)).pipe(switchMap((setHeaders) => next(request.clone({ setHeaders }))));
  }

  private async headersFor(url: string): Promise<Record<string, string>> {
    const token = await this.tokenFor(url);
    // Spreading false, null or an empty string adds nothing, so a header whose condition fails is
    // left out instead of sent empty.
    return {
      'Accept-Language': this.languageService.getAppLanguage(),
      ...((isWithin(this.backEnd, url) || isWithin(this.gateway, url)) && {
        'x-application-version': this.shortVersionName,
      }),
      ...(token && { Authorization: `Bearer ${token}` }),
    };
  }

  private async tokenFor(url: string): Promise<string | null> {
    const rule = tokenRule(this.backEnd, url);
    // Returns before the auth service is asked, so these requests do not wait for a token.
    if (rule === 'never') {
      return null;
    }
    // A failed lookup counts as no token: an optional request still leaves without the header, a
    // required one is refused below.
    const token = await this.authService.getAccessToken().catch(() => null);
    if (!token && rule === 'required') {
      const refusal = new Error(
        'The authentication token must be defined to perform this request.' +
          `The request is not sent to the back - end. Request URL : ${url}`,
      );
      this.loggerService.warn(
        'The authentication token must be defined to perform this request.The request is not sent to the back-end.',
        `Request URL : ${url}`,
        expected(refusal),
      );
      throw refusal;
    }
    return token;
  }
}

/** "22.12.01-beta" becomes "22.12.1"; anything but three parts becomes "0.0.0". */
function createShortVersionName(version: string): string {
  // Number drops leading zeros in the patch alone, and text after its digits is ignored:
  // "22.08.03-x" gives "22.08.3". Without a match major is undefined, which selects the fallback.
  const [, major, minor, patch] = /^([^.]+)\.([^.]+)\.(\d+)/.exec(version) ?? [];
  return major ? `${major}.${minor}.${Number(patch)}` : '0.0.0';
}
