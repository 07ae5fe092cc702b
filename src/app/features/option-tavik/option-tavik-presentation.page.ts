/*
 * Presents the offer and starts the order in two steps, both run by the option service: first the
 * conditions, then the confirmation. The page keeps no state of the order itself and only links
 * the two steps.
 */
import { Component, inject } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { OptionCostComponent } from '@domain/options/option-cost.component';
import { OptionTavikService } from '@domain/options/tavik/option-tavik.service';
import { ArrowButtonComponent } from '@kit/button/arrow-button.component';
import { PageComponent } from '@kit/page/page.component';

/** Offers the help around the driving licence: what it brings, for how much, on which conditions. */
@Component({
  selector: 'app-option-tavik-presentation',
  imports: [ArrowButtonComponent, IonFooter, IonIcon, OptionCostComponent, PageComponent, TranslatePipe],
  templateUrl: './option-tavik-presentation.page.html',
  styleUrl: '../../domain/options/paid-option.scss',
})
export default class OptionTavikPresentationPage {
  protected readonly optionTavikService = inject(OptionTavikService);

  /**
   * Translation key prefixes, from features.option-tavik.presentation.section1 to section3.
   * Another section needs its number here as well as its texts in the translations.
   */
  protected readonly sections = [1, 2, 3].map((number) => `features.option-tavik.presentation.section${number}`);

  constructor() {
    inject(TrackingService).trackScreen('/accueil/souscription-option-tavik/');
  }

  protected async showConditions(): Promise<void> {
    // The confirmation opens only once the conditions modal has resolved with a truthy result;
    // otherwise the order ends here and the customer stays on the page.
    if (await this.optionTavikService.displayConditionsModal()) {
      await this.optionTavikService.presentSubscribeConfirmation();
    }
  }
}
