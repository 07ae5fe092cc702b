import { HttpErrorResponse } from '@angular/common/http';
import { TimeoutError } from 'rxjs';

/** How far a map page is with its data. */
export enum MapStatus {
  OK = 'OK',
  LoadingData = 'LOADING_DATA',
  NetworkDisabled = 'NETWORK_DISABLED',
  ApiError = 'API_ERROR',
  BadConnection = 'BAD_CONNECTION',
}

/** Why a map page has no data, from the error of its request. */
export function mapStatusOf(error: unknown): MapStatus {
  if (error instanceof TimeoutError) {
    return MapStatus.BadConnection;
  }
  return error instanceof HttpErrorResponse && error.status === 0 ? MapStatus.NetworkDisabled : MapStatus.ApiError;
}
