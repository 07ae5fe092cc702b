/*
 * Lists the brands of an area that take orders ahead as a row of cards, and renders nothing when
 * the list is missing or empty. The parent chooses the brands; nothing is filtered here. A tap on
 * a card opens the detail of that brand in a modal, together with the name of the area, which the
 * detail uses for tracking.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { ModalService } from '@core/overlays/modal.service';

import type { AreaPrestation } from '../area';

/** The brands of an area where one can order ahead. */
@Component({
  selector: 'app-click-and-collect-slider',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (prestationsWithClickAndCollect()?.length) {
      <h3><ion-icon name="app-click-and-collect" aria-hidden="true" />{{ 'click-and-collect.title' | translate }}</h3>
      <p class="soft">{{ 'click-and-collect.description' | translate }}</p>
      <ul class="card-row">
        @for (prestation of prestationsWithClickAndCollect(); track prestation) {
          <li>
            <button type="button" class="card" (click)="openClickAndCollectDetail(prestation)">
              @if (prestation.logoBrand) {
                <img alt="" [src]="prestation.logoBrand" />
              }
              <span>
                <b>{{ prestation.clickAndCollect?.brandName }}</b>
                <span class="soft">{{ 'click-and-collect.slider-note' | translate }}</span>
              </span>
            </button>
          </li>
        }
      </ul>
    }
  `,
  styleUrl: './click-and-collect-slider.component.scss',
})
export class ClickAndCollectSliderComponent {
  private readonly modalService = inject(ModalService);

  readonly prestationsWithClickAndCollect = input<readonly AreaPrestation[]>();
  readonly areaName = input<string>();

  protected openClickAndCollectDetail(prestationWithClickAndCollect: AreaPrestation): void {
    // The component is imported only when a card is tapped, which keeps it out of the initial
    // load. The keys of the object must match the input names of the detail component. The promise
    // is not awaited, as nothing follows the opening.
    void this.modalService.open(
      async () => (await import('./click-and-collect-detail.component')).ClickAndCollectDetailComponent,
      { prestationWithClickAndCollect, areaName: this.areaName() },
      { cssClass: 'pop-in-modal', isTracked: true },
    );
  }
}
