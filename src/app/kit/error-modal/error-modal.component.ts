/*
 * Renders a message with a close button and reports itself to tracking when it initialises. The
 * heading stands inside the icon's block, so a title given without an icon does not appear.
 * Closing goes through the injected modal reference, not through an output.
 */
import { Component, type OnInit, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import type { ErrorModalType } from './error-modal-type';

/** Says that the network, the back end or the position failed; opened as a modal, with translation keys. */
@Component({
  selector: 'app-error',
  imports: [SecondaryButtonComponent, TranslatePipe],
  template: `
    <header>
      @if (icon(); as icon) {
        <img width="19" alt="" [src]="icon" />
        @if (title(); as title) {
          <h2>{{ title | translate }}</h2>
        }
      }
    </header>
    <p>{{ message() | translate }}</p>
    <app-secondary-button [text]="'modals.error.close-button' | translate" (clicked)="modalRef.close()" />
  `,
  host: { class: 'pop-in' },
})
export class ErrorModalComponent implements OnInit {
  private readonly trackingService = inject(TrackingService);

  readonly title = input<string>();
  readonly message = input.required<string>();
  readonly icon = input<string>();
  readonly tracking = input.required<string>();
  /**
   * The template literal type accepts the enum's values as plain strings, such as 'GPS error'.
   */
  readonly type = input<`${ErrorModalType}`>();

  readonly modalRef = injectModalRef();

  ngOnInit(): void {
    // Inputs have no values yet in the constructor, where reading this required one would throw.
    this.trackingService.trackScreen(this.tracking());
  }
}
