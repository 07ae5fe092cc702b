import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-car-parks-around-me',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content>
      <header class="page-header">
        <h1>{{ 'pages.tabs.parking' | translate }}</h1>
      </header>
    </ion-content>
  `,
})
export class CarParksAroundMePage {}
