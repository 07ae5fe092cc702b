/*
 * Lists the phone numbers and the email address of the customer on a shared profile card. The page
 * passes in the contact, from which the rows are computed again whenever it changes. The edit
 * button hands over to the links service and then sends a tracking event with the page's path.
 */
import { Component, computed, inject, input } from '@angular/core';

import { TrackingService } from '@core/tracking/tracking.service';
import type { Contact } from '@domain/customer/profile';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';

import { ProfileCardComponent } from './profile-card.component';
import { type Edit, rowsOfKnown } from './profile-row';

/** How the customer is reached. */
@Component({
  selector: 'app-contacts',
  imports: [ProfileCardComponent],
  template: `
    <app-profile-card
      heading="pages.profile.components.contacts.card-title"
      [edit]="edit"
      [placeholderCount]="3"
      [rows]="rows()"
      [serviceUnavailable]="serviceUnavailable()"
    />
  `,
})
export class ContactsComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  readonly contact = input<Contact>();
  readonly serviceUnavailable = input(false);
  readonly trackingPage = input.required<string>();

  protected readonly edit: Edit = {
    label: 'pages.profile.components.contacts.edit',
    start: () => {
      this.pelmWebsitesLinksService.editContactInfo();
      this.trackingService.sendCTAEvent(this.trackingPage(), 'modifier-contact');
    },
  };
  protected readonly rows = computed(() => {
    const contact = this.contact();
    // Unknown means are left out, so a contact with just a mobile and an email gives two rows.
    // Without a contact the result is undefined rather than an empty list, so the card can tell
    // that there is nothing to show yet.
    return contact
      ? rowsOfKnown([
          ['pages.profile.components.contacts.phone', contact.phone],
          ['pages.profile.components.contacts.mobile', contact.mobile],
          ['pages.profile.components.contacts.fax', contact.fax],
          ['pages.profile.components.contacts.email', contact.email],
        ])
      : undefined;
  });
}
