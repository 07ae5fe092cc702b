/*
 * Backs a page that shows the shared components and opens the modal ones on demand. Both openers
 * only build their options and share `open`, which presents the modal, waits until it is dismissed
 * and keeps its result in `answer`.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent, IonIcon, ModalController, type ModalOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';

import { BackButtonComponent } from '@common/components/back-button/back-button.component';
import { ButtonComponent } from '@common/components/button/button.component';
import { CheckboxComponent } from '@common/components/checkbox/checkbox.component';
import { CloseButtonComponent } from '@common/components/close-button/close-button.component';
import { ErrorModalComponent } from '@common/components/error-modal/error-modal.component';
import { PopInComponent } from '@common/components/pop-in/pop-in.component';
import { PromotionButtonComponent } from '@common/components/promotion-button/promotion-button.component';
import { SecondaryButtonStyle } from '@common/components/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@common/components/secondary-button/secondary-button.component';

/** Every shared piece in its states, for those who build it: only the development build has this page. */
@Component({
  selector: 'app-kit',
  imports: [
    BackButtonComponent,
    ButtonComponent,
    CheckboxComponent,
    CloseButtonComponent,
    IonContent,
    IonIcon,
    PromotionButtonComponent,
    SecondaryButtonComponent,
  ],
  templateUrl: './kit.page.html',
  styleUrl: './kit.page.scss',
})
export default class KitPage {
  private readonly modalController = inject(ModalController);

  /**
   * Pairs of key and value, so that a template loop has the name of each style beside the style
   * itself.
   */
  protected readonly styles = Object.entries(SecondaryButtonStyle);
  protected readonly answer = signal('');

  constructor() {
    // Runs before the first render, so the translated texts are asked for in French from the
    // start.
    inject(TranslateService).use('fr');
  }

  protected openPopIn(componentProps: object): Promise<void> {
    return this.open({ component: PopInComponent, componentProps, cssClass: 'pop-in-modal' });
  }

  protected openError(): Promise<void> {
    return this.open({
      component: ErrorModalComponent,
      componentProps: {
        title: 'modals.error.network-error.title',
        message: 'modals.error.network-error.text',
        icon: 'assets/images/svg/warning.svg',
        tracking: '/kit',
      },
      cssClass: 'network-disabled-modal',
    });
  }

  /**
   * Resolves only once the modal is gone, not when it appears, so a caller that awaits it waits
   * for the dismissal.
   */
  private async open(options: ModalOptions): Promise<void> {
    const modal = await this.modalController.create(options);
    await modal.present();
    const { data } = await modal.onDidDismiss<string>();
    // The template string turns a dismissal without data into the text `undefined`, so `answer`
    // holds a string then too.
    this.answer.set(`${data}`);
  }
}
