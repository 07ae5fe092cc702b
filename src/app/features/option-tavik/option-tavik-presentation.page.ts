import { Component, inject } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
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

  protected readonly screenName = '/accueil/souscription-option-tavik/';
  protected readonly services = ['training', 'legal-advice', 'online-legal-guide'];

  protected async showConditions(): Promise<void> {
    if (await this.optionTavikService.displayConditionsModal()) {
      await this.optionTavikService.presentSubscribeConfirmation();
    }
  }
}
