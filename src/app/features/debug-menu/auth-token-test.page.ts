/*
 * Lists four requests to the sign-in service and shows the latest answer as indented JSON, which
 * can be copied. The buttons are built from the list, so a new request needs only a new entry
 * there.
 */
import { Component, inject, signal } from '@angular/core';

import { OidcService } from '@core/auth/oidc.service';
import { LoggerService } from '@core/logging/logger.service';
import { PageComponent } from '@kit/page/page.component';

/** What the sign-in holds about the customer. */
@Component({
  selector: 'app-auth-token-test',
  imports: [PageComponent],
  template: `
    <app-page backUrl="/debug" heading="Auth Token Viewer">
      <div class="blocks">
        @for (request of requests; track request.label) {
          <button type="button" class="button outline" (click)="show(request.ask)">{{ request.label }}</button>
        }
        @if (data(); as data) {
          <pre class="card">{{ data }}</pre>
          <button type="button" class="button" (click)="copy()">Copier</button>
        }
      </div>
    </app-page>
  `,
  styles: `
    pre {
      margin: 0;
      padding: 16px;
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
})
export default class AuthTokenTestPage {
  private readonly loggerService = inject(LoggerService);
  private readonly oidcService = inject(OidcService);

  /**
   * Each entry holds a function rather than a result, so every click asks the service anew.
   */
  protected readonly requests = [
    { label: 'Get State', ask: () => this.oidcService.getState() },
    { label: 'Get User Info', ask: () => this.oidcService.getUserInfo() },
    { label: 'Get Id Token', ask: () => this.oidcService.getDecodedIdToken() },
    { label: 'Get Access Token', ask: () => this.oidcService.getDecodedAccessToken() },
  ];
  protected readonly data = signal('');

  protected async show(ask: () => Promise<object>): Promise<void> {
    // The text is replaced only when the answer has arrived. If the request fails, the previous
    // answer stays on the page.
    this.data.set(JSON.stringify(await ask(), null, 2));
  }

  /** Copies the shown text as one line. */
  protected async copy(): Promise<void> {
    // JSON escapes line breaks inside values, so the ones removed here come from the formatting
    // alone and the text remains valid JSON. The indentation stays: {"a": 1}, shown on three
    // lines, is copied with two spaces after the brace.
    await navigator.clipboard
      .writeText(this.data().replaceAll('\n', ''))
      .catch((error: unknown) => this.loggerService.warn('Copy to clipboard failed.', error));
  }
}
