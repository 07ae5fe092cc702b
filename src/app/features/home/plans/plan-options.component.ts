/*
 * Merges the options of a plan with those of its single badge into one computed list and shows it
 * as a card. An empty list hides the whole card, button included. The heading depends on two
 * feature signals: as soon as one is truthy, the list is announced as the other options. The
 * button at the foot reports the press and then leads to the web site's options page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import type { Plan } from '@domain/customer/plan';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { OptionDovelService } from '@domain/options/dovel/option-dovel.service';
import { OptionTavikService } from '@domain/options/tavik/option-tavik.service';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { ListItemComponent } from '@kit/list-item/list-item.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { BadgeOptionComponent } from '../badges/badge-option.component';

/** The options of a plan, with those of its badge where there is but one. */
@Component({
  selector: 'app-plan-options',
  imports: [BadgeOptionComponent, CardFooterComponent, ListItemComponent, SecondaryButtonComponent, TranslatePipe],
  template: `
    @if (options().length) {
      <section class="card card-block">
        <h2>{{ (dovel() || tavik() ? 'plan.my-other-options' : 'plan.my-options') | translate }}</h2>
        @for (option of options(); track $index) {
          <app-list-item><app-badge-option [option]="option" /></app-list-item>
        }
        <app-card-footer>
          <app-secondary-button [text]="'plan.button-manage-my-options' | translate" (clicked)="manageOptions()" />
        </app-card-footer>
      </section>
    }
  `,
  styles: `
    h2 + app-list-item {
      border-top: 1px solid var(--ion-color-light);
    }
  `,
})
export class PlanOptionsComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  readonly plan = input.required<Plan>();

  /** The options Dovel and Tavik have cards of their own. */
  protected readonly dovel = toSignal(inject(OptionDovelService).canDisplayFeature());
  /**
   * Undefined until the service first emits, so the heading starts as 'plan.my-options' and may
   * change later.
   */
  protected readonly tavik = toSignal(inject(OptionTavikService).canDisplayFeature());
  /**
   * An option of the plan needs a name or a description to be listed; the badge's options are
   * added unfiltered after them. With Parkings, a blank option and one badge holding Europe, the
   * result is Parkings, Europe. With badgeCount 2 it is Parkings alone, since the list could not
   * tell which badge an option belongs to.
   */
  protected readonly options = computed(() => {
    const { options, badges, badgeCount } = this.plan();
    return [
      ...options.filter(({ name, description }) => name || description),
      ...(badgeCount === 1 ? badges.flatMap((badge) => badge.options) : []),
    ];
  });

  protected manageOptions(): void {
    // Sent before the link is opened, so the press is reported whatever comes of the opening.
    this.trackingService.sendCTAEvent('/mon-badge-abonnement/', 'gérer-options');
    void this.pelmWebsitesLinksService.manageOptions('gerer-options');
  }
}
