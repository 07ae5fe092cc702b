/*
 * Shows toll accounts and charging accounts as at most two rows of one card, each with its own
 * edit button instead of one for the whole card. The two lists arrive separately, so the rows are
 * computed from whichever is there. Both buttons end in the same method, which starts the profile
 * action and reports the tap.
 */
import { Component, computed, inject, input } from '@angular/core';

import { TrackingService } from '@core/tracking/tracking.service';
import type { PaymentOption } from '@domain/customer/plan';
import type { BankAccount } from '@domain/customer/profile';
import { FormatIbanPipe } from '@kit/pipes/format-iban.pipe';

import { ProfileAction } from '../profile-action';
import { ProfileActionService } from '../profile-action.service';
import { ProfileCardComponent } from './profile-card.component';
import type { Edit, ProfileRow } from './profile-row';

/** The accounts that pay for tolls and charges, their numbers masked. */
@Component({
  selector: 'app-banking-info',
  imports: [ProfileCardComponent],
  template: `
    <app-profile-card
      heading="pages.profile.components.banking-info.card-title"
      [rows]="rows()"
      [serviceUnavailable]="serviceUnavailable()"
    />
  `,
})
export class BankingInfoComponent {
  private readonly profileActionService = inject(ProfileActionService);
  private readonly trackingService = inject(TrackingService);

  readonly bankingInfo = input<readonly BankAccount[]>();
  readonly emspIbanPaymentInfos = input<readonly PaymentOption[]>();
  readonly serviceUnavailable = input(false);
  readonly trackingPage = input.required<string>();

  protected readonly rows = computed(() => {
    const [tollAccounts, chargingAccounts] = [this.bankingInfo(), this.emspIbanPaymentInfos()];
    // One list is enough to show the card. Undefined is kept for when neither has come.
    if (!tollAccounts && !chargingAccounts) {
      return undefined;
    }
    const rows: ProfileRow[] = [];
    if (tollAccounts?.length) {
      rows.push({
        label: 'pages.profile.components.banking-info.iban.telepeage',
        values: tollAccounts.map(({ iban }) => masked(iban)),
        edit: this.tollEdit,
      });
    }
    // Unlike the toll row, this one also appears for an empty list, then with no values and no
    // button: [] gives the bare label.
    if (chargingAccounts) {
      rows.push({
        label: 'pages.profile.components.banking-info.iban.electric',
        values: chargingAccounts.map(({ value }) => masked(value)),
        edit: chargingAccounts.length ? this.chargingEdit : undefined,
      });
    }
    return rows;
  });
  /**
   * Declared after the rows that use it, which works because a computed value runs when it is
   * first read, after the fields are set.
   */
  private readonly tollEdit: Edit = {
    label: 'pages.profile.components.banking-info.edit.telepeage',
    start: () => this.edit(ProfileAction.editTlpBankingInfo),
  };
  private readonly chargingEdit: Edit = {
    label: 'pages.profile.components.banking-info.edit.electric',
    start: () => this.edit(ProfileAction.editEmspBankingInfo),
  };

  /**
   * The toll and charging actions have the same address, so the action object itself must be
   * passed on to tell them apart.
   */
  private edit(action: ProfileAction): void {
    void this.profileActionService.performProfileAction(action, 'modifier-IBAN');
    this.trackingService.sendCTAEvent(this.trackingPage(), 'modifier-IBAN');
  }
}

/**
 * 'FR76300990051220418376439185' becomes 'FR76xxxxxxxxxxxxxxxxxxxx9185'. Where the pipe gives
 * nothing, the row gets an empty text.
 */
const masked = (iban?: string): string => new FormatIbanPipe().transform(iban) ?? '';
