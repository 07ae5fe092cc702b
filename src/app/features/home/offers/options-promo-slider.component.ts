import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { OptionDovelService } from '@domain/options/dovel/option-dovel.service';
import { OptionTavikService } from '@domain/options/tavik/option-tavik.service';

import { OptionPromoComponent } from './option-promo.component';

/** The paid options that the customer may still take. One fills the width; with two, a part of the second shows. */
@Component({
  selector: 'app-options-promo-slider',
  imports: [OptionPromoComponent],
  template: `
    @if (canPresentDovel()) {
      <app-option-promo optionName="dovel" [price]="4.99" [screenName]="screenName()" />
    }
    @if (canDisplayTavik()) {
      <app-option-promo optionName="tavik" [price]="2.99" [screenName]="screenName()" />
    }
  `,
  host: { class: 'card-row' },
})
export class OptionsPromoSliderComponent {
  readonly screenName = input.required<string>();

  protected readonly canPresentDovel = toSignal(inject(OptionDovelService).canPresentOffer());
  protected readonly canDisplayTavik = toSignal(inject(OptionTavikService).canDisplayOffer());
}
