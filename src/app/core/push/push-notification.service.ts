/*
 * Sends a tracking event when the user acts on a push message, whose content is not read.
 */
import { Injectable, inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { PushNotifications } from '@plugins/push-notifications/push-notifications';

/** What happens when a push message is tapped. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly trackingService = inject(TrackingService);

  /**
   * The listener is not kept for removal, and a second call would register another one.
   */
  async listenToPushNotifications(): Promise<void> {
    // Without the plugin, nothing is registered and the promise still resolves.
    if (Capacitor.isPluginAvailable('PushNotifications')) {
      await PushNotifications.addListener('pushNotificationActionPerformed', () => this.trackTap());
    }
  }

  private trackTap(): void {
    this.trackingService.sendCTAEvent('/push-notification', 'notification-click');
  }
}
