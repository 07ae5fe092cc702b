import { inject } from '@angular/core';

import { BFF_BASE_URL } from '@core/environment/environment.tokens';

import { ApiClient } from './api-client';

/** Version 2 of the back end: all versions share their paths, the header tells them apart. */
export abstract class BffApiV2Client extends ApiClient {
  protected readonly basePath = inject(BFF_BASE_URL);
  protected readonly defaultHeaders = { 'x-api-version': '2' };
}
