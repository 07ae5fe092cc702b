/*
 * Offers a call or a mail to declare an incident, and reports each tap before handing over to the
 * contacts service, which opens the dialler or the mail program. The values on display are
 * prepared once, on construction. For the phone, the country prefix becomes a 0 and a no-break
 * space follows each pair that has something after it: '+33123' turns into '0123', then '01 23',
 * with no space at the end.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DOVEL_CLAIM_ADDRESS, DOVEL_CLAIM_MAILBOX, DOVEL_CLAIM_PHONE } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { PageComponent } from '@kit/page/page.component';

import { OptionDovelContactsService } from '../option-dovel-contacts.service';

/** What to do after an incident: three steps, a card each. */
@Component({
  selector: 'app-option-dovel-claim',
  imports: [IonIcon, PageComponent, TranslatePipe],
  templateUrl: './option-dovel-claim.page.html',
  styleUrl: './option-dovel-claim.page.scss',
})
export default class OptionDovelClaimPage {
  private readonly contacts = inject(OptionDovelContactsService);
  private readonly trackingService = inject(TrackingService);
  protected readonly mailbox = inject(DOVEL_CLAIM_MAILBOX);
  /**
   * Cut at each comma followed by a space, so that the template gets a list of parts.
   */
  protected readonly address = inject(DOVEL_CLAIM_ADDRESS).split(', ');
  /** The phone number as it is dialled in France, in pairs of digits. */
  protected readonly phone = inject(DOVEL_CLAIM_PHONE)
    .replace('+33', '0')
    .replace(/..(?=.)/g, '$&\u00a0');

  /**
   * The detail page uses the same name, so events from both pages are counted under one screen.
   */
  private readonly screenName = '/accueil/detail-services-option-dovel/';
  protected readonly cases = ['breakdown', 'puncture', 'windscreen', 'assistance', 'always'];

  protected call(): void {
    this.trackingService.sendCTAEvent(this.screenName, 'option-dovel-declarer-sinistre-appel');
    this.contacts.callClaim();
  }

  protected mail(): void {
    this.trackingService.sendCTAEvent(this.screenName, 'option-dovel-declarer-sinistre-email');
    this.contacts.mail();
  }
}
