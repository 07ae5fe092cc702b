import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { BackButtonComponent } from '@common/components/back-button/back-button.component';

/** For every address that no route knows. */
@Component({
  selector: 'app-page-not-found',
  imports: [BackButtonComponent, IonContent],
  template: `
    <ion-content>
      <header class="page-header">
        <app-back-button defaultHref="/" />
        <h1>Page not found</h1>
      </header>
    </ion-content>
  `,
})
export default class PageNotFoundPage {}
