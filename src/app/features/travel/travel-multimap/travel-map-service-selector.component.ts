import { Component, computed, inject, input, output } from '@angular/core';

import { ToastMessageService } from '@core/utils/toast-message.service';
import type { RadioChipButton } from '@kit/radio-chip/radio-chip-button';
import { RadioChipComponent } from '@kit/radio-chip/radio-chip.component';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';

const SERVICES = [
  {
    service: TravelServiceTab.traffic,
    text: 'pages.highway.filter.traffic-info',
    icon: 'assets/images/travel/mapbuttons/info-trafic.svg',
    whenDisabled: 'pages.highway.filter-tooltip-info.default',
  },
  {
    service: TravelServiceTab.areas,
    text: 'pages.highway.filter.area',
    icon: 'assets/images/areas/area.svg',
    whenDisabled: 'pages.highway.filter-tooltip-info.area',
  },
  {
    service: TravelServiceTab['charging-stations'],
    text: 'pages.highway.filter.charging',
    icon: 'assets/images/charging/picto-pool.svg',
    whenDisabled: 'pages.highway.filter-tooltip-info.charging',
  },
  {
    service: TravelServiceTab.parking,
    text: 'pages.highway.filter.parking',
    icon: 'assets/images/tabs/parking.svg',
    whenDisabled: 'pages.highway.filter-tooltip-info.parking',
  },
];

/** What the map shows along the route. A service that the route does not have says so. */
@Component({
  selector: 'app-travel-map-service-selector',
  imports: [RadioChipComponent],
  template: `<app-radio-chip [buttons]="buttons()" [activeIndex]="activeIndex()" />`,
})
export class TravelMapServiceSelectorComponent {
  private readonly toastMessageService = inject(ToastMessageService);

  readonly activeServiceTab = input(TravelServiceTab.traffic);
  /** The services that the route has. */
  readonly config = input<Partial<Record<TravelServiceTab, boolean>>>({});

  readonly mapServiceSelected = output<TravelServiceTab>();

  protected readonly buttons = computed<RadioChipButton[]>(() =>
    SERVICES.map(({ service, text, icon, whenDisabled }) => ({
      text,
      icon,
      disabled: !this.config()[service],
      onclick: () => this.mapServiceSelected.emit(service),
      onDisabled: () => void this.toastMessageService.multimapInfoToast(whenDisabled),
    })),
  );
  protected readonly activeIndex = computed(() =>
    SERVICES.findIndex(({ service }) => service === this.activeServiceTab()),
  );
}
