import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { TranslatePipe } from '@ngx-translate/core';

import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** A message with up to three ways out, opened as a modal: the opener reads the answer from the dismissal. */
@Component({
  selector: 'app-pop-in',
  imports: [CloseButtonComponent, SecondaryButtonComponent, TranslatePipe],
  templateUrl: './pop-in.component.html',
  host: { class: 'pop-in' },
})
export class PopInComponent {
  private readonly modalElement = inject(IonModalToken);

  readonly title = input<string>();
  readonly message = input<string>();
  readonly icon = input<string>();
  readonly confirmButtonLabel = input<string>();
  readonly cancelButtonLabel = input<string>();
  readonly closeButton = input(false);

  closeModal(): Promise<boolean> {
    return this.modalElement.dismiss();
  }

  confirm(): Promise<boolean> {
    return this.modalElement.dismiss('confirm');
  }

  cancel(): Promise<boolean> {
    return this.modalElement.dismiss('cancel');
  }
}
