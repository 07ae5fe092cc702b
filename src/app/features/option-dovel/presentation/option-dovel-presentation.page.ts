/*
 * Presents the offer and branches from it: to the conditions, the list of centres, a claim or the
 * choice of dates. Each handler reports to analytics first and then either opens something through
 * the contacts service or navigates to a sibling page. The query parameters travel along on that
 * navigation, so that the later steps know where the customer came from.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { OptionCostComponent } from '@domain/options/option-cost.component';
import { OptionDovelInsuranceInfoComponent } from '@domain/options/dovel/option-dovel-insurance-info.component';
import { ArrowButtonComponent } from '@kit/button/arrow-button.component';
import { LinkedTextComponent } from '@kit/linked-text/linked-text.component';
import { PageComponent } from '@kit/page/page.component';

import { OptionDovelContactsService } from '../option-dovel-contacts.service';
import { OptionDovelPartnerComponent } from '../option-dovel-partner.component';
import { purchaseOf } from '../purchase';

/** Offers the breakdown cover: what it covers, for how much, on which conditions. */
@Component({
  selector: 'app-option-dovel-presentation',
  imports: [
    ArrowButtonComponent,
    IonFooter,
    IonIcon,
    LinkedTextComponent,
    OptionCostComponent,
    OptionDovelInsuranceInfoComponent,
    OptionDovelPartnerComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './option-dovel-presentation.page.html',
  styleUrls: ['../../../domain/options/paid-option.scss', './option-dovel-presentation.page.scss'],
})
export default class OptionDovelPresentationPage {
  protected readonly contacts = inject(OptionDovelContactsService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  private readonly screenName = '/accueil/souscription-option-dovel/';
  /**
   * Same rule as after an order: back leads to the travel named in the query parameters, or else
   * to the home tab.
   */
  protected readonly backUrl = purchaseOf(this.route).returnUrl;

  constructor() {
    this.trackingService.trackScreen(this.screenName);
  }

  protected showConditions(): void {
    // The conditions count as a screen of their own, below this one: the base path already ends in
    // a slash, so CP/ can be appended directly.
    this.trackingService.trackScreen(`${this.screenName}CP/`);
    this.contacts.openConditionsUrl();
  }

  protected claim(): void {
    this.trackingService.sendCTAEvent(this.screenName, 'option-dovel-souscription-declaration-sinistre');
    this.goTo('claim');
  }

  protected openCentres(): void {
    this.trackingService.sendCTAEvent(this.screenName, 'option-dovel-souscription-liste-centres-FV');
    this.contacts.openFeuVertUrl();
  }

  protected subscribe(): void {
    this.trackingService.sendCTAEvent(this.screenName, 'je-souscris-option-dovel');
    this.goTo('period-selection');
  }

  private goTo(page: string): void {
    // The two dots step up from this route, so the target replaces the current page's segment.
    // Preserving the query parameters keeps travelId, which the period selection page reads
    // through purchaseOf; without it, an order begun on a travel would end at the home tab and
    // lose its separate count.
    void this.router.navigate(['..', page], { relativeTo: this.route, queryParamsHandling: 'preserve' });
  }
}
