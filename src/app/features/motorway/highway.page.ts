import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-highway',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content>
      <header class="page-header">
        <h1>{{ 'pages.tabs.travel' | translate }}</h1>
      </header>
    </ion-content>
  `,
})
export class HighwayPage {}
