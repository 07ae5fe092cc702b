/*
 * Fetches the categories from the back end with a GET, passing `isDisplayed` on as a query
 * parameter and leaving the answer untyped.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

/** The categories of points of interest. */
@Injectable({ providedIn: 'root' })
export class CategoriesApiBffService extends BffApiV2Client {
  getAll(isDisplayed?: boolean | null): Observable<unknown> {
    return this.call('getAll', { method: 'GET', path: '/categories', query: { isDisplayed } });
  }
}
