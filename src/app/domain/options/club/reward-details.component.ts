/*
 * Shows the instructions for a coupon until it is revealed, then its code and end. On start the
 * reward service tells whether the operation already has a revealed coupon. A reveal keeps a fixed
 * order: load the code's picture, set the end, store the coupon, then leave the page below where
 * asked. Two flags guard the wait for the picture, one against a second tap and one against a
 * screen that was closed.
 */
import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addMinutes } from 'date-fns';
import { catchError, firstValueFrom, from, map, of, timeout } from 'rxjs';

import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { RewardBrandImageComponent } from './reward-brand-image.component';
import { COUPON_MINUTES, RewardService } from './reward.service';

const INSTRUCTION_SCREEN = '/en-route/pelm-team/instruction-coupon';
const COUPON_SCREEN = '/en-route/pelm-team/coupon';
/**
 * A picture that takes longer counts as failed.
 */
const CODE_TIMEOUT_MS = 10_000;

/** The coupon for a gift at a service area. Its code can be revealed once, and is then valid for a short time. */
@Component({
  selector: 'app-reward-details',
  imports: [
    CloseButtonComponent,
    FormatDateTimePipe,
    IonContent,
    IonIcon,
    IonSpinner,
    LoadingErrorComponent,
    RewardBrandImageComponent,
    SecondaryButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './reward-details.component.html',
  styleUrl: './reward-details.component.scss',
})
export class RewardDetailsComponent implements OnInit {
  private readonly navController = inject(NavController);
  private readonly rewardService = inject(RewardService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  /** An area where an operation of the loyalty club runs. */
  readonly area = input.required<AreaGetV2>();
  readonly couponIndex = input.required<number>();
  /** Whether the page below is left once the coupon is revealed. */
  readonly fromRewardsAroundMe = input(false);
  readonly modalRef = injectModalRef();

  protected readonly operation = computed(() => this.area().operation!);
  /**
   * Undefined at run time if the index lies outside the list, hence the optional access to its
   * code below.
   */
  protected readonly coupon = computed(() => this.operation().coupons[this.couponIndex()]);
  /** The end of a revealed coupon; null before it is revealed, undefined until that is known. */
  protected readonly expirationDate = signal<Date | string | null | undefined>(undefined);
  protected readonly isRevealing = signal(false);
  /**
   * Not touched by the check before the reveal, which reports its failure in a toast.
   */
  protected readonly hasCodeFailed = signal(false);
  /**
   * Read after the wait for the code, so that a coupon is not used up once its screen has been
   * left.
   */
  private isClosed = false;

  async ngOnInit(): Promise<void> {
    // Asked by operation and not by coupon: one revealed coupon counts for the whole operation.
    const revealed = await this.rewardService.couponIsOpen(this.operation().id);
    this.trackingService.trackScreen(revealed ? COUPON_SCREEN : INSTRUCTION_SCREEN);
    // Turns a missing record into null, which tells "not revealed" from "not known yet".
    this.expirationDate.set(revealed?.expirationDate ?? null);
  }

  ionViewWillLeave(): void {
    this.isClosed = true;
  }

  protected async useCoupon(): Promise<void> {
    if (this.expirationDate() || this.isRevealing()) {
      return; // a second tap came before the button was gone
    }
    this.trackingService.sendCTAEvent(INSTRUCTION_SCREEN, `solvis-devoiler-coupon-${this.area().name}`);
    // Set before the first wait, so that a second tap in quick succession already finds it.
    this.isRevealing.set(true);
    const isCodeReady = await canShow(this.coupon()?.barCodeUrl);
    this.isRevealing.set(false);
    // The wait can last ten seconds. A member who left meanwhile keeps the coupon for later.
    if (this.isClosed) {
      return;
    }
    if (!isCodeReady) {
      // without its code the coupon would be lost
      const message = this.translateService.instant('pages.reward-details.code-failed') as string;
      void this.toastMessageService.error(message);
      return;
    }
    // Removes the message of an earlier failed try.
    void this.toastMessageService.dismissTopToast();
    this.trackingService.trackScreen(COUPON_SCREEN);
    // Counted from after the code has loaded, so a slow network does not shorten the time.
    const expirationDate = addMinutes(new Date(), COUPON_MINUTES);
    // Set before storing, so the code appears at once and a further tap ends at the guard above.
    this.expirationDate.set(expirationDate);
    await this.rewardService.useCoupon(this.area(), this.couponIndex(), expirationDate);
    // Goes back only once the coupon is stored.
    if (this.fromRewardsAroundMe()) {
      this.navController.back();
    }
  }

  protected async useCouponLater(): Promise<void> {
    this.trackingService.sendCTAEvent(INSTRUCTION_SCREEN, 'solvis-plus-tard');
    await this.modalRef.close();
  }
}

/** Whether the picture can be shown: this loads it. */
async function canShow(url?: string): Promise<boolean> {
  // A shop that needs no code has nothing to load, so the reveal can go ahead.
  if (!url) {
    return true;
  }
  const picture = new Image();
  picture.src = url;
  // Decoding resolves once the picture is ready to draw and rejects if it cannot be. A rejection
  // and a timeout both become false, so the caller needs no catch.
  const loaded = from(picture.decode()).pipe(
    map(() => true),
    timeout(CODE_TIMEOUT_MS),
    catchError(() => of(false)),
  );
  return firstValueFrom(loaded);
}
