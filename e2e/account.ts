import type { Page } from '@playwright/test';

declare const pelmPhone: {
  account?: {
    signIn(hint?: string): Promise<string>;
    signOut(): Promise<string>;
    changeAccount(hint?: string): Promise<void>;
    getName(): Promise<string>;
  };
};

/** Signing in and out from whatever page, through the real provider's window. */
export class Account {
  private readonly page: Page;

  constructor(page: Page) {
    this.page = page;
  }

  /** Something may happen while the provider waits for the customer. */
  async signIn(customer: string, meanwhile?: () => Promise<void>): Promise<void> {
    await this.ready();
    await this.pick(customer, () => this.page.evaluate(() => pelmPhone.account!.signIn()), meanwhile);
  }

  /** The page loads anew as the other customer. Each start ends on the motorway tab, and would lead away from a visit. */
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

  /** Empty for a guest. */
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

/** Signs in, and goes to the home tab. */
export async function openHome(page: Page, customer: string): Promise<void> {
  await new Account(page).signIn(customer);
  await page.locator('#tab-button-home').click();
}
