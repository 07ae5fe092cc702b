import { DOCUMENT, Injectable, Injector, inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';
import { firstValueFrom } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { LastPendingTransactionsService } from '@domain/billing/last-pending-transactions.service';
import type { PelmElectricChargeService } from '@domain/charging/current-charge/pelm-electric-charge.service';
import { PushNotifications } from '@plugins/push-notifications/push-notifications';
import { IncomingLinksService } from '@shell/links/incoming-links.service';

import { PushNotificationType } from './push-notification-type';

/** What a push message carries for the app. */
interface PushData {
  notificationType?: string;
  /** The push service's own record, with the link to open. */
  'com.batch'?: { l?: string };
}

/** What the push service itself tells of a message on Android. */
interface PushEvent extends Event {
  payload?: PushData & { 'google.message_id'?: string };
}

/** Follows what push messages tell, and the links of those that the user taps. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly document = inject(DOCUMENT);
  private readonly incomingLinksService = inject(IncomingLinksService);
  private readonly injector = inject(Injector);
  private readonly lastPendingTransactionsService = inject(LastPendingTransactionsService);
  private readonly platform = inject(Platform);
  private readonly trackingService = inject(TrackingService);

  /** Of the last message that came while the app was open. */
  private lastReceivedId?: string;

  listenToPushNotifications(): void {
    if (Capacitor.isPluginAvailable('PushNotifications')) {
      void PushNotifications.addListener('pushNotificationReceived', ({ id, data }) => {
        this.lastReceivedId = id;
        void this.receive(data as PushData);
      });
      void PushNotifications.addListener('pushNotificationActionPerformed', ({ notification: { id, data } }) =>
        this.open(data as PushData, id),
      );
    }
    if (this.platform.is('android')) {
      this.document.addEventListener('batchPushReceived', ({ payload }: PushEvent) => {
        void this.followTap(payload, payload?.['google.message_id']);
        this.trackTap();
      });
    }
  }

  /** The first screen can do without it: its code loads after that, or with the first message about a charge. */
  async loadChargeService(): Promise<PelmElectricChargeService> {
    const { PelmElectricChargeService } = await import('@domain/charging/current-charge/pelm-electric-charge.service');
    return this.injector.get(PelmElectricChargeService);
  }

  private open(data: PushData, id: string): void {
    const link = data['com.batch']?.l;
    if (link) {
      void this.incomingLinksService.handleLink(link);
    }
    void this.followTap(data, id);
    this.trackTap();
  }

  private async receive({ notificationType: type }: PushData): Promise<void> {
    if (type === PushNotificationType.ChargeStart || type === PushNotificationType.ChargeStop) {
      await (await this.loadChargeService()).getChargeInfoAndOpenStateModal(false, type);
    } else if (type === PushNotificationType.ChargeRate) {
      this.reloadLastCharge();
    }
  }

  private async followTap({ notificationType: type }: PushData = {}, id?: string): Promise<void> {
    if (type === PushNotificationType.ChargeStart || type === PushNotificationType.ChargeStop) {
      const isFollowed = !!id && id === this.lastReceivedId;
      const chargeService = await this.loadChargeService();
      await (isFollowed ? chargeService.openStateModal() : chargeService.getChargeInfoAndOpenStateModal(true, type));
    } else if (type === PushNotificationType.ChargeRate) {
      this.reloadLastCharge();
      await (await this.loadChargeService()).selectDefaultEmspPlanAndGetPendingTransactions();
    }
  }

  /** Its price has become known. */
  private reloadLastCharge(): void {
    void firstValueFrom(this.lastPendingTransactionsService.getLastPendingTransactions(true));
  }

  private trackTap(): void {
    this.trackingService.sendCTAEvent('/push-notification', 'notification-click');
  }
}
