import type { Page } from '@playwright/test';
import { InMemoryWebStorage, OidcClient, WebStorageStateStore } from 'oidc-client-ts';

import { settings } from '../sandbox/settings.ts';
import type { Sandbox } from './sandbox.ts';

declare const pelmPhone: {
  account?: {
    signIn(hint?: string): Promise<string>;
    signOut(): Promise<string>;
    changeAccount(hint?: string): Promise<void>;
    getName(): Promise<string>;
  };
};

/** Signs customers in and out from any page, through the window of the sign-in provider. */
export class Account {
  private readonly page: Page;

  constructor(page: Page) {
    this.page = page;
  }

  /** Signs the customer in; `meanwhile` runs while the provider's window waits for the choice of a customer. */
  async signIn(customer: string, meanwhile?: () => Promise<void>): Promise<void> {
    await this.ready();
    await this.pick(customer, () => this.page.evaluate(() => pelmPhone.account!.signIn()), meanwhile);
  }

  /** Changes to another customer, which restarts the app, and waits until the app has opened its motorway tab. */
  async changeTo(customer: string): Promise<void> {
    await this.ready();
    const reloaded = this.page.waitForEvent('load');
    await this.pick(customer, () => this.page.evaluate(() => pelmPhone.account!.changeAccount()));
    await reloaded;
    await this.page.waitForURL('/tabs/motorway');
  }

  async signOut(): Promise<void> {
    await this.ready();
    const opened = this.page.waitForEvent('popup');
    const signedOut = this.page.evaluate(() => pelmPhone.account!.signOut());
    await (await opened).waitForEvent('close');
    await signedOut;
  }

  /** The customer's name, empty for a guest. */
  async name(): Promise<string> {
    await this.ready();
    return this.page.evaluate(() => pelmPhone.account!.getName());
  }

  private async ready(): Promise<void> {
    await this.page.waitForFunction(() => pelmPhone.account);
  }

  private async pick(
    customer: string,
    request: () => Promise<unknown>,
    meanwhile?: () => Promise<void>,
  ): Promise<void> {
    const opened = this.page.waitForEvent('popup');
    const requested = request();
    const provider = await opened;
    const closed = provider.waitForEvent('close');
    await meanwhile?.();
    await provider.getByRole('button', { name: customer }).click();
    await Promise.all([requested, closed]);
  }
}

/** Signs in with the provider without the app, and returns what the app would have stored on the phone. */
export async function signIn(
  page: Page,
  { appOrigin, identity }: Sandbox,
  customer: string,
): Promise<Record<string, string>> {
  const redirectUri = `${appOrigin}/tabs/home/user/callback`;
  const oidc = new OidcClient({
    authority: identity,
    client_id: settings.clientId,
    client_secret: settings.clientSecret,
    redirect_uri: redirectUri,
    scope: settings.scopes,
    stateStore: new WebStorageStateStore({ store: new InMemoryWebStorage() }),
  });
  await page.context().clearCookies(); // the provider would remember the last customer
  const signInPage = await page.request.get((await oidc.createSigninRequest({})).url);
  const button = (await signInPage.text()).split('<button').find((text) => text.includes(customer));
  const id = /value="([^"]+)"/.exec(button ?? '')?.[1];
  if (!id) {
    throw new Error(`The sign-in page does not offer ${customer}.`);
  }
  const answer = await page.request.post(signInPage.url(), { form: { customer: id } });
  const response = await oidc.processSigninResponse(answer.url());
  const tokens = {
    accessToken: response.access_token,
    idToken: response.id_token,
    refreshToken: response.refresh_token,
    scope: response.scope,
    expiresAt: response.expires_at,
  };
  return { 'pelm.tokens': JSON.stringify(tokens) };
}
