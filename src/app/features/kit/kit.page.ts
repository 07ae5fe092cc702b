import { Component, inject, signal } from '@angular/core';
import { IonContent, ModalController } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';

import { CloseButtonComponent } from '@common/components/close-button/close-button.component';
import { PopInComponent } from '@common/components/pop-in/pop-in.component';
import { SecondaryButtonStyle } from '@common/components/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@common/components/secondary-button/secondary-button.component';

/** Every shared piece in its states, for those who build it: only the development build has this page. */
@Component({
  selector: 'app-kit',
  imports: [CloseButtonComponent, IonContent, SecondaryButtonComponent],
  templateUrl: './kit.page.html',
  styleUrl: './kit.page.scss',
})
export default class KitPage {
  private readonly modalController = inject(ModalController);

  protected readonly styles = Object.entries(SecondaryButtonStyle);
  protected readonly answer = signal('');

  constructor() {
    inject(TranslateService).use('fr');
  }

  protected async openPopIn(componentProps: object): Promise<void> {
    const modal = await this.modalController.create({
      component: PopInComponent,
      componentProps,
      cssClass: 'pop-in-modal',
    });
    await modal.present();
    const { data } = await modal.onDidDismiss<string>();
    this.answer.set(`${data}`);
  }
}
