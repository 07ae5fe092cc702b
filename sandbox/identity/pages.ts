import { escaped, page } from '../html.ts';
import { customers, nameOf, type Customer } from '../world/customers.ts';

/** Lists the test customers, the one whom the app expects first. */
export function signInPage(expected: Customer | undefined): string {
  const others = customers().filter((customer) => customer.situation && customer !== expected);
  return page(
    'Sign in',
    `<h1>Who is driving?</h1>
    <p>Test customers of the local world, without a password.</p>
    <form method="post">
      ${expected ? button(expected, 'first') : ''}
      ${others.map((customer) => button(customer)).join('')}
      <button class="quiet">Go on as a guest</button>
    </form>`,
  );
}

const button = (customer: Customer, style = ''): string =>
  `<button name="customer" value="${customer.id}" class="${style}">
    <strong>${escaped(nameOf(customer))}</strong>
    <span>${escaped(customer.situation ?? `Toll account ${customer.profile.idZimet}`)}</span>
  </button>`;

/** Sends the provider's form at once: a customer who signs out in the app has decided already. */
export const signOutPage = (form: string): string =>
  page(
    'Sign out',
    `<p>Signing out…</p>
    ${form.replace('</form>', '<input type="hidden" name="logout" value="yes" /></form>')}
    <script>document.forms[0].submit();</script>`,
  );

export const errorPage = (message: string): string =>
  page('No sign-in', `<h1>This cannot be</h1><p>The sign-in provider says: ${escaped(message)}</p>`);
