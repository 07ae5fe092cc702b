/*
 * Fetches two documents through the back end client: the remote configuration, and the update
 * configuration for the given app versions.
 */
import { Injectable } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import {
  type ApplicationUpdateConfiguration,
  type PelmConfigurationGetViewModel,
  fillConfiguration,
} from './configuration';

/** The remote configuration and the updates of the app. */
@Injectable({ providedIn: 'root' })
export class ConfigApiBffService extends BffApiV2Client {
  /**
   * A configuration that lacks its lists gets empty ones here, so readers can go through them
   * without a check.
   */
  getConfigurations(): Observable<PelmConfigurationGetViewModel> {
    return this.call<PelmConfigurationGetViewModel>('getConfigurations', { method: 'GET', path: '/config' }).pipe(
      map(fillConfiguration),
    );
  }

  getApplicationUpdateConfiguration(
    iosVersion?: string | null,
    androidVersion?: string | null,
    webVersion?: string | null,
  ): Observable<ApplicationUpdateConfiguration | null> {
    // Null stands for an answer without a body, which ConfigService turns into an empty
    // configuration.
    return this.call('getApplicationUpdateConfiguration', {
      method: 'GET',
      path: '/config/application-update',
      query: { iosVersion, androidVersion, webVersion },
      mayBeEmpty: true,
    });
  }
}
