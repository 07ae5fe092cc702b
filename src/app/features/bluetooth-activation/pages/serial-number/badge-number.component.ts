import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { PelmBlocInfoComponent } from '@domain/badge/pelm-bloc-info.component';
import { PelmHeaderArianeComponent } from '@domain/badge/pelm-header-ariane.component';

/** The frame of the pages that take a badge's number: it explains the number and shows where on the badge it stands. */
@Component({
  selector: 'app-badge-number',
  imports: [IonContent, PelmBlocInfoComponent, PelmHeaderArianeComponent, TranslatePipe],
  template: `
    <ion-content>
      <div class="road-scene">
        <app-pelm-header-ariane />
        <div class="content">
          <h1>{{ 'pages.bluetooth-activation.' + page() + '.title' | translate }}</h1>
          <p [innerHTML]="'pages.bluetooth-activation.' + page() + '.sub-title' | translate"></p>
          <ng-content />
          <app-pelm-bloc-info imgPath="./assets/images/bluetooth/white-info.svg">
            {{ 'pages.bluetooth-activation.' + page() + '.info' | translate }}
          </app-pelm-bloc-info>
        </div>
        <div class="windscreen">
          <img width="330" height="150" src="/assets/images/bluetooth/badge-number.svg" alt="" />
        </div>
      </div>
    </ion-content>
  `,
  styleUrl: './badge-number.component.scss',
})
export class BadgeNumberComponent {
  /** The page in the frame, whose name is part of the translation keys. */
  readonly page = input.required<'scan-serial-number' | 'serial-number'>();
}
