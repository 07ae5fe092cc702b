import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-home',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content>
      <header class="page-header">
        <h1>{{ 'pages.tabs.plan' | translate }}</h1>
      </header>
    </ion-content>
  `,
})
export class HomePage {}
