import { DOCUMENT, Injectable, Injector, inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';

import { TrackingService } from '@core/tracking/tracking.service';
import { PushNotifications } from '@plugins/push-notifications/push-notifications';
import { IncomingLinksService } from '@shell/links/incoming-links.service';

import type { ChargeMessagesService } from './charge-messages.service';

/** What a push message carries for the app. */
interface PushData {
  notificationType?: string;
  /** The push service's own record, with the link to open. */
  'com.batch'?: { l?: string };
}

/** The event with which the push service tells of a tapped message on Android. */
interface PushEvent extends Event {
  payload?: PushData & { 'google.message_id'?: string };
}

/** Follows push messages: those about a charge, and the links of those that the user taps. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly document = inject(DOCUMENT);
  private readonly incomingLinksService = inject(IncomingLinksService);
  private readonly injector = inject(Injector);
  private readonly platform = inject(Platform);
  private readonly trackingService = inject(TrackingService);

  /** The identifier of the last message that came while the app was open. */
  private lastReceivedId?: string;

  listenToPushNotifications(): void {
    if (Capacitor.isPluginAvailable('PushNotifications')) {
      void PushNotifications.addListener('pushNotificationReceived', ({ id, data }) => {
        this.lastReceivedId = id;
        void this.followCharge(data as PushData, (messages, type) => messages.receive(type));
      });
      void PushNotifications.addListener('pushNotificationActionPerformed', ({ notification: { id, data } }) => {
        const link = (data as PushData)['com.batch']?.l;
        if (link) {
          void this.incomingLinksService.handleLink(link);
        }
        this.followTap(data as PushData, id);
      });
    }
    if (this.platform.is('android')) {
      this.document.addEventListener('batchPushReceived', ({ payload }: PushEvent) =>
        this.followTap(payload, payload?.['google.message_id']),
      );
    }
  }

  /** Loads the code that follows charges: after the first screen, or with the first message about a charge. */
  async loadChargeMessages(): Promise<ChargeMessagesService> {
    const { ChargeMessagesService } = await import('./charge-messages.service');
    return this.injector.get(ChargeMessagesService);
  }

  private followTap(data?: PushData, id?: string): void {
    const isReceived = !!id && id === this.lastReceivedId;
    void this.followCharge(data, (messages, type) => messages.open(type, isReceived));
    this.trackingService.sendCTAEvent('/push-notification', 'notification-click');
  }

  private async followCharge(
    { notificationType }: PushData = {},
    follow: (messages: ChargeMessagesService, type: string) => Promise<void>,
  ): Promise<void> {
    if (notificationType) {
      await follow(await this.loadChargeMessages(), notificationType);
    }
  }
}
