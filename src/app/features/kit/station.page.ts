/*
 * Holds a few stations and the code of the chosen one for the template, and opens the legend of
 * the charging locations in a modal.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ModalService } from '@core/overlays/modal.service';
import { StationDrawerComponent } from '@domain/stations/station-drawer.component';

/** Opens charging stations as a map does. */
@Component({
  selector: 'app-station-trial',
  imports: [IonContent, StationDrawerComponent],
  templateUrl: './station.page.html',
  styleUrl: './station.page.scss',
})
export default class StationPage {
  private readonly modalService = inject(ModalService);

  protected readonly stations = [
    { code: '100002', name: 'Aire de Ressons' },
    { code: '100003', name: 'Aire d’Assevillers' },
    { code: '100238', name: 'Parc Chemillé' },
    { code: '1', name: 'Nulle part' },
  ];
  /**
   * Undefined as long as no station is chosen.
   */
  protected readonly code = signal<string | undefined>(undefined);

  protected async openLegend(isOnRoadEnabled: boolean): Promise<void> {
    // A function is passed instead of the component, so the legend's module is imported only when
    // that function is called and stays out of the page's own imports.
    await this.modalService.open(
      async () =>
        (await import('@domain/charging/charging-locations-legend.component')).ChargingLocationsLegendComponent,
      { screenPath: '/electric/', isPelmElectricEnabled: true, isOnRoadEnabled },
    );
  }
}
