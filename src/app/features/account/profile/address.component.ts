/*
 * Turns the address it is given into labelled rows and leaves the drawing to the shared profile
 * card. The rows are computed from the input, so a new address changes the card with no further
 * call. The address itself is not changed here: the edit button calls the links service, then
 * reports the tap under the tracking path that the page passed in.
 */
import { Component, computed, inject, input } from '@angular/core';

import { TrackingService } from '@core/tracking/tracking.service';
import type { Address } from '@domain/customer/profile';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';

import { ProfileCardComponent } from './profile-card.component';
import { type Edit, rowsOfKnown } from './profile-row';

/** The card with the customer's address. */
@Component({
  selector: 'app-address',
  imports: [ProfileCardComponent],
  template: `
    <app-profile-card
      heading="pages.profile.components.address.card-title"
      [edit]="edit"
      [placeholderCount]="4"
      [rows]="rows()"
      [serviceUnavailable]="serviceUnavailable()"
    />
  `,
})
export class AddressComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  readonly address = input<Address>();
  readonly serviceUnavailable = input(false);
  readonly trackingPage = input.required<string>();

  protected readonly edit: Edit = {
    label: 'pages.profile.components.address.edit',
    start: () => {
      this.pelmWebsitesLinksService.editAddress();
      this.trackingService.sendCTAEvent(this.trackingPage(), 'modifier-adresse');
    },
  };
  protected readonly rows = computed(() => {
    const address = this.address();
    // A missing address gives undefined, which the card tells apart from an empty list. Empty
    // fields are dropped: line2 'B4', line3 'Les Pins', line1 '12 rue' and line4 '' give three
    // rows in that order.
    return address
      ? rowsOfKnown([
          ['pages.profile.components.address.line2', address.line2],
          ['pages.profile.components.address.line3', address.line3],
          ['pages.profile.components.address.line1', address.line1],
          ['pages.profile.components.address.line4', address.line4],
          ['pages.profile.components.address.zipcode', address.zipCode, 'short'],
          ['pages.profile.components.address.city', address.city, 'short'],
          ['pages.profile.components.address.country', address.country?.name],
        ])
      : undefined;
  });
}
