/*
 * Renders a promotion card for one of two options, with texts, tracking names and target route all
 * built from `optionName`. The display is tracked once at the start, and a click is tracked before
 * the router leads on to the presentation.
 */
import { Component, type OnInit, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { ActiveHighlightDirective } from '@kit/directives/active-highlight.directive';
import { PriceComponent } from '@kit/price/price.component';

/** Offers a paid option, and leads to its presentation. */
@Component({
  selector: 'app-option-promo',
  imports: [ActiveHighlightDirective, PriceComponent, TranslatePipe],
  template: `
    <section class="card" appActiveHighlight>
      <h2 [innerHTML]="'features.option-' + optionName() + '.promo.title' | translate"></h2>
      <p>{{ 'features.option-' + optionName() + '.promo.text1' | translate }}</p>
      <p class="cost">
        <app-price [price]="price()" />
        {{ 'features.option-' + optionName() + '.promo.text2' | translate }}
      </p>
      <button type="button" class="button" (click)="open()">
        {{ 'features.option-' + optionName() + '.promo.cta' | translate }}
      </button>
    </section>
  `,
  styles: `
    section {
      display: flex;
      flex-direction: column;
      height: 100%;
      padding: 16px;
    }
    h2 {
      margin-bottom: 4px;
      text-wrap: balance;
    }
    .cost {
      margin: 8px 0 16px;
    }
    app-price {
      font-size: 1.3333rem;
    }
    .button {
      margin-top: auto;
    }
  `,
})
export class OptionPromoComponent implements OnInit {
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  /**
   * Part of translation keys, event names and the route: a further name needs texts under
   * `features.option-<name>.promo` and a matching route as well.
   */
  readonly optionName = input.required<'dovel' | 'tavik'>();
  readonly price = input.required<number>();
  readonly screenName = input.required<string>();

  ngOnInit(): void {
    // Required inputs have no value yet in the constructor, where reading them throws; hence
    // `ngOnInit`. Screen `/accueil` with option `dovel` gives `/accueil/tuile-option-dovel`.
    this.trackingService.trackScreen(`${this.screenName()}/${this.actionName()}`);
  }

  protected open(): void {
    this.trackingService.sendCTAEvent(this.screenName(), this.actionName());
    // For `tavik` this leads to `tabs/home/option-tavik/presentation`, taken from the root, as no
    // `relativeTo` is given.
    void this.router.navigate([`tabs/home/option-${this.optionName()}`, 'presentation']);
  }

  /**
   * Shared by the screen view and the click, so that both can be matched in tracking.
   */
  private actionName(): string {
    return `tuile-option-${this.optionName()}`;
  }
}
