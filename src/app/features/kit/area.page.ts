/*
 * Loads the chosen area through the loading service, then hands it to a modal, so the area's
 * component starts with its data already there.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom } from 'rxjs';

import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { AreaBffService } from '@domain/areas/area-bff.service';
import { AreaComponent } from '@domain/areas/area.component';

/** Opens areas as guidance does. */
@Component({
  selector: 'app-area-trial',
  imports: [IonContent],
  template: `
    <ion-content>
      @for (area of areas; track area.code) {
        <button type="button" class="filter-button" (click)="open(area.code)">{{ area.name }}</button>
      }
    </ion-content>
  `,
  styles: `
    button {
      margin: 16px 0 0 var(--pelm-side);
    }
  `,
})
export default class AreaPage {
  private readonly areaBffService = inject(AreaBffService);
  private readonly loadingService = inject(LoadingService);
  private readonly modalService = inject(ModalService);

  protected readonly areas = [
    { code: 'area-39', name: 'Taponas' },
    { code: 'area-21', name: 'Val de Suize' },
  ];

  protected async open(code: string): Promise<void> {
    // The request is made inside the callback, so it starts only when `cover` calls it.
    // `firstValueFrom` takes the first answer and ends the subscription, and rejects if the stream
    // completes without one.
    const area = await this.loadingService.cover(() => firstValueFrom(this.areaBffService.getAreaByCode(code, true)));
    await this.modalService.open(AreaComponent, { area, inNavigation: true });
  }
}
