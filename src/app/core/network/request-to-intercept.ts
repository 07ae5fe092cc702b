import type { HttpRequestMethod } from './http-request-method';

/** How a request is treated while the user stays on the page where it was registered. */
export interface RequestToIntercept {
  /** A regular expression, searched anywhere in the request's address. */
  url: string;
  httpRequestMethod: HttpRequestMethod;
  /** The router's URL when the request was registered. */
  page: string;
  /** Headers that the request must carry; without a value, any value will do. */
  requestHeaders?: Record<string, string | null>;
  openModalNetworkDisabled: boolean;
  openModalHttpError: boolean;
  /** When this is missing, a time-out opens a modal if another failure does, or if `timeout` is set. */
  openModalTimeout?: boolean;
  /** Its modal opens even when one has already told of another request of the same page and method that failed. */
  openModalForEachRequest: boolean;
  retryRequest: boolean;
  cache: boolean;
  /** In milliseconds. */
  maxCacheAge?: number;
  /** In milliseconds; 30 seconds when it is missing, as every request must end. */
  timeout?: number;
}

/** The settings that differ from the defaults: a GET of the current page that fails silently and is sent once. */
export type RequestSetup = Pick<RequestToIntercept, 'url'> & Partial<RequestToIntercept>;
