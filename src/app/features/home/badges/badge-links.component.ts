/*
 * Lists what can be done with a badge or a pass and performs the chosen action. The plan type
 * picks one of two fixed lists; the list component hands back the chosen entry, whose action names
 * the method to call and whose trackingName goes to the statistics.
 */
import { Component, computed, inject, input } from '@angular/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { PlanType } from '@domain/customer/plan-type';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { type Link, LinkListComponent } from '@kit/link-list/link-list.component';

interface BadgeAction extends Link {
  /**
   * These are names of methods of PelmWebsitesLinksService, looked up by key in
   * performBadgeAction, so a method renamed there has to be renamed here and in the lists below.
   */
  action: 'blockBadge' | 'orderBadgeSupport' | 'orderBadgeReplacement' | 'orderNewBadge' | 'emspManagePass';
  trackingName: string;
}

const BADGE_ACTIONS: BadgeAction[] = [
  {
    label: 'pages.badges.components.badges.badge-action-labels.stolen-lost',
    action: 'blockBadge',
    trackingName: 'badge-perdu-volé',
  },
  {
    label: 'pages.badges.components.badges.badge-action-labels.order-mount',
    action: 'orderBadgeSupport',
    trackingName: 'commande-support-fixation',
  },
  {
    label: 'pages.badges.components.badges.badge-action-labels.defective-badge',
    action: 'orderBadgeReplacement',
    trackingName: 'échange-badge-défectueux',
  },
  {
    label: 'pages.badges.components.badges.badge-action-labels.add-badge',
    action: 'orderNewBadge',
    trackingName: 'ajouter-badge',
  },
];
const PASS_ACTIONS: BadgeAction[] = [
  {
    label: 'pages.badges.components.badges.badge-action-labels.emsp-manage-badge',
    action: 'emspManagePass',
    trackingName: 'emsp-gérer-pass',
  },
];

/** What subscribers can do with a badge or a pass, on their web site. */
@Component({
  selector: 'app-badge-links',
  imports: [LinkListComponent],
  template: ` <app-link-list class="end-of-card" [links]="actions()" (chosen)="performBadgeAction($event)" /> `,
})
export class BadgeLinksComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  readonly badgeNumber = input('');
  readonly planType = input(PlanType.Telepeage);

  /**
   * Any plan type other than Emsp gets the badge actions, as does a parent that sets no plan type.
   */
  protected readonly actions = computed(() => (this.planType() === PlanType.Emsp ? PASS_ACTIONS : BADGE_ACTIONS));

  protected performBadgeAction({ action, trackingName }: BadgeAction): void {
    // For the entry with 'blockBadge' this calls blockBadge with the badge number. The result is
    // not awaited, so the event below follows at once.
    this.pelmWebsitesLinksService[action](this.badgeNumber());
    this.trackingService.sendCTAEvent('/mon-badge-abonnement/', trackingName);
  }
}
