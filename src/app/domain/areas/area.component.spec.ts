/*
 * Opens the page with four sets of inputs and checks the line under the title, the screen name
 * sent to the statistics and whether the phone is told of a full-screen page. The same area serves
 * all rows, so the differences come from the inputs alone.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { TrackingService } from '@core/tracking/tracking.service';
import { DomNativeService } from '@map/navigation/dom-native.service';
import { environment } from '@env/environment';

import { fillArea } from './area';
import { AreaComponent } from './area.component';

const area = fillArea({
  guid: '7',
  name: 'Taponas',
  isService: true,
  isOpen: false,
  isMorva: true,
  road: 'A6',
  distanceFromOrigin: 58_000,
});
/**
 * The name expected whenever no screenPath is given, or undefined is passed for it.
 */
const travelScreen = '/carnet-voyage/personnaliser-voyage/aire/detail-aire/Taponas';

// 12 400 metres show as "12 km". In the third row the distance of 0 is falsy and hides its part,
// and without a travel the 58 km from the origin stay hidden too, which leaves the road alone.
it.each([
  ['from a travel', { travelId: '1', distanceFromCurrentPosition: 12_400 }, '58 km - 12 km - A6', travelScreen],
  ['from a page with a name', { screenPath: 'préparation' }, 'A6', 'préparation/detail-aire/Taponas'],
  ['where the driver is', { screenPath: undefined, distanceFromCurrentPosition: 0 }, 'A6', travelScreen],
  ['on the way', { inNavigation: true, travelId: '1' }, undefined, travelScreen],
])('tells how far an area is that was opened %s', async (_, inputs, line, screen) => {
  const [trackScreen, sendFullScreenRect] = [vi.fn(), vi.fn()];
  TestBed.configureTestingModule({
    providers: [
      ...environment.providers,
      provideTranslateService(),
      { provide: APP_AUTH, useValue: {} },
      { provide: DomNativeService, useValue: { sendFullScreenRect } },
      { provide: TrackingService, useValue: { trackScreen, setUserProperty: vi.fn(), userProperties: {} } },
    ],
  });
  const fixture = TestBed.createComponent(AreaComponent);
  // An undefined in a row is really set, so the input's transform has to replace it; the default
  // alone would not help.
  Object.entries({ area, ...inputs }).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  // The template's line breaks are folded into single spaces. On the way there is no paragraph,
  // and the optional chaining gives the undefined that the row expects.
  expect(element.querySelector('.title > p')?.textContent.replace(/\s+/g, ' ').trim()).toBe(line);
  expect(trackScreen).toHaveBeenCalledExactlyOnceWith(screen);
  // without a line, the page lies over the phone's guidance, which must not take the touches
  expect(sendFullScreenRect).toHaveBeenCalledTimes(line ? 0 : 1);
});
