import { Component, DOCUMENT, afterNextRender, inject } from '@angular/core';

const CLOSING_DELAY_MS = 500;
/** After a sign-out, the app itself closes or reuses the window. This time is for when the app is gone. */
const ABANDONED_AFTER_MS = 30_000;

/** The page to which a sign-in returns: it hands the answer to the app's own window and closes. */
@Component({ selector: 'app-login-callback', template: '' })
export class LoginCallbackPage {
  constructor() {
    const { location, defaultView } = inject(DOCUMENT);
    afterNextRender(() => {
      const answer = location.search || location.hash;
      new BroadcastChannel('auth_channel').postMessage(answer);
      setTimeout(() => defaultView?.close(), answer ? CLOSING_DELAY_MS : ABANDONED_AFTER_MS);
    });
  }
}
