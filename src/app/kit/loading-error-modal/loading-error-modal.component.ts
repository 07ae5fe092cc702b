import { Component, inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { TranslatePipe } from '@ngx-translate/core';

import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** Offers to refresh a page whose data did not load; the modal's data is true when the user wants it. */
@Component({
  selector: 'app-loading-error-modal',
  imports: [CloseButtonComponent, SecondaryButtonComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'modals.error.loader.title' | translate }}</h2>
      <app-close-button (click)="close()" />
    </header>
    <p>
      <b>{{ 'modals.error.loader.oops' | translate }}</b>
      {{ 'modals.error.loader.content' | translate }}
    </p>
    <button type="button" class="button" (click)="refresh()">{{ 'modals.error.loader.refresh' | translate }}</button>
    <app-secondary-button [text]="'modals.error.loader.cancel' | translate" (clicked)="close()" />
  `,
  host: { class: 'pop-in' },
})
export class LoadingErrorModalComponent {
  private readonly modalElement = inject(IonModalToken);

  protected refresh(): void {
    void this.modalElement.dismiss(true);
  }

  protected close(): void {
    void this.modalElement.dismiss();
  }
}
