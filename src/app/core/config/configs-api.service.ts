import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { ApiClient } from '@core/api/api-client';
import { API_MANAGEMENT_API_KEY, APIM_BASE_URL } from '@core/environment/environment.tokens';

/** The configuration entries that the gateway keeps for its applications. */
@Injectable({ providedIn: 'root' })
export class ConfigsApiService extends ApiClient {
  protected readonly basePath = `${inject(APIM_BASE_URL)}/v1/configs`;
  protected readonly defaultHeaders = subscriptionKeyHeader(inject(API_MANAGEMENT_API_KEY));

  getConfigs(
    application?: string | null,
    appVersion?: string | null,
    iosVersion?: string | null,
    androidVersion?: string | null,
    webVersion?: string | null,
    offset?: number | null,
    limit?: number | null,
    sort?: string | null,
  ): Observable<unknown> {
    return this.call('getConfigs', {
      method: 'GET',
      path: '/configs',
      query: { application, appVersion, iosVersion, androidVersion, webVersion, offset, limit, sort },
    });
  }

  getConfigsKvKey(key: string): Observable<unknown> {
    return this.call('getConfigsKvKey', { method: 'GET', path: '/configs/kv/{key}', required: { key } });
  }
}

/** Without a key no header is sent: the gateway then refuses the request, and its answer tells why. */
function subscriptionKeyHeader(key: string): Record<string, string> {
  return key ? { 'Ocp-Apim-Subscription-Key': key } : {};
}
