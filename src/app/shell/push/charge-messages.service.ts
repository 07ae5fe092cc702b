import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { LastPendingTransactionsService } from '@domain/billing/last-pending-transactions.service';
import { PelmElectricChargeService } from '@domain/charging/current-charge/pelm-electric-charge.service';
import { PushNotificationType } from '@domain/charging/current-charge/push-notification-type';

/** What the app does when a push message tells of a charge. */
@Injectable({ providedIn: 'root' })
export class ChargeMessagesService {
  private readonly chargeService = inject(PelmElectricChargeService);
  private readonly lastPendingTransactionsService = inject(LastPendingTransactionsService);

  async receive(type: string): Promise<void> {
    if (type === PushNotificationType.ChargeRate) {
      await this.reloadLastCharge();
    } else if (isAboutState(type)) {
      await this.chargeService.getChargeInfoAndOpenStateModal(false, type);
    }
  }

  /** Follows a message that the user has tapped. `isReceived`: `receive` has followed the same message before. */
  async open(type: string, isReceived: boolean): Promise<void> {
    if (type === PushNotificationType.ChargeRate) {
      void this.reloadLastCharge();
      await this.chargeService.selectDefaultEmspPlanAndGetPendingTransactions();
    } else if (isAboutState(type)) {
      await (isReceived
        ? this.chargeService.openStateModal()
        : this.chargeService.getChargeInfoAndOpenStateModal(true, type));
    }
  }

  /** Loads the last charge again, whose price has become known. */
  private async reloadLastCharge(): Promise<void> {
    await firstValueFrom(this.lastPendingTransactionsService.getLastPendingTransactions(true));
  }
}

const isAboutState = (type: string): type is PushNotificationType =>
  type === PushNotificationType.ChargeStart || type === PushNotificationType.ChargeStop;
