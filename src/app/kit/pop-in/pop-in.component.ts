/*
 * Takes its words, icon and close-button switch as inputs, and the handle of the modal it stands
 * in by injection. The texts and the icon may each be left out, and there is no close button
 * unless asked for.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** A message with up to three ways out, opened as a modal. */
@Component({
  selector: 'app-pop-in',
  imports: [CloseButtonComponent, SecondaryButtonComponent, TranslatePipe],
  templateUrl: './pop-in.component.html',
  host: { class: 'pop-in' },
})
export class PopInComponent {
  readonly title = input<string>();
  readonly message = input<string>();
  readonly icon = input<string>();
  readonly confirmButtonLabel = input<string>();
  readonly cancelButtonLabel = input<string>();
  readonly closeButton = input(false);

  /**
   * Must stay a field initialiser, as Angular's injection works only while the component is being
   * built.
   */
  readonly modalRef = injectModalRef<'confirm' | 'cancel'>();
}
