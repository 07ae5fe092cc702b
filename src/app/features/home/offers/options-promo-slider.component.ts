import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { OptionDovelService } from '@domain/options/option-dovel.service';
import { OptionTavikService } from '@domain/options/option-tavik.service';

import { OptionPromoComponent } from './option-promo.component';

/** The paid options that the customer may still take: one fills the width, of two the second looks in. */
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
  styles: `
    /* The shadows of the tiles need the room around them. */
    :host {
      display: flex;
      gap: 16px;
      margin: -12px calc(-1 * var(--pelm-side));
      padding: 12px var(--pelm-side);
      overflow-x: auto;
      scroll-padding: 0 var(--pelm-side);
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    app-option-promo {
      flex: none;
      width: calc(100% - 24px);
      scroll-snap-align: start;
    }
    app-option-promo:only-child {
      width: 100%;
    }
  `,
})
export class OptionsPromoSliderComponent {
  readonly screenName = input.required<string>();

  protected readonly canPresentDovel = toSignal(inject(OptionDovelService).canPresentOffer());
  protected readonly canDisplayTavik = toSignal(inject(OptionTavikService).canDisplayOffer());
}
