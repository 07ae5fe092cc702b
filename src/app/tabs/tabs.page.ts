import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

@Component({
  selector: 'app-tabs',
  imports: [IonContent],
  template: `<ion-content>Pelm Nav</ion-content>`,
})
export class TabsPage {}
