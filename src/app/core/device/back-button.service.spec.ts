/*
 * Presses the phone's back button without a phone, and checks that two stacked dialogs close one
 * per press, the upper one first, while a toast lies over both. The press is an event into which
 * the listeners put their handlers, and the test then runs the one that ranks first.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { AppInsightsService } from '@core/logging/app-insights.service';
import { ModalService } from '@core/overlays/modal.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { environment } from '@env/environment';

import { BackButtonService } from './back-button.service';

@Component({ selector: 'app-dialog', template: '' })
class DialogComponent {}

/** The phone's back button runs what was registered with the highest priority. */
function pressBack(): void {
  const handlers: { priority: number; run: (goOn: () => void) => void }[] = [];
  const register = (priority: number, run: () => void) => handlers.push({ priority, run });
  // The function lies in the detail and on the event itself, so a listener finds it in either
  // place.
  document.dispatchEvent(Object.assign(new CustomEvent('ionBackButton', { detail: { register } }), { register }));
  // Only the first handler runs. If it passes the press on instead of closing a dialog, the test
  // fails here.
  handlers.sort((a, b) => b.priority - a.priority)[0].run(() => expect.fail('The page goes back'));
}

it('closes the topmost dialog first, also under a toast', async () => {
  document.body.innerHTML = '<ion-app></ion-app>';
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideIonicAngular({ animated: false }),
      provideTranslateService(),
      { provide: AppInsightsService, useValue: { logWarning() {} } },
    ],
  });
  // The constructor subscribes to the back button, so the service has to exist before the first
  // press.
  TestBed.inject(BackButtonService);
  const below = await TestBed.inject(ModalService).show(DialogComponent);
  const above = await TestBed.inject(ModalService).show(DialogComponent, {}, { id: 'above' });
  await TestBed.inject(ToastMessageService).success('Saved');
  pressBack();
  // The count below has to wait until the upper dialog has given its answer.
  await above?.answer;
  expect(document.querySelectorAll('app-dialog')).toHaveLength(1);
  pressBack();
  await below?.answer;
});
