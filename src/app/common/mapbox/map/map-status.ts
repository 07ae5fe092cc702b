/** How far a map page is with its data. */
export enum MapStatus {
  OK = 'OK',
  LoadingData = 'LOADING_DATA',
  NetworkDisabled = 'NETWORK_DISABLED',
  ApiError = 'API_ERROR',
  BadConnection = 'BAD_CONNECTION',
}
