/*
 * Plays the end of an activation with a stored badge, a tap that comes before the page is entered,
 * and late events from the badge. It checks that the storage is emptied, that the login receives
 * the customer number and that no modal opens, although maintenance is announced and the badge
 * reports an error.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { BluetoothApiBffService } from '@domain/badge/bluetooth-api-bff.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';
import { Preferences } from '@plugins/preferences/preferences';

import FelicitationsPage from './felicitations.page';

it('forgets the badge, tells the sign-in who comes, and shows neither maintenance nor an error that is over', async () => {
  const error = vi.fn();
  const open = vi.fn();
  const navigateBack = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideTranslateService(),
      { provide: BluetoothApiBffService, useValue: {} },
      { provide: ConfigService, useValue: { getZimetPlannedMaintenance: () => of({ maintenanceEnabled: true }) } },
      { provide: LoggerService, useValue: { error } },
      { provide: ModalService, useValue: { open } },
      { provide: NavController, useValue: { navigateBack } },
      { provide: NetworkService, useValue: {} },
      { provide: TrackingService, useValue: { trackScreen: vi.fn(), sendCTAEvent: vi.fn() } },
    ],
  });
  // The customer number is stored as a number and must reach the login as the text '40271835'.
  await Preferences.set({ key: 'bluetoothActivationToken', value: '{"Value":"x","NuM_CLI_TEQ":40271835}' });
  await Preferences.set({ key: 'bluetoothBadgeSn', value: '3014027183560422' });
  const fixture = TestBed.createComponent(FelicitationsPage);
  await fixture.whenStable();
  // The user may tap before the page has been entered.
  fixture.nativeElement.querySelector('button.button').click();
  // The tap and the entering share one promise in the page. A second run after the first has
  // deleted the token would find no customer number and log an error.
  fixture.componentInstance.ionViewDidEnter();
  // The page disconnects only after the token and serial number are deleted, so the storage can be
  // checked right after this call.
  await vi.waitFor(() => expect(phone.calls.at(-1)).toMatchObject({ method: 'disconnect' }));
  expect((await Preferences.keys()).keys).toEqual([]);

  phone.emit('EncodageBluetooth', 'encodageActionError', { args: { error: { code: '301' } } });
  await vi.waitFor(() => expect(error).toHaveBeenCalledOnce());
  // The disconnect is logged as the second error, and then the page removes its listeners.
  phone.emit('EncodageBluetooth', 'encodagePeripheralDidDisconnect', { peripheral: { id: 'badge-1' } });
  await fixture.whenStable();
  // With the listeners gone this error is not heard, so the count stays at 2.
  phone.emit('EncodageBluetooth', 'encodageActionError', { args: { error: { code: '301' } } });
  expect(error).toHaveBeenCalledTimes(2);

  expect(navigateBack).toHaveBeenCalledWith('tabs/home/user/login', { state: { customerNum: '40271835' } });
  expect(open).not.toHaveBeenCalled();
});
