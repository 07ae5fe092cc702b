import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';
import { firstValueFrom } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { LastPendingTransactionsService } from '@domain/billing/last-pending-transactions.service';
import { PushNotifications } from '@plugins/push-notifications/push-notifications';
import { IncomingLinksService } from '@shell/links/incoming-links.service';

import { PushNotificationType } from './push-notification-type';

/** What a push message carries for the app. */
interface PushData {
  notificationType?: string;
  /** The push service's own record, with the link to open. */
  'com.batch'?: { l?: string };
}

/** Follows what push messages tell, and the links of those that the user taps. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly document = inject(DOCUMENT);
  private readonly incomingLinksService = inject(IncomingLinksService);
  private readonly lastPendingTransactionsService = inject(LastPendingTransactionsService);
  private readonly platform = inject(Platform);
  private readonly trackingService = inject(TrackingService);

  listenToPushNotifications(): void {
    if (Capacitor.isPluginAvailable('PushNotifications')) {
      void PushNotifications.addListener('pushNotificationReceived', ({ data }) => this.follow(data as PushData));
      void PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
        this.open(notification.data as PushData),
      );
    }
    if (this.platform.is('android')) {
      this.document.addEventListener('batchPushReceived', (event) => {
        this.follow((event as Event & { payload?: PushData }).payload);
        this.trackTap();
      });
    }
  }

  private open(data: PushData): void {
    const link = data['com.batch']?.l;
    if (link) {
      void this.incomingLinksService.handleLink(link);
    }
    this.follow(data);
    this.trackTap();
  }

  /** The price of the last charge has become known. */
  private follow(data?: PushData): void {
    if (data?.notificationType === PushNotificationType.ChargeRate) {
      void firstValueFrom(this.lastPendingTransactionsService.getLastPendingTransactions(true));
    }
  }

  private trackTap(): void {
    this.trackingService.sendCTAEvent('/push-notification', 'notification-click');
  }
}
