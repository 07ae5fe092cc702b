/*
 * Checks which page a link opens, by passing whole addresses to IncomingLinksService and reading
 * the calls of a fake router. The search for destinations and the stored redirection are the real
 * code, while the services that know about customers, passes and travels are fakes. These read
 * their answers from variables at the time of the call, so a test can set them after the module is
 * built.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { BackButtonService } from '@core/device/back-button.service';
import { SplashScreenService } from '@core/device/splash-screen.service';
import { LoggerService } from '@core/logging/logger.service';
import { RoutingService } from '@core/routing/routing.service';
import { InvoicesService } from '@domain/billing/invoices.service';
import { PelmElectricActivationService } from '@domain/customer/pass/pelm-electric-activation.service';
import { SavedTravelsService } from '@domain/travel/saved-travels.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';

import { IncomingLinksService } from './incoming-links.service';

describe('IncomingLinksService', () => {
  const navigate = vi.fn();
  const hide = vi.fn();
  const error = vi.fn();
  const passDestination = vi.fn();
  const loadInvoices = vi.fn();
  let isAuthorized: boolean;
  // A list is the route to open and false means there is none. A promise delays the answer, since
  // the async fake waits for it.
  let travels: string[] | false | Promise<string[]>;
  let links: IncomingLinksService;

  beforeEach(() => {
    vi.clearAllMocks();
    // Clearing the mocks forgets their calls but not their behaviour, so the default is set again
    // after a test that has replaced it.
    passDestination.mockReturnValue(['tabs', 'home']);
    isAuthorized = false;
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideTranslateService(),
        { provide: AuthService, useValue: { isAuthorized: async () => isAuthorized } },
        { provide: BackButtonService, useValue: { forgetUnlessOpen() {} } },
        { provide: Router, useValue: { navigate } },
        { provide: SplashScreenService, useValue: { hide } },
        { provide: InvoicesService, useValue: { loadInvoices } },
        { provide: LoggerService, useValue: { error } },
        {
          provide: PelmElectricActivationService,
          useValue: { getDestinationForIncomingLink: async () => passDestination() },
        },
        { provide: SavedTravelsService, useValue: { getDestinationForIncomingLinks: async () => travels } },
      ],
    });
    links = TestBed.inject(IncomingLinksService);
  });

  afterEach(() => {
    // Done here and not at the end of the test, so a failed assertion does not leave the fake
    // clock to the tests that follow.
    vi.useRealTimers();
  });

  // Each row holds the query, the page it opens, whether the destination is pending, and the query
  // parameters if there are any. A travel link without an id falls back to the motorway tab, as do
  // an unknown page and a missing one.
  it.each([
    ['page=accueil', 'tabs/home', true],
    ['page=notification-facture', 'tabs/home', true],
    ['page=en-route&id=123', 'travel/123', true],
    ['page=en-route', 'tabs/motorway', true],
    ['page=en-route-trajet-bornes&id=123', 'travel/123/charging-stations/map', true],
    ['page=en-route-roadmap-map&id=123', 'travel/123/traffic/map', true],
    ['page=assistance', 'tabs/motorway', true],
    ['page=pelm-team-presentation', 'pelm-team/presentation', true],
    ['page=pass-pelm-electric-activation', 'tabs/home', true],
    ['page=en-route-info-trafic', 'tabs/motorway', false, { area: false }],
    ['page=en-route-aires', 'tabs/motorway', false, { area: true }],
    ['page=en-route-carte-parkings', 'tabs/parking', false],
    ['page=en-route-bornes', 'tabs/electric', false],
    ['page=plus', 'tabs/home', false],
    ['page=unknown', 'tabs/motorway', false],
    ['', 'tabs/motorway', false],
  ])('"%s" opens %s and survives the start: %s', async (query, path, pending, queryParams = undefined) => {
    await links.handleLink(`https://pelm.example/app/pelm?${query}`);
    expect(navigate).toHaveBeenCalledExactlyOnceWith(path.split('/'), { queryParams });
    const routing = TestBed.inject(RoutingService);
    // A pending destination takes the place of the next redirection that is asked for. Any other
    // leaves the asked one as it is.
    expect(routing.getRedirectionCommand(['asked'])).toEqual(pending ? path.split('/') : ['asked']);
    // The stored destination serves once, so the second question gets its own answer back.
    expect(routing.getRedirectionCommand(['asked'])).toEqual(['asked']);
  });

  it('leads to all travels where the travel service says, if it does', async () => {
    // Both links go through the same service. The single navigation expected below therefore shows
    // that false opens nothing.
    for (const destination of [['travel', 'my-travels'], false] as const) {
      travels = destination && [...destination];
      await links.handleLink('pelm://app/pelm?page=tous-mes-trajets');
    }
    expect(navigate).toHaveBeenCalledExactlyOnceWith(['travel', 'my-travels'], { queryParams: undefined });
  });

  // The number is the count of covers during the wait: saved travels are awaited without one,
  // whereas the pass goes through ask, which covers the screen.
  it.each([
    ['tous-mes-trajets', 0],
    ['pass-pelm-electric-activation', 1],
  ])('opens nothing for "%s" once it has taken ten seconds, and covers the screen no longer', async (page, covers) => {
    // Has to come before the promise and the link, so that the answer after 11 seconds and the
    // limit of 10 seconds both run on the fake clock.
    vi.useFakeTimers();
    travels = new Promise((resolve) => setTimeout(resolve, 11_000, ['travel', 'my-travels']));
    passDestination.mockReturnValue(travels);
    // Not awaited, because the link is only settled once the clock is moved on below.
    void links.handleLink(`pelm://app/pelm?page=${page}`);
    const countCovers = (): number => document.querySelectorAll('.work-cover').length;
    await vi.advanceTimersByTimeAsync(9500);
    expect(countCovers()).toBe(covers);
    // At 10.5 seconds the limit of 10,000 ms has passed: the search has ended with null and the
    // cover is gone.
    await vi.advanceTimersByTimeAsync(1000);
    expect(countCovers()).toBe(0);
    // At 11.5 seconds the real answer has arrived, too late to open a page.
    await vi.advanceTimersByTimeAsync(1000);
    expect(navigate).not.toHaveBeenCalled();
  });

  it('stays where it is when nobody knows where a pass is activated', async () => {
    passDestination.mockImplementation(() => {
      throw new Error('No plans');
    });
    await links.handleLink('pelm://app/pelm?page=pass-pelm-electric-activation');
    expect(navigate).not.toHaveBeenCalled();
    // The error is caught and logged inside the search, which then yields null, so handleLink
    // itself does not reject.
    expect(error).toHaveBeenCalledOnce();
  });

  it('loads the invoices anew for a customer who is told of one, and not for a guest', async () => {
    // The loop assigns to the variable that the fake AuthService reads: first a guest, then a
    // customer.
    for (isAuthorized of [false, true]) {
      await links.handleLink('pelm://app/pelm?page=notification-facture');
    }
    // The invoices load beside the navigation and handleLink does not wait for them, so the test
    // has to.
    await vi.waitFor(() => expect(loadInvoices).toHaveBeenCalledOnce());
  });

  it('opens the account of a signed-in customer', async () => {
    isAuthorized = true;
    await links.handleLink('pelm://app/pelm?page=plus');
    // The same link leads a guest to the home tab, as a row of the table above shows.
    expect(navigate).toHaveBeenCalledWith(['tabs', 'home', 'account'], { queryParams: undefined });
  });

  it('hands other addresses to the phone, and ignores what is no address or belongs to the sign-in', async () => {
    vi.spyOn(window, 'open').mockReturnValue(null);
    phone.schemes.add('pelm.auth');
    await links.handleLink('https://partner.example/offer');
    // Contains the path of the app's links but has no scheme, so it cannot be parsed as an address
    // and is dropped.
    await links.handleLink('app/pelm?page=accueil');
    await links.handleLink('pelm.auth://?code=1&state=2');
    // Schemes do not depend on case, so the capitals must be recognised as the sign-in too.
    await links.handleLink('PELM.AUTH://?code=1&state=2');
    expect(phone.opened).toEqual(['https://partner.example/offer']);
    expect(navigate).not.toHaveBeenCalled();
    // The splash screen is hidden before the link is looked at, hence once for each of the four,
    // even those ignored.
    expect(hide).toHaveBeenCalledTimes(4);
  });
});
