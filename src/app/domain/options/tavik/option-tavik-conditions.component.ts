/*
 * Shows the contract in a modal whose reference is typed to close with a boolean, and records the
 * screen view when the component is created.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CoverComponent } from '@kit/cover/cover.component';

import { CONDITIONS_SCREEN } from './option-tavik.service';

/** The option's contract, only in French, its binding language. Answers whether the user wants the option. */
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
    // inject() works here because a constructor runs in an injection context; called later, from
    // an event handler, it would throw.
    inject(TrackingService).trackScreen(CONDITIONS_SCREEN);
  }
}
