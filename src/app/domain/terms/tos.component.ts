import { Component, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

import { injectModalRef } from '@core/overlays/modal-ref';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

import { TosAcceptBtnComponent } from './tos-accept-btn.component';
import { TosContentComponent } from './tos-content.component';

/** The terms of use as a modal. They can be accepted there once the user has begun to scroll. */
@Component({
  selector: 'app-tos',
  imports: [CloseButtonComponent, IonContent, IonHeader, IonToolbar, TosAcceptBtnComponent, TosContentComponent],
  templateUrl: './tos.component.html',
  styleUrl: './tos.component.scss',
})
export class TosComponent {
  readonly enableAcceptance = input(true);

  readonly modalRef = injectModalRef();

  protected readonly showBtn = signal(false);
  protected readonly btnDisplayState = signal(false);

  /** The button is there before it is shown, so that it fades in. */
  protected contentScroll(): void {
    this.showBtn.set(true);
    setTimeout(() => this.btnDisplayState.set(true));
  }
}
