/*
 * Fetches three fixed areas and draws each as a card in every list mode, below a button that opens
 * the same area in a modal. The cards receive a constant travel identifier and distance, so the
 * page needs no real travel or position. Only the card of the first mode is a full one.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { forkJoin } from 'rxjs';

import { AreasListMode } from '@core/config/areas-list-mode';
import { ModalService } from '@core/overlays/modal.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { AreaBffService } from '@domain/areas/area-bff.service';
import { AreaPreviewCardComponent } from '@domain/areas/area-preview-card.component';
import { AreaComponent } from '@domain/areas/area.component';

/** Shows areas as a travel lists them, and opens them as guidance does. */
@Component({
  selector: 'app-area-trial',
  imports: [AreaPreviewCardComponent, IonContent],
  template: `
    <ion-content>
      <div class="blocks">
        @for (area of areas(); track area.guid) {
          <button type="button" class="filter-button" (click)="open(area)">{{ area.name }} en route</button>
          @for (mode of modes; track mode) {
            <app-area-preview-card
              screenPath="préparation"
              ctaPrefix="preparation-clic-aire"
              travelId="1"
              [area]="area"
              [displayMode]="mode"
              [distanceFromCurrentPosition]="12400"
              [fullCard]="mode === modes[0]"
            />
          }
        }
      </div>
    </ion-content>
  `,
  styles: `
    .blocks {
      padding-top: 16px;
    }
  `,
})
export default class AreaPage {
  private readonly areaBffService = inject(AreaBffService);
  private readonly modalService = inject(ModalService);

  /**
   * The order of the enum matters: the template compares each mode with `modes[0]` to choose the
   * full card.
   */
  protected readonly modes = Object.values(AreasListMode);
  /** Three areas: one with each kind of offer, one for a rest, and one that is closed. */
  protected readonly areas = toSignal(
    forkJoin(['area-39', 'area-38', 'area-21'].map((code) => this.areaBffService.getAreaByCode(code, true))),
  );

  protected open(area: AreaGetV2): void {
    // Passes the area already loaded for the list, so opening it makes no further request from
    // here. The outcome of the modal is ignored, hence `void`.
    void this.modalService.open(AreaComponent, { area, inNavigation: true });
  }
}
