/** An order to the sandbox: which calls it answers otherwise than usual, and how. */
export interface Answer {
  /** Regular expression over the path and query of the call. */
  path: string;
  method?: string;
  version?: string;
  server?: string;
  status?: number;
  /** Milliseconds. */
  delay?: number;
  body?: unknown;
  once?: boolean;
}

export interface ReceivedRequest {
  server: string;
  method: string;
  url: string;
  headers: Record<string, string>;
  body?: unknown;
}

/** The sandbox of one worker: a journey gives it orders, and asks which requests it received. */
export class Sandbox {
  readonly appOrigin: string;
  readonly backEnd: string;
  readonly identity: string;

  constructor(port: number) {
    this.appOrigin = `http://localhost:${port}`;
    this.backEnd = `http://localhost:${port + 1}`;
    this.identity = `http://localhost:${port + 3}`;
  }

  answer(answer: Answer): Promise<void> {
    return this.post('answers', answer);
  }

  tokens(order: { accessTokenSeconds?: number; expireRefreshTokens?: boolean }): Promise<void> {
    return this.post('tokens', order);
  }

  /** Starts, stops or prices a charge with the pass of Hugo Delmas. */
  charge(event: 'start' | 'stop' | 'rate', minutes = 0): Promise<void> {
    return this.post('charge', { customer: 'hugo.delmas@exemple.fr', event, minutes });
  }

  reset(): Promise<void> {
    return this.post('reset', {});
  }

  /** Sends the back end a request that the app could have sent, to prepare a journey. */
  async send<T>(version: number, method: string, path: string, body: object): Promise<T> {
    const headers = { 'Content-Type': 'application/json', 'x-api-version': String(version) };
    const response = await fetch(this.backEnd + path, { method, headers, body: JSON.stringify(body) });
    return (await response.json()) as T;
  }

  async requests(path: string): Promise<ReceivedRequest[]> {
    const response = await fetch(`${this.backEnd}/sandbox/requests?path=${encodeURIComponent(path)}`);
    return (await response.json()) as ReceivedRequest[];
  }

  private async post(order: string, body: object): Promise<void> {
    const response = await fetch(`${this.backEnd}/sandbox/${order}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
    if (!response.ok) {
      throw new Error(`The sandbox refused "${order}": ${await response.text()}`);
    }
  }
}
