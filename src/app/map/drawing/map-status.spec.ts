/*
 * Checks that a timeout, a request without an answer (status 0) and an answer with an error status
 * lead to different states.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TimeoutError } from 'rxjs';

import { MapStatus, mapStatusOf } from './map-status';

it.each([
  [new TimeoutError(), MapStatus.BadConnection],
  [new HttpErrorResponse({ status: 0 }), MapStatus.NetworkDisabled],
  [new HttpErrorResponse({ status: 500 }), MapStatus.ApiError],
])('after %s a map page is in state %s', (error, status) => expect(mapStatusOf(error)).toBe(status));
