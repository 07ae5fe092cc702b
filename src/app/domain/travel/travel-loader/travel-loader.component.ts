/*
 * Turns the service's replayed status and planned action into signals for the template, and passes
 * the user's choice back to the service. A retry only sends a request: the loader stays open with
 * its status unchanged, and the page that listens has to start the work and set the status again.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { TravelLoaderAction } from '../travel-loader-action';
import { TravelLoaderStatus } from '../travel-loader-status';
import { TravelLoaderService } from '../travel-loader.service';

/** Fills the screen while a travel is created or read, and offers to try again. */
@Component({
  selector: 'app-travel-loader',
  imports: [SecondaryButtonComponent],
  templateUrl: './travel-loader.component.html',
  styleUrl: './travel-loader.component.scss',
  host: { '[class.error]': '!isLoading()' },
})
export class TravelLoaderComponent {
  private readonly travelLoaderService = inject(TravelLoaderService);

  /**
   * Undefined before the first status, which counts as not loading.
   */
  private readonly status = toSignal(this.travelLoaderService.getStatus());

  protected readonly cancelStyle = SecondaryButtonStyle.onDarkBackground;
  protected readonly isLoading = computed(() => this.status() === TravelLoaderStatus.Loading);
  protected readonly action = toSignal(this.travelLoaderService.getPlannedAction());
  protected readonly isRead = computed(() => this.action() === TravelLoaderAction.Read);

  protected retry(): void {
    // Without a planned action, a retry asks for a creation.
    this.travelLoaderService.requestModalAction(this.action() ?? TravelLoaderAction.Create);
  }

  protected async cancel(): Promise<void> {
    // Cancelling a read also goes back to `my-travels`; cancelling a creation only uncovers the
    // page below.
    await (this.isRead()
      ? this.travelLoaderService.navigateBackAndCloseModal()
      : this.travelLoaderService.closeTravelLoaderModal());
  }
}
