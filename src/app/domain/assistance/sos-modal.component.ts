import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { NEVER, map, switchMap, timer } from 'rxjs';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { injectPageVisit } from '@core/device/page-visit';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { FieldComponent } from '@kit/field/field.component';

import { AssistanceError, AssistanceService, EUROPEAN_EMERGENCY_NUMBER } from './assistance.service';

const SCREEN = '/SOS-numéro/';

/** After this time the driver can call 112 without waiting for the right number. */
const PATIENCE_MS = 5000;

/** Who comes back to the app later than this may be elsewhere, where another post helps. */
const SAME_PLACE_MS = 600_000;

/** A French number, however it is grouped: the security post calls back no other. */
const FRENCH_NUMBER =
  /^(?:(?:\+|00)33[\s.-]{0,3}(?:\(0\)[\s.-]{0,3})?|0)[1-9](?:(?:[\s.-]?\d{2}){4}|\d{2}(?:[\s.-]?\d{3}){2})$/;

/** What the driver is told of a failure, and its name in analytics. The way to the phone's settings needs no words. */
const FAILURES: Partial<Record<AssistanceError, { icon: string; label: string; name: string }>> = {
  [AssistanceError.ApiError]: { icon: 'app-warning', label: 'api-error', name: '112-API-KO' },
  [AssistanceError.NoConnected]: { icon: 'app-close-circle', label: 'no-connected', name: 'pas-internet' },
  [AssistanceError.GeolocError]: { icon: 'app-position', label: 'geoloc-error', name: 'pas-geoloc' },
};

/** Helps in an emergency: asks for the driver's number and calls the security post, or 112 if anything fails. */
@Component({
  selector: 'app-sos-modal',
  imports: [CloseButtonComponent, FieldComponent, IonIcon, NgTemplateOutlet, TranslatePipe],
  templateUrl: './sos-modal.component.html',
  styleUrl: './sos-modal.component.scss',
  host: { class: 'pop-in' },
})
export class SosModalComponent {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly assistanceService = inject(AssistanceService);
  private readonly loggerService = inject(LoggerService);
  private readonly trackingService = inject(TrackingService);

  readonly modalRef = injectModalRef();

  protected readonly securityList = ['stop', 'vest', 'rail'];
  protected readonly phoneNumber = signal('');
  protected readonly isValid = computed(() => FRENCH_NUMBER.test(this.phoneNumber().trim()));
  protected readonly isAsking = signal(false);
  private readonly isChecking = signal(true);
  private readonly isWaiting = computed(() => this.isAsking() || this.isChecking());
  /** Whether the driver can call 112 right away. Once offered, the call stays on the screen. */
  protected readonly offers112 = toSignal(
    toObservable(this.isWaiting).pipe(
      switchMap((isWaiting) => (isWaiting ? timer(PATIENCE_MS) : NEVER)),
      map(() => true),
    ),
  );
  /** Whether the driver is on the maker's motorways; undefined until the position was checked. */
  private readonly isMorva = signal<boolean | undefined>(undefined);
  /** The number to dial. The form is shown until it is known. */
  protected readonly assistancePhoneNumber = signal('');
  private readonly error = signal<AssistanceError | undefined>(undefined);
  protected readonly failure = computed(() => FAILURES[this.error()!]);
  /** On the maker's motorways, drivers are told that they call the security post even when 112 is dialled. */
  protected readonly isSecurityPost = computed(
    () =>
      !!this.assistancePhoneNumber() &&
      (!!this.isMorva() || this.assistancePhoneNumber() !== EUROPEAN_EMERGENCY_NUMBER),
  );

  /** When the sheet began to find out where the driver is. */
  private askedAt = 0;

  constructor() {
    this.trackingService.trackScreen(SCREEN);
    const visit = injectPageVisit();
    effect(() => {
      if (visit() && Date.now() - this.askedAt > SAME_PLACE_MS) {
        untracked(() => void this.checkNetwork());
      }
    });
  }

  protected async validationNumber(): Promise<void> {
    this.trackingService.sendCTAEvent(SCREEN, 'SOS-valider-numéro');
    this.isAsking.set(true);
    try {
      const caller = this.phoneNumber().trim();
      const answer = await this.whileHere(this.assistanceService.fetchAssistanceCallRAU(caller, SCREEN));
      this.error.set(undefined);
      this.assistancePhoneNumber.set(answer.assistancePhoneNumber);
    } catch (error) {
      if (error !== AssistanceError.OpenSettingsGeoloc) {
        this.fail(error as AssistanceError);
      }
    }
    this.isAsking.set(false);
  }

  protected call(): void {
    this.appLauncherService
      .openUrl(`tel:${this.assistancePhoneNumber() || EUROPEAN_EMERGENCY_NUMBER}`)
      .catch((error: unknown) => this.loggerService.error(error));
    this.trackingService.sendCTAEvent(this.callScreen(), `bouton-SOS-appel-${this.callName()}`);
  }

  /** The check runs while the driver fills in the form, as nobody should wait for it in an emergency. */
  private async checkNetwork(): Promise<void> {
    this.askedAt = Date.now();
    this.assistanceService.initIsOnMKNetworkResponse();
    this.assistanceService.resetAssistanceGetViewModel();
    this.isChecking.set(true);
    this.isAsking.set(false);
    this.isMorva.set(undefined);
    this.error.set(undefined);
    this.assistancePhoneNumber.set('');
    try {
      this.isMorva.set(await this.whileHere(this.assistanceService.isOnMkNetwork(SCREEN)));
    } catch (error) {
      if (!this.assistancePhoneNumber() && !this.isAsking()) {
        this.fail(error as AssistanceError);
      }
    }
    this.isChecking.set(false);
  }

  /** An answer for the place where the driver was before never comes. */
  private async whileHere<T>(answer: Promise<T>): Promise<T> {
    const { askedAt } = this;
    await answer.catch(() => {});
    return askedAt === this.askedAt ? answer : new Promise(() => {});
  }

  private fail(error: AssistanceError): void {
    this.error.set(error);
    this.assistancePhoneNumber.set(EUROPEAN_EMERGENCY_NUMBER);
  }

  private callScreen(): string {
    const failure = this.failure();
    if (failure) {
      return `${SCREEN}${failure.name}/`;
    }
    return this.isMorva() === undefined ? '' : `${SCREEN}PS/`;
  }

  private callName(): string {
    if (!this.isSecurityPost()) {
      return '112';
    }
    const failure = this.failure();
    if (failure) {
      return failure.name.startsWith('112') ? failure.name : `112-${failure.name}`;
    }
    return this.isMorva() ? 'PS-MK' : 'PS-HA';
  }
}
