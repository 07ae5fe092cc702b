/*
 * Opens the safety question in a real Ionic modal, presses one of its buttons and checks both the
 * answer and whether the area's details are asked for. The services around the modal are stubs,
 * which keeps the order of closing and opening observable.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { AppInsightsService } from '@core/logging/app-insights.service';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { NavigationService } from '@domain/guidance/navigation.service';
import { DomNativeService } from '@map/navigation/dom-native.service';

import { DriverSafetyPage } from './driver-safety.page';

it.each([
  ['a passenger', '.button', 'area', { isPassenger: true }, ['area']],
  ['a passenger who asked for no area', '.button', undefined, { isPassenger: true }, []],
  ['the driver', '.outline', 'area', { isPassenger: false }, []],
])('opens the details of an area for %s only, after it is closed', async (_, button, guid, answer, opened) => {
  // Ionic attaches its overlays to ion-app, and a fresh body also removes what an earlier row left
  // in the document.
  document.body.innerHTML = '<ion-app></ion-app>';
  const fired: string[] = [];
  // Records the guid only if no modal is left in the document, so a page that fired before closing
  // would leave the list empty and fail the first row.
  const fireMarkerChange = (id: string) => document.querySelector('ion-modal') ?? fired.push(id);
  const sendFullScreenRect = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ useSetInputAPI: true }),
      provideTranslateService(),
      { provide: AppInsightsService, useValue: {} },
      { provide: DomNativeService, useValue: { sendFullScreenRect } },
      { provide: LoggerService, useValue: {} },
      { provide: NavigationService, useValue: { fireMarkerChange } },
      { provide: TrackingService, useValue: { sendCTAEvent: vi.fn(), trackScreen: vi.fn() } },
    ],
  });
  const shown = await TestBed.inject(ModalService).show(DriverSafetyPage, { guid }, { animated: false });
  expect(sendFullScreenRect).toHaveBeenCalledOnce();
  document.querySelector<HTMLElement>(`ion-modal ${button}`)!.click();
  expect(await shown!.answer).toEqual(answer);
  // The page fires after its own wait for the closing, which may end later than the answer arrives
  // here.
  await vi.waitFor(() => expect(fired).toEqual(opened));
});
