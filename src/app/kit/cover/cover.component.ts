import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/** The frame of a modal that covers the whole screen. A step that leads back has a back button, and may do without the other. */
@Component({
  selector: 'app-cover',
  imports: [CloseButtonComponent, IonContent],
  template: `
    <header class="page-header">
      <ng-content select="app-back-button" />
      <h1>{{ heading() }}</h1>
      @if (hasCloseButton()) {
        <app-close-button (click)="closed.emit()" />
      }
    </header>
    <ion-content><ng-content /></ion-content>
    <ng-content select="footer" />
  `,
  styles: `
    :host {
      display: contents;
    }
    header {
      background: var(--ion-background-color);
    }
    app-close-button {
      margin-left: auto;
    }
  `,
})
export class CoverComponent {
  readonly heading = input.required<string>();
  readonly hasCloseButton = input(true);
  readonly closed = output();
}
