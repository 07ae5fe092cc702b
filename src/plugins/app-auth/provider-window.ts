const FEATURES = 'popup,width=480,height=820';
const CLOSED_CHECK_MS = 500;
const CLOSING_DELAY_MS = 500;

/** The timer that closes the window after a sign-out. */
let closing = 0;

/**
 * The provider's pages, in a window of their own. It opens at once, as browsers allow that only right after a tap; its
 * name is fixed, so that a sign-in after a sign-out takes over its window.
 */
export class ProviderWindow {
  private readonly view: Window | null;

  constructor() {
    clearTimeout(closing);
    this.view = window.open('about:blank', 'pelm-sign-in', FEATURES);
  }

  /** The parameters with which the provider came back, or null when the customer closed the window. */
  async visit(address: string, isAnswer: (text: string) => boolean): Promise<string | null> {
    const { view } = this;
    if (!view) {
      throw new Error('The browser blocked the sign-in window.');
    }
    const channel = new BroadcastChannel('auth_channel');
    let closedCheck = 0;
    const answer = new Promise<string | null>((resolve) => {
      channel.onmessage = ({ data }) => isAnswer(data) && resolve(data);
      closedCheck = window.setInterval(() => view.closed && resolve(null), CLOSED_CHECK_MS);
    });
    view.location.href = address;
    try {
      return await answer;
    } finally {
      clearInterval(closedCheck);
      channel.close();
    }
  }

  close(): void {
    this.view?.close();
  }

  /** Closes the window in a moment, unless a sign-in takes it over. */
  leave(): void {
    closing = window.setTimeout(() => this.close(), CLOSING_DELAY_MS);
  }
}
