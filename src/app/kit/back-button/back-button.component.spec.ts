import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';

import { BackButtonService } from '@core/device/back-button.service';
import { LoggerService } from '@core/logging/logger.service';
import { RoutingService } from '@core/routing/routing.service';

import { BackButtonComponent } from './back-button.component';

const PAGE = '/travel/1?from=home';

it.each([
  [{ defaultHref: '/' }, '', '/'],
  [{ defaultHref: '/' }, '/before', undefined],
  [{ defaultHref: '/', navigateTo: '/tabs' }, '/before', '/tabs'],
  [{ navigateTo: '/tabs', avoidNavigate: true }, '', null],
])('with %j after "%s" leads back to %s', async (inputs, previousUrl, destination) => {
  const navController = { navigateBack: vi.fn(), pop: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: Router, useValue: { url: PAGE } },
      { provide: RoutingService, useValue: { previousUrl } },
      { provide: NavController, useValue: navController },
      { provide: LoggerService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(BackButtonComponent);
  TestBed.inject(RoutingService).previousUrl = '/start'; // the page's own navigation ends
  const wentBack = vi.fn();
  fixture.componentInstance.goBackEvent.subscribe(wentBack);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();

  fixture.nativeElement.querySelector('button').click();

  expect(wentBack).toHaveBeenCalledExactlyOnceWith(true);
  expect(navController.navigateBack.mock.calls).toEqual(destination ? [[destination]] : []);
  expect(navController.pop).toHaveBeenCalledTimes(destination === undefined ? 1 : 0);
  const service = TestBed.inject(BackButtonService);
  const registered = () => service.pageHasBackButtonNavigation(PAGE)?.destinationUrl;
  expect(registered()).toBe(destination ?? undefined);
  service.registerPageBackButtonNavigation({ pageUrl: PAGE, destinationUrl: '/list' });
  fixture.destroy();
  // A button that does not lead back by itself may lie in a modal over the page.
  expect(registered()).toBe('avoidNavigate' in inputs ? '/list' : undefined);
});
