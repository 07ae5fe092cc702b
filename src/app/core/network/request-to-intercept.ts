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
  /** Without it, a time-out opens a modal where another failure does and where a time is set. */
  openModalTimeout?: boolean;
  /** Its modals open even after another request of the same page and method has shown one. */
  openModalForEachRequest: boolean;
  retryRequest: boolean;
  cache: boolean;
  /** In milliseconds, like the timeout. */
  maxCacheAge?: number;
  /** 30 seconds without one: every request ends. */
  timeout?: number;
}

/** What differs from the usual: a GET that fails silently, once, on the page where the user is. */
export type RequestSetup = Pick<RequestToIntercept, 'url'> & Partial<RequestToIntercept>;
