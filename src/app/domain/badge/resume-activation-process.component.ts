import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

const SCREEN = '/bluetooth/popin-activation-bluetooth-badge-en-cours';

/** Asks whether to go on with an unfinished activation. The answer is true for yes. */
@Component({
  selector: 'app-resume-activation-process',
  imports: [CloseButtonComponent, TranslatePipe],
  template: `
    <header>
      <h2 [innerHTML]="'pages.bluetooth-activation.resume-activation-process-modal.title' | translate"></h2>
      <app-close-button (click)="answer('fermer')" />
    </header>
    <p [innerHTML]="'pages.bluetooth-activation.resume-activation-process-modal.content' | translate"></p>
    <div class="answers">
      <button type="button" class="button quiet" (click)="answer('non', false)">
        {{ 'pages.bluetooth-activation.resume-activation-process-modal.btn-no' | translate }}
      </button>
      <button type="button" class="button" (click)="answer('oui', true)">
        {{ 'pages.bluetooth-activation.resume-activation-process-modal.btn-yes' | translate }}
      </button>
    </div>
  `,
  host: { class: 'pop-in' },
})
export class ResumeActivationProcessComponent {
  private readonly trackingService = inject(TrackingService);

  readonly modalRef = injectModalRef<boolean>();

  constructor() {
    this.trackingService.trackScreen(SCREEN);
  }

  protected answer(button: 'oui' | 'non' | 'fermer', isWanted?: boolean): void {
    this.trackingService.sendCTAEvent(SCREEN, `cta/activation-bluetooth-badge-en-cours-bouton-${button}`);
    void this.modalRef.close(isWanted);
  }
}
