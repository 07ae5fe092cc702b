import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/** The frame of a modal that covers the whole screen. */
@Component({
  selector: 'app-cover',
  imports: [CloseButtonComponent, IonContent],
  template: `
    <header class="page-header">
      <h1>{{ heading() }}</h1>
      <app-close-button (click)="closed.emit()" />
    </header>
    <ion-content><ng-content /></ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    header {
      justify-content: space-between;
      background: var(--ion-background-color);
    }
  `,
})
export class CoverComponent {
  readonly heading = input.required<string>();
  readonly closed = output();
}
