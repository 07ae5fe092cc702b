/*
 * Offers one chip for each entry of TRAVEL_SERVICES and emits the service that was chosen. The
 * highlight follows the input, so it moves only once the parent has taken up the choice.
 */
import { Component, computed, inject, input, output } from '@angular/core';

import { ToastMessageService } from '@core/utils/toast-message.service';
import type { RadioChipButton } from '@kit/radio-chip/radio-chip-button';
import { RadioChipComponent } from '@kit/radio-chip/radio-chip.component';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';

import { TRAVEL_SERVICES, type TravelTab } from './travel-services';

/**
 * The order of the entries is the order of the chips. The active index is counted in this same
 * array, which keeps the two in step.
 */
const SERVICES = Object.entries(TRAVEL_SERVICES) as [TravelServiceTab, TravelTab][];

/** Chooses what the map shows along the route. A tap on a service that the route does not have says so. */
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

  /**
   * A service that is missing from the configuration counts as unavailable, so with the empty
   * default every chip is disabled.
   */
  protected readonly buttons = computed<RadioChipButton[]>(() =>
    SERVICES.map(([service, { text, icon, whenDisabled }]) => ({
      text,
      icon,
      disabled: !this.config()[service],
      onclick: () => this.mapServiceSelected.emit(service),
      // A disabled chip still reacts: it explains itself with the message of its own service.
      onDisabled: () => void this.toastMessageService.multimapInfoToast(whenDisabled),
    })),
  );
  protected readonly activeIndex = computed(() =>
    SERVICES.findIndex(([service]) => service === this.activeServiceTab()),
  );
}
