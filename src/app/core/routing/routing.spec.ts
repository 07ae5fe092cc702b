/*
 * Runs real navigations with `RootNavController` in the place of Ionic's controller, and checks
 * what the routing services make of them. The last route takes whatever address the others do not
 * match, so the tests can use paths freely. `observeRouter` runs before each test, since
 * addresses, title and tab bar depend on it.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Title } from '@angular/platform-browser';
import { Router, provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { AppStartupService } from '@core/device/app-startup.service';

import { RootNavController } from './root-nav-controller';
import { RoutingService } from './routing.service';
import { TabsService } from './tabs.service';

@Component({ template: '' })
class AnyPage {}

describe('routing', () => {
  let router: Router;
  let routing: RoutingService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useClass: RootNavController },
        provideRouter([
          { path: '', redirectTo: '/tabs/home', pathMatch: 'full' },
          { path: 'tabs/home/account', component: AnyPage, data: { title: 'Compte', hideTabs: true } },
          { path: '**', component: AnyPage },
        ]),
      ],
    });
    router = TestBed.inject(Router);
    routing = TestBed.inject(RoutingService);
    routing.observeRouter();
  });

  it('goes where a pending link leads, once, instead of home, however late', async () => {
    routing.setRedirection(['travel', '123']);
    // Navigations that bypass `navigateToPage` leave the redirection pending, even the one to the
    // very page it names.
    for (const url of ['/travel/123', '/tabs/home/user/login']) {
      await router.navigateByUrl(url);
    }
    await routing.goToGuestHomepage();
    expect(router.url).toBe('/travel/123');
    // The redirection was used up by the call before, so this one reaches its own page.
    await routing.goToGuestHomepage();
    expect(router.url).toBe('/tabs/motorway');
    await routing.goToAuthenticatedHomepage();
    expect(router.url).toBe('/tabs/home');
  });

  it('leads forward after a way back to the page that was open already', async () => {
    const navController = TestBed.inject(NavController);
    await router.navigateByUrl('/tabs/home');
    // The router skips a navigation to the open page, so no page takes up the direction "back". If
    // it were kept, the next navigation would use it.
    await navController.navigateBack('/tabs/home');
    await router.navigateByUrl('/tabs/home/account');
    // No outlet is rendered here, so the test itself takes the transition that an opening page
    // would take.
    expect(navController.consumeTransition().direction).toBe('forward');
  });

  it('signals the first start view, once', async () => {
    const signal = vi.fn();
    TestBed.inject(AppStartupService).startViewReadySub.subscribe(signal);
    // None of these is a start view as asked for: `/` ends at `/tabs/home` but is reported as `/`,
    // and the query sets the last one apart.
    for (const url of ['/', '/travel', '/tabs/motorway?area=true']) {
      await router.navigateByUrl(url);
    }
    expect(signal).not.toHaveBeenCalled();
    for (const url of ['/tabs/motorway', '/travel', '/tabs/home/user/login']) {
      await router.navigateByUrl(url);
    }
    expect(signal).toHaveBeenCalledOnce();
  });

  it('keeps the last two addresses as they were asked for, and the title of the page', async () => {
    await router.navigateByUrl('/');
    expect(TestBed.inject(Title).getTitle()).toBe('Pelm Nav');
    await router.navigateByUrl('/tabs/home/account');
    expect([routing.previousUrl, routing.currentUrl]).toEqual(['/', '/tabs/home/account']);
    expect(TestBed.inject(Title).getTitle()).toBe('Compte');
  });

  it('hides the tab bar on pages that say so', async () => {
    const tabs = TestBed.inject(TabsService);
    let visible: boolean | undefined;
    tabs.tabsVisibility().subscribe((value) => (visible = value));
    const open = async (url: string) => {
      await router.navigateByUrl(url);
      return visible;
    };
    expect(await open('/tabs/home/account')).toBe(false);
    expect(await open('/tabs/home')).toBe(true);
    tabs.ignoreHideTabsOnce();
    // The bar stays as the page before left it, although this route asks to hide it.
    expect(await open('/tabs/home/account')).toBe(true);
    // The query makes the address a new one. The same address again would be skipped, and no route
    // data would follow.
    expect(await open('/tabs/home/account?again')).toBe(false);
    tabs.setTabsVisibility(true);
    expect(visible).toBe(true);
  });
});
