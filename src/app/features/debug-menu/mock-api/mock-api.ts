/** The calls of the back end that a tester can switch. */
export enum MockApiId {
  PendingTransactions,
  Invoices,
  Plan,
  Profile,
  Peage,
  TravelAreas,
  TrafficAlertEligibility,
  TrafficAlertCrud,
  TrafficAlertGet,
  TrafficEventGet,
}

/** What a call answers instead of the back end. */
export interface MockResponse {
  name: string;
  /** Missing for the back end’s own answer. */
  value?: unknown;
}

export interface MockApiConfig {
  /** Looked for in the address without its query. */
  url: RegExp;
  /** Looked for in the query, where the address alone does not tell. */
  query?: RegExp;
  up: boolean;
  simulateSlowResponse: boolean;
  /** Which of the responses; "nominal" is the back end’s own. */
  response: string;
  responses: Readonly<Record<string, MockResponse>>;
}
