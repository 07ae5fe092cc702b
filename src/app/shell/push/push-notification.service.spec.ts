/*
 * Drives `PushNotificationService` from outside through the simulated phone and, for Android,
 * through an event on the document. `ChargeMessagesService` is the real one, loaded lazily by the
 * service, while the services behind it are mocks whose calls are counted. Because the service
 * hands back no promise for the work it starts, the expectations wait with `vi.waitFor`.
 */
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { of } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { LastPendingTransactionsService } from '@domain/billing/last-pending-transactions.service';
import { PelmElectricChargeService } from '@domain/charging/current-charge/pelm-electric-charge.service';
import { phone } from '@plugins/phone/phone';
import { IncomingLinksService } from '@shell/links/incoming-links.service';

import { PushNotificationService } from './push-notification.service';

describe('PushNotificationService', () => {
  const handleLink = vi.fn();
  const sendCTAEvent = vi.fn();
  // `reloadLastCharge` takes the first value with `firstValueFrom`, which rejects on a stream that
  // ends without one, so the mock has to emit something, if only `null`.
  const getLastPendingTransactions = vi.fn(() => of(null));
  const charge = {
    getChargeInfoAndOpenStateModal: vi.fn(),
    openStateModal: vi.fn(),
    selectDefaultEmspPlanAndGetPendingTransactions: vi.fn(),
  };

  // Each test names one platform, and the fake `Platform` says yes to that name alone. With `ios`
  // the service adds no `batchPushReceived` listener to the document; with `android` it does.
  async function start(platform: string): Promise<void> {
    TestBed.configureTestingModule({
      providers: [
        { provide: IncomingLinksService, useValue: { handleLink } },
        { provide: LastPendingTransactionsService, useValue: { getLastPendingTransactions } },
        { provide: PelmElectricChargeService, useValue: charge },
        { provide: Platform, useValue: { is: (name: string) => name === platform } },
        { provide: TrackingService, useValue: { sendCTAEvent } },
      ],
    });
    TestBed.inject(PushNotificationService).listenToPushNotifications();
    await new Promise((resolve) => setTimeout(resolve)); // by then the plugin listens
  }

  afterEach(() => {
    vi.clearAllMocks();
    // The phone is one object shared by the tests and is not renewed with the `TestBed`, so its
    // listeners have to be taken off here, or the service of an earlier test would follow later
    // messages too.
    phone.stopListening('PushNotifications');
  });

  it('opens the link of a tapped push message, counts every tap, and asks anew for a charge that has its price', async () => {
    await start('ios');
    phone.tapPush({ notificationType: 'chargeRate' });
    // This message has a link and no `notificationType`: `followCharge` does nothing with it, yet
    // the tap is still counted, which makes two.
    phone.tapPush({ 'com.batch': { l: 'https://nav.test/app/pelm?page=plus' } });

    await vi.waitFor(() => expect(sendCTAEvent).toHaveBeenCalledTimes(2));
    expect(handleLink).toHaveBeenCalledExactlyOnceWith('https://nav.test/app/pelm?page=plus');
    await vi.waitFor(() =>
      expect(charge.selectDefaultEmspPlanAndGetPendingTransactions).toHaveBeenCalledExactlyOnceWith(),
    );

    phone.receivePush({ notificationType: 'chargeRate' });
    // The first `[true]` comes from the tap on `chargeRate` above, the second from the message
    // just received. Receiving is not a tap, so the count of tracking events stays at two.
    await vi.waitFor(() => expect(getLastPendingTransactions.mock.calls).toEqual([[true], [true]]));
    expect(sendCTAEvent).toHaveBeenCalledTimes(2);
  });

  it('asks for a charge whose message came, once, and opens it with a tap, as the push service of Android tells it too', async () => {
    await start('android');
    const asked = charge.getChargeInfoAndOpenStateModal;
    phone.receivePush({ notificationType: 'chargeStart' }, 'first');
    await vi.waitFor(() => expect(asked.mock.calls).toEqual([[false, 'chargeStart']]));
    // The identifier equals that of the message received before, so the state modal opens without
    // a second request for the charge.
    phone.tapPush({ notificationType: 'chargeStart' }, 'first');
    await vi.waitFor(() => expect(charge.openStateModal).toHaveBeenCalledOnce());
    expect(asked).toHaveBeenCalledOnce();

    // `second` differs from the last received identifier, `first`, so the tap counts as a message
    // not followed yet: the charge is asked for, now with `true` as the first argument.
    const payload = { notificationType: 'chargeStop', 'google.message_id': 'second' };
    document.dispatchEvent(Object.assign(new Event('batchPushReceived'), { payload }));
    await vi.waitFor(() => expect(asked).toHaveBeenLastCalledWith(true, 'chargeStop'));
  });
});
