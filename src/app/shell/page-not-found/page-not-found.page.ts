import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { BackButtonComponent } from '@kit/back-button/back-button.component';

/** The page for every address that no route knows. */
@Component({
  selector: 'app-page-not-found',
  imports: [BackButtonComponent, IonContent],
  template: `
    <ion-content>
      <div class="road-scene">
        <div class="page-header">
          <app-back-button buttonShadow defaultHref="/" />
          <h1>Page not found</h1>
        </div>
      </div>
    </ion-content>
  `,
})
export default class PageNotFoundPage {}
