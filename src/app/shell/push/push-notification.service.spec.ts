import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { LastPendingTransactionsService } from '@domain/billing/last-pending-transactions.service';
import { phone } from '@plugins/phone/phone';
import { IncomingLinksService } from '@shell/links/incoming-links.service';

import { PushNotificationService } from './push-notification.service';

it('opens the link of a tapped push message, counts every tap, and asks anew for a charge that has its price', async () => {
  const handleLink = vi.fn();
  const sendCTAEvent = vi.fn();
  const getLastPendingTransactions = vi.fn(() => of(null));
  TestBed.configureTestingModule({
    providers: [
      { provide: IncomingLinksService, useValue: { handleLink } },
      { provide: LastPendingTransactionsService, useValue: { getLastPendingTransactions } },
      { provide: TrackingService, useValue: { sendCTAEvent } },
    ],
  });
  TestBed.inject(PushNotificationService).listenToPushNotifications();
  phone.tapPush({ notificationType: 'chargeRate' });
  phone.tapPush({ 'com.batch': { l: 'https://nav.test/app/pelm?page=plus' } });

  await vi.waitFor(() => expect(sendCTAEvent).toHaveBeenCalledTimes(2));
  expect(handleLink).toHaveBeenCalledExactlyOnceWith('https://nav.test/app/pelm?page=plus');

  phone.receivePush({ notificationType: 'chargeStart' });
  phone.receivePush({ notificationType: 'chargeRate' });
  expect(getLastPendingTransactions.mock.calls).toEqual([[true], [true]]);
  expect(sendCTAEvent).toHaveBeenCalledTimes(2);
});
