import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';

import { TrackingService } from '@core/tracking/tracking.service';
import { PushNotifications } from '@plugins/push-notifications/push-notifications';
import { IncomingLinksService } from '@shell/links/incoming-links.service';

/** What a push message carries for the app. */
interface PushData {
  /** The push service's own record, with the link to open. */
  'com.batch'?: { l?: string };
}

/** Follows the push messages that the user taps. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly document = inject(DOCUMENT);
  private readonly incomingLinksService = inject(IncomingLinksService);
  private readonly platform = inject(Platform);
  private readonly trackingService = inject(TrackingService);

  listenToPushNotifications(): void {
    if (Capacitor.isPluginAvailable('PushNotifications')) {
      void PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
        this.open(notification.data as PushData),
      );
    }
    if (this.platform.is('android')) {
      this.document.addEventListener('batchPushReceived', () => this.trackTap());
    }
  }

  private open(data: PushData): void {
    const link = data['com.batch']?.l;
    if (link) {
      void this.incomingLinksService.handleLink(link);
    }
    this.trackTap();
  }

  private trackTap(): void {
    this.trackingService.sendCTAEvent('/push-notification', 'notification-click');
  }
}
