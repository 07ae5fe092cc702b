import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';

import { DEVELOPMENT_ORIGIN } from '@core/environment/environment.tokens';
import { environment } from '@env/environment';
import type { AppAuth } from '@plugins/app-auth/app-auth';
import { browserPlugin } from '@plugins/phone/browser-plugin';
import { phone } from '@plugins/phone/phone';

import { APP_AUTH } from './app-auth.token';
import { OidcService } from './oidc.service';

describe('OidcService', () => {
  // Not reset between the tests, which is why they look at the last call only.
  const authorizationRequest = vi.fn(async () => {});
  let oidc: OidcService;

  function start(href = 'http://localhost:8100/tabs/home'): void {
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: APP_AUTH, useValue: browserPlugin<AppAuth>('AppAuth', { authorizationRequest }) },
        { provide: DEVELOPMENT_ORIGIN, useValue: 'http://localhost:8100' },
        { provide: DOCUMENT, useValue: new Proxy(document, withLocation({ href })) },
      ],
    });
    oidc = TestBed.inject(OidcService);
  }
  const tell = (event: string): void => phone.emit('AppAuth', event);

  // `phone` outlives a single test, so the listeners of one test have to go before the next emits
  // its events.
  afterEach(() => phone.stopListening('AppAuth'));

  // The development origin and an ordinary web address both come back to the callback page on port
  // 8100. The two localhost addresses without a port come back through the app's own scheme.
  it.each([
    ['http://localhost:8100/tabs/home', 'http://localhost:8100/tabs/home/user/callback'],
    ['https://nav.test/', 'http://localhost:8100/tabs/home/user/callback'],
    ['http://localhost/tabs/home', 'pelm.auth://'],
    ['capacitor://localhost/tabs/home', 'pelm.auth://'],
  ])('from %s comes back to %s', async (href, redirectURL) => {
    start(href);
    // An empty hint must leave `login_hint` out: the expected extras hold the language alone, and
    // a hint of "" among them would fail the comparison.
    await oidc.authorizationRequest('', 'fr');
    expect(authorizationRequest).toHaveBeenLastCalledWith(
      expect.objectContaining({ redirectURL, extras: { ui_locales: 'fr' } }),
    );
  });

  it('tells the provider whom to expect', async () => {
    start();
    await oidc.authorizationRequest('7204', 'de');
    expect(authorizationRequest).toHaveBeenLastCalledWith(
      expect.objectContaining({ extras: { login_hint: '7204', ui_locales: 'de' } }),
    );
  });

  // One outcome closes the request for all three callbacks. After the cancellation the success
  // goes unheard, and "replaced" does not appear because the second registration took its place.
  it('lets only the first outcome of a request through, to the callback registered last', async () => {
    start();
    const outcomes: string[] = [];
    await oidc.onAuthenticationSuccess(() => outcomes.push('replaced'));
    await oidc.onAuthenticationSuccess(() => outcomes.push('success'));
    await oidc.onAuthenticationFailed(() => outcomes.push('failed'));
    await oidc.onAuthenticationCancelled(() => outcomes.push('cancelled'));

    tell('authenticationCancelled');
    tell('authenticationSuccess');
    expect(outcomes).toEqual(['cancelled']);

    // Registering again opens the way for the outcome of the next request.
    await oidc.onAuthenticationSuccess(() => outcomes.push('next success'));
    tell('authenticationSuccess');
    expect(outcomes).toEqual(['cancelled', 'next success']);
  });

  // Unlike the outcomes of a request, this callback survives its first event: of the three events
  // sent, the two before the clearing are counted.
  it('keeps listening to new tokens until told to stop', async () => {
    start();
    const callback = vi.fn();
    await oidc.onTokenRequestPerformed(callback);
    tell('tokenRequestPerformed');
    tell('tokenRequestPerformed');
    oidc.clearTokenRequestPerformed();
    tell('tokenRequestPerformed');
    expect(callback).toHaveBeenCalledTimes(2);
  });

  it('asks the gateway what kind of customer an address belongs to', () => {
    start();
    // HttpClient sends nothing until somebody subscribes. The plus sign has to arrive as %2B,
    // because a bare one in a query is commonly read as a space.
    oidc.getLoginStatus('a+b@exemple.fr').subscribe();
    const { request } = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.endsWith('/authentification/v1/account/loginStatus?email=a%2Bb%40exemple.fr'),
    );
    expect([request.method, request.body, request.headers.get('Content-Type')]).toEqual([
      'POST',
      null,
      'multipart/form-data',
    ]);
  });
});

/** The document as it is, but for its address. */
const withLocation = (location: object): ProxyHandler<Document> => ({
  // Only `location` is replaced. Other properties are read with the real document as receiver, and
  // functions are bound to it, because DOM getters and methods reject a proxy as `this`.
  get: (target, name) => {
    const value: unknown = name === 'location' ? location : Reflect.get(target, name, target);
    return typeof value === 'function' ? value.bind(target) : value;
  },
});
