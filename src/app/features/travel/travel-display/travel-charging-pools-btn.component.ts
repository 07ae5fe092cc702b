import { Component, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';

import { TrackingService } from '@core/tracking/tracking.service';

import { TravelShortcutComponent } from './travel-shortcut.component';

/** The shortcut to the charging stations on a route and near it. */
@Component({
  selector: 'app-travel-charging-pools-btn',
  imports: [TravelShortcutComponent],
  template: `
    <app-travel-shortcut
      icon="app-charging"
      name="travel-charging-pools-btn"
      [disabled]="disabled()"
      (click)="openChargingPoolsMapPage()"
    />
  `,
})
export class TravelChargingPoolsBtnComponent {
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  readonly travelId = input.required<number>();
  /** Undefined while they load, null when nothing is known of them. */
  readonly travelChargingPools = input<{ viewModel: readonly unknown[] } | null>();
  readonly disabled = input(true);
  /** The translation key of the reason why there is nothing to open. */
  readonly btnClicked = output<string>();

  protected openChargingPoolsMapPage(): void {
    const pools = this.travelChargingPools();
    if (pools === undefined || pools?.viewModel.length) {
      this.trackingService.sendCTAEvent('/carnet-voyage/', 'carnet-voyage-bornes');
      void this.router.navigate(['travel', this.travelId(), 'charging-stations', 'map']);
    } else {
      const reason = pools ? 'no-charging' : 'service-unavailable';
      this.btnClicked.emit(`pages.travel-display.components.travel-charging-pools-btn.${reason}`);
    }
  }
}
