/*
 * Offers two kinds of plan as buttons, each of which reports the choice and then opens the order
 * for that plan type. Both go through one private method, so tracking and opening stay in the same
 * order. PlanSliderComponent opens this modal for customers who are eligible for the electric
 * offer, and passes its own screen name along.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { PlanType } from '@domain/customer/plan-type';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/** Lets customers choose the kind of their next plan. The modal stays open while they order on the web site. */
@Component({
  selector: 'app-add-plan-modal',
  imports: [CloseButtonComponent, IonIcon, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'components.add-plan-modal.title' | translate }}</h2>
      <app-close-button (click)="closeModal()" />
    </header>
    <button type="button" class="choice-card" (click)="openTelepeage()">
      <img src="/assets/images/login/badge-pelm.svg" width="64" height="52" alt="" />
      {{ 'components.add-plan-modal.telepeage' | translate }}
      <ion-icon name="app-chevron-forward" aria-hidden="true" />
    </button>
    <button type="button" class="choice-card" (click)="openPelmElectric()">
      <img src="/assets/images/pass.svg" width="64" height="52" alt="" />
      {{ 'components.add-plan-modal.elec' | translate }}
      <ion-icon name="app-chevron-forward" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      max-height: 80dvh;
    }
    .choice-card {
      flex: none;
      margin-bottom: 12px;
      padding-block: 4px;
    }
  `,
  host: { class: 'pop-in' },
})
export class AddPlanModalComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  /**
   * The screen from which the modal was opened, such as '/accueil' from the slider, so that
   * presses are counted there.
   */
  readonly screenName = input('');

  readonly modalRef = injectModalRef();

  /**
   * PlanSliderComponent sends the same event name when it skips this modal and orders a toll plan
   * directly; change both together, or the two ways are counted apart.
   */
  protected openTelepeage(): void {
    this.open(PlanType.Telepeage, 'ajouter-abonnement-telepeage');
  }

  protected openPelmElectric(): void {
    this.open(PlanType.Emsp, 'ajouter-abonnement-emsp');
  }

  protected closeModal(): void {
    void this.modalRef.close();
  }

  /**
   * Reports first, then leaves for the web site. It does not touch modalRef: closing is left to
   * closeModal.
   */
  private open(type: PlanType, cta: string): void {
    this.trackingService.sendCTAEvent(this.screenName(), cta);
    this.pelmWebsitesLinksService.addPlan(type);
  }
}
