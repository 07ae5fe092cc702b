import { TestBed } from '@angular/core/testing';

import { TrackingService } from '@core/tracking/tracking.service';
import { phone } from '@plugins/phone/phone';
import { IncomingLinksService } from '@shell/links/incoming-links.service';

import { PushNotificationService } from './push-notification.service';

it('opens the link of a tapped push message, and counts every tap', async () => {
  const handleLink = vi.fn();
  const sendCTAEvent = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: IncomingLinksService, useValue: { handleLink } },
      { provide: TrackingService, useValue: { sendCTAEvent } },
    ],
  });
  TestBed.inject(PushNotificationService).listenToPushNotifications();
  phone.tapPush({});
  phone.tapPush({ 'com.batch': { l: 'https://nav.test/app/pelm?page=plus' } });

  await vi.waitFor(() => expect(sendCTAEvent).toHaveBeenCalledTimes(2));
  expect(handleLink).toHaveBeenCalledExactlyOnceWith('https://nav.test/app/pelm?page=plus');
});
