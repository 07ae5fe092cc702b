/*
 * Shows a button whose style and words depend on the promotion input, and opens the club's
 * presentation page on a click. For the club the words come from the active operation as long as
 * its coupon is not expired; a newer operation drops a coupon check still waiting. Otherwise the
 * fixed text in PROMOTIONS applies, or the text input for a promotion not listed there.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { ActiveHighlightDirective } from '@kit/directives/active-highlight.directive';

import { PelmTeamLogoComponent } from './club/pelm-team-logo.component';
import { PROMOTIONS, PromotionType } from './promotion-type';
import { RewardService } from './club/reward.service';

/** The tile that leads to the loyalty club. */
@Component({
  selector: 'app-promotion-button',
  imports: [ActiveHighlightDirective, PelmTeamLogoComponent, TranslatePipe],
  template: `
    <button type="button" appActiveHighlight [class]="known()?.styleClass" (click)="open()">
      @if (isPelmTeam()) {
        <img src="/assets/images/pelm-team/pelm-team-car-illustration.svg" alt="" />
        <app-pelm-team-logo color="#fff" [width]="45" [height]="28" />
      }
      <span [innerHTML]="shownText() | translate"></span>
    </button>
  `,
  styleUrl: './promotion-button.component.scss',
})
export class PromotionButtonComponent {
  private readonly rewardService = inject(RewardService);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  readonly promotion = input.required<string>();
  readonly screenId = input.required<string>();
  readonly cta = input.required<string>();
  readonly backUrl = input<string>();
  /** A translation key, for a promotion without words of its own. */
  readonly text = input('');

  protected readonly known = computed(() => PROMOTIONS[this.promotion()]);
  protected readonly isPelmTeam = computed(() => this.promotion() === PromotionType.PelmTeam);

  /** What the running operation says, until its coupon is used. */
  private readonly operationText = toSignal(
    this.rewardService
      .getActiveOperation()
      .pipe(
        switchMap(async (operation) =>
          operation && !(await this.rewardService.couponIsExpired(operation.id))
            ? operation.content?.pelmTeamBlockHome
            : undefined,
        ),
      ),
  );
  /**
   * The || skips both undefined, as before the operation has answered, and an empty operation
   * text; 'pelmTeam' then yields 'components.promotion-button.pelm-team.text'. The template
   * translates the result, and the operation's words, which are no key, come back unchanged.
   */
  protected readonly shownText = computed(
    () => (this.isPelmTeam() && this.operationText()) || (this.known()?.text ?? this.text()),
  );

  protected open(): void {
    this.trackingService.sendCTAEvent(this.screenId(), this.cta());
    // Other promotions send the tracking event but lead nowhere from here.
    if (this.isPelmTeam()) {
      const navigateTo = this.backUrl();
      // The way back travels in the navigation state, not in the path; without backUrl the extras
      // stay empty.
      void this.router.navigate(['pelm-team', 'presentation'], navigateTo ? { state: { navigateTo } } : {});
    }
  }
}
