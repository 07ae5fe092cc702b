import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CoverComponent } from '@kit/cover/cover.component';

/** The contract of the option, in French only: the binding text is not translated. Answers whether it is wanted. */
@Component({
  selector: 'app-option-tavik-conditions',
  imports: [CoverComponent, TranslatePipe],
  templateUrl: './option-tavik-conditions.component.html',
  styleUrl: './option-tavik-conditions.component.scss',
})
export class OptionTavikConditionsComponent {
  readonly displaySubscribeButton = input(true);
  readonly modalRef = injectModalRef<boolean>();

  constructor() {
    inject(TrackingService).trackScreen('/accueil/souscription-option-tavik/CP/');
  }
}
