/*
 * Takes a number from the field, the camera or an earlier visit and has it confirmed in a dialog
 * before the base class verifies it. If there is no subscription yet, it opens the web page for
 * that number, and on return the base class checks whether the subscription is in progress.
 */
import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { take } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { BLUETOOTH_PAGE_URL } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { LanguageService } from '@core/language/language.service';
import { BluetoothActivationRoute, activationPath } from '@domain/badge/bluetooth-activation-config';
import { BareNumberDirective } from '@kit/field/bare-number.directive';
import { withMask } from '@kit/field/field-mask';
import { FieldComponent } from '@kit/field/field.component';

import { BadgeNumberComponent } from './badge-number.component';
import { ConfirmSerialNumberComponent } from './confirm-serial-number.component';
import { SerialNumberBasePage } from './serial-number-base.page';

/** The groups in which the number is printed on the badge. */
const GROUPS = { separator: ' ', groupLength: [2, 10, 4] };

/** Takes the badge's number by keyboard. Users without a subscription for it are led to the web page that sells it. */
@Component({
  selector: 'app-serial-number',
  imports: [BadgeNumberComponent, BareNumberDirective, FieldComponent, IonIcon, TranslatePipe],
  templateUrl: './serial-number.page.html',
  styleUrl: './serial-number.page.scss',
  host: { '(window:focus)': 'showPageContent.set(true)' },
})
export default class SerialNumberPage extends SerialNumberBasePage {
  private readonly browserService = inject(BrowserService);
  private readonly languageService = inject(LanguageService);
  private readonly subscriptionPage = inject(BLUETOOTH_PAGE_URL);

  /**
   * While true, begin does not ask about the number, since it was entered during this visit.
   * Leaving the page resets it.
   */
  protected readonly isTouched = signal(false);
  /**
   * False while the subscription's web page lies over this one: until the app resumes, or its window gets the focus.
   */
  protected readonly showPageContent = signal(true);

  constructor() {
    super(BluetoothActivationRoute.serialNumber, activationPath('scanSerialNumber'));
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this.isTouched.set(false);
  }

  /** Has the user confirm a number that is kept from before. */
  protected override async begin(): Promise<void> {
    // Has to finish first, as it loads the stored number. Only then is isTouched read, because a
    // scan may have taken place during the wait.
    await super.begin();
    if (!this.isTouched()) {
      await this.showConfirmSerialNumberModal(false);
    }
  }

  protected override onResume(): void {
    this.showPageContent.set(true);
    super.onResume();
  }

  protected async showConfirmSerialNumberModal(fromManualInput: boolean): Promise<void> {
    // Without exactly 16 digits there is nothing to confirm, so no dialog opens.
    if (!this.isValid()) {
      return;
    }
    const isConfirmed = await this.modalService.open(
      ConfirmSerialNumberComponent,
      { serialNumber: withMask(this.serialNumber(), GROUPS), fromManualInput },
      { cssClass: 'pop-in-modal', signal: this.visit.signal },
    );
    if (isConfirmed) {
      await this.confirmClick();
    }
  }

  protected override onScan(): void {
    // Unlike on the scanning page, a scanned number is not verified at once but stays on the page.
    this.isTouched.set(true);
  }

  protected override async goOnWithoutToken(): Promise<void> {
    // The configured address must contain both placeholders and already have a query, as the
    // language is added with "&".
    const address = this.subscriptionPage
      .replace('ZZZZZZ', this.deviceService.appVersion || '21.1.0')
      .replace('XXXXXXXXX', this.serialNumber());
    // encodeURI leaves "?", "&" and "=" alone, so the parameters stay separate.
    await this.browserService.open(encodeURI(`${address}&lang=${this.languageService.getAppLanguage()}`));
    const isAndroid = this.deviceService.isAndroid();
    this.showPageContent.set(!isAndroid);
    if (!isAndroid) {
      // Outside Android the content stays visible, and the closing of the browser is treated like
      // a resume. Taking one event keeps repeated openings from piling up listeners.
      this.subscriptions.add(this.browserService.finished.pipe(take(1)).subscribe(() => this.onResume()));
    }
  }
}
