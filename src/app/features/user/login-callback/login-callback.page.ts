import { Component, DOCUMENT, afterNextRender, inject } from '@angular/core';

const CLOSING_DELAY_MS = 500;

/** Where the provider sends the sign-in window back to: hands its answer to the app's own window and closes. */
@Component({ selector: 'app-login-callback', template: '' })
export class LoginCallbackPage {
  constructor() {
    const { location, defaultView } = inject(DOCUMENT);
    afterNextRender(() => {
      const channel = new BroadcastChannel('auth_channel');
      channel.postMessage(location.search || location.hash);
      setTimeout(() => defaultView?.close(), CLOSING_DELAY_MS);
    });
  }
}
