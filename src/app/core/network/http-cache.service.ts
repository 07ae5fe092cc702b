/*
 * Stores answers as JSON in the device's preferences and rebuilds them while they are young
 * enough. Reading and writing both look up the configuration by request and current page, and both
 * use the same key, made from the address and the body. Failures of the storage are logged as
 * warnings and count as a missing answer, so they do not fail the request.
 */
import { type HttpRequest, HttpResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';

import { LoggerService } from '@core/logging/logger.service';
import { Preferences } from '@plugins/preferences/preferences';

import { RequestsToInterceptService } from './requests-to-intercept.service';

/**
 * In milliseconds, as it is compared with differences of Date.now(): 200 seconds.
 */
const DEFAULT_MAX_AGE = 200_000;

interface CacheEntry {
  url: string;
  /**
   * Headers are not among the stored fields, so a rebuilt answer has none.
   */
  response: Pick<HttpResponse<unknown>, 'status' | 'statusText' | 'url' | 'body'>;
  entryTime: number;
}

/** Answers kept on the device, for the requests whose configuration asks for it. */
@Injectable({ providedIn: 'root' })
export class HttpCacheService {
  private readonly loggerService = inject(LoggerService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly router = inject(Router);

  async get(request: HttpRequest<unknown>): Promise<HttpResponse<unknown> | null> {
    const configuration = this.configurationOf(request);
    if (!configuration?.cache) {
      return null;
    }
    try {
      const { value } = await Preferences.get({ key: await keyOf(request) });
      // A missing entry becomes an empty object and fails the check below. Broken JSON, or a
      // stored "null", throws and ends in the catch.
      const { response, entryTime } = JSON.parse(value ?? '{}') as Partial<CacheEntry>;
      // With || a maximum age of 0 also means the default, not "expire at once".
      const maxAge = configuration.maxCacheAge || DEFAULT_MAX_AGE;
      // An entry exactly as old as maxAge is still served; one millisecond more and it is not.
      if (!response || typeof entryTime !== 'number' || Date.now() - entryTime > maxAge) {
        return null;
      }
      const { status, statusText, url, body } = response;
      return new HttpResponse({ status, statusText, url: url ?? undefined, body });
    } catch (error) {
      this.loggerService.warn('A cached answer could not be read', error);
      return null;
    }
  }

  /**
   * The configuration is looked up again when the answer arrives, so an answer that comes after
   * the user has moved to a page without one is not stored.
   */
  put(request: HttpRequest<unknown>, response: HttpResponse<unknown>): void {
    if (this.configurationOf(request)?.cache) {
      // Not awaited, so the caller gets the answer without waiting for the storage. write()
      // catches its own storage errors.
      void this.write(request, response);
    }
  }

  private async write(request: HttpRequest<unknown>, response: HttpResponse<unknown>): Promise<void> {
    const { status, statusText, url, body } = response;
    const entry: CacheEntry = {
      url: request.urlWithParams,
      response: { status, statusText, url, body },
      entryTime: Date.now(),
    };
    try {
      await Preferences.set({ key: await keyOf(request), value: JSON.stringify(entry) });
    } catch (error) {
      this.loggerService.warn('An answer could not be cached', error);
    }
  }

  private configurationOf(request: HttpRequest<unknown>) {
    return this.requestsToInterceptService.getRequestToIntercept(request, this.router.url);
  }
}

/**
 * The hash code is loaded on the first use of the cache. The body is part of the key, so the same
 * address with different bodies gives separate entries; a missing body counts as null.
 */
async function keyOf({ urlWithParams, body }: HttpRequest<unknown>): Promise<string> {
  const [{ md5 }, { bytesToHex, utf8ToBytes }] = await Promise.all([
    import('@noble/hashes/legacy.js'),
    import('@noble/hashes/utils.js'),
  ]);
  return bytesToHex(md5(utf8ToBytes(urlWithParams + JSON.stringify(body ?? null))));
}
