/*
 * Shows a form for a pass number while the selected plan waits for a pass, and sends the number
 * off for activation. Typing changes `passNumber`, from which `isValid` follows, and `activate`
 * relies on that result alone. Tracking names are built from the page that holds the card.
 */
import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, filter, map } from 'rxjs';

import { LoadingService } from '@core/overlays/loading.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { isValidLuhn } from '@core/utils/luhn';
import { PelmElectricActivationService } from '@domain/customer/pass/pelm-electric-activation.service';
import { PlanService } from '@domain/customer/plan.service';
import { FieldMaskDirective } from '@kit/field/field-mask.directive';
import { FieldComponent } from '@kit/field/field.component';

/** Takes the number of the charging pass that the selected plan waits for. */
@Component({
  selector: 'app-pelm-electric-activation-card',
  imports: [FieldComponent, FieldMaskDirective, TranslatePipe],
  templateUrl: './pelm-electric-activation-card.component.html',
  styleUrl: './pelm-electric-activation-card.component.scss',
})
export class PelmElectricActivationCardComponent implements OnInit {
  private readonly activationService = inject(PelmElectricActivationService);
  private readonly loadingService = inject(LoadingService);
  private readonly planService = inject(PlanService);
  private readonly trackingService = inject(TrackingService);

  readonly trackingPageName = input('');

  /**
   * Both must hold: some pass waits, and it belongs to the selected plan. Undefined until both
   * streams have emitted, so the card starts hidden.
   */
  protected readonly isShown = toSignal(
    combineLatest([
      this.activationService.hasPassToActivate(),
      this.planService.getSelectedPlan().pipe(filter((selected) => selected !== null)),
    ]).pipe(map(([hasPass, { plan }]) => hasPass && this.activationService.planHasPassToActivate(plan))),
  );
  /**
   * 4 + 4 + 4 + 1 makes 13 digits, the same grouping that the pattern in `isValid` expects.
   */
  protected readonly passNumberMask = { separator: ' ', groupLength: [4, 4, 4, 1] };
  protected readonly passNumber = signal('');
  /**
   * The spaces are optional, so `1234 5678 9012 3` and `1234567890123` both fit the pattern. The
   * check digit is tested only after that.
   */
  protected readonly isValid = computed(
    () => /^\d{4}\s?\d{4}\s?\d{4}\s?\d$/.test(this.passNumber()) && isValidLuhn(this.passNumber()),
  );
  /** Whether the customer has left the field: only then does it say that the number is right or missing. */
  protected readonly isTouched = signal(false);

  ngOnInit(): void {
    this.trackingService.trackScreen(this.screenName());
  }

  protected activate(): void {
    // An incomplete or mistyped number ends here, without an event or a request.
    if (this.isValid()) {
      this.trackingService.sendCTAEvent(this.screenName(), 'validation-activation-pass');
      // Strips the spaces of the mask: `1234 5678 9012 3` is sent as `1234567890123`.
      const card = this.passNumber().replace(/\s/g, '');
      void this.loadingService.cover(() => this.activationService.activatePass(card));
    }
  }

  /**
   * Drops one trailing slash to avoid a double one: `/accueil/` and `/accueil` both give
   * `/accueil/carte-activation-pelm-electric`.
   */
  private screenName(): string {
    return `${this.trackingPageName().replace(/\/$/, '')}/carte-activation-pelm-electric`;
  }
}
