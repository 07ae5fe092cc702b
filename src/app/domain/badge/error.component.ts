import { Component, type OnInit, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { CUSTOMER_SERVICE_PHONE, CUSTOMER_SERVICE_PHONE_ABROAD } from '@core/environment/environment.tokens';
import { LanguageService } from '@core/language/language.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import type { ActivationError } from './activation-error';

export interface ErrorAnswer {
  retry?: true;
  openBtSettings?: true;
}

/** Why the activation of a badge does not go on, opened as a modal. */
@Component({
  selector: 'app-error',
  imports: [CloseButtonComponent, SecondaryButtonComponent, TranslatePipe],
  templateUrl: './error.component.html',
  styleUrl: './error.component.scss',
  host: { class: 'pop-in', '(click)': 'call($event)' },
})
export class ErrorComponent implements OnInit {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly trackingService = inject(TrackingService);

  readonly error = input.required<ActivationError>();
  readonly showRetryBtn = input<boolean>();
  readonly customerNum = input<string>();
  readonly badgeNumber = input<string>();

  readonly modalRef = injectModalRef<ErrorAnswer>();

  protected readonly titleKey = computed(
    () => `pages.bluetooth-activation.error-modal.${this.error().title ?? 'title'}`,
  );
  protected readonly messageKey = computed(() => `pages.bluetooth-activation.error-modal.${this.error().message}`);
  /** The phone number in the texts. Only French texts have the short one, which cannot be reached from abroad. */
  protected readonly phone = phoneOf(
    inject(LanguageService).getAppLanguage() === 'fr'
      ? inject(CUSTOMER_SERVICE_PHONE)
      : inject(CUSTOMER_SERVICE_PHONE_ABROAD),
  );
  protected readonly onRed = SecondaryButtonStyle.onDangerBackground;

  ngOnInit(): void {
    const { trackingScreen } = this.error();
    if (trackingScreen) {
      this.trackingService.trackScreen(trackingScreen);
    }
  }

  /** The phone links are part of the translated texts, so the component catches all clicks. */
  protected call(event: Event): void {
    const link = (event.target as Element).closest('a');
    if (link) {
      event.preventDefault();
      void this.appLauncherService.openUrl(link.href);
      void this.modalRef.close();
    }
  }
}

/** The number as it is dialled, and as it is shown: in pairs of digits. */
const phoneOf = (number: string): { phone: string; label: string } => ({
  phone: number.replace(/\s/g, ''),
  label: number.replace(/\d\d(?=\d)/g, '$&\u00a0'),
});
