import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-charging-locations-around-me',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content>
      <header class="page-header">
        <h1>{{ 'pages.tabs.electric' | translate }}</h1>
      </header>
    </ion-content>
  `,
})
export class ChargingLocationsAroundMePage {}
