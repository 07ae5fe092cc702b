import { Component, type ElementRef, input, output, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { skip } from 'rxjs';

import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/** The frame of a modal that covers the whole screen; `app-back-button` and `footer` have their places in it. */
@Component({
  selector: 'app-cover',
  imports: [CloseButtonComponent, IonContent],
  template: `
    <header class="page-header">
      <ng-content select="app-back-button" />
      <h1 #title tabindex="-1">{{ heading() }}</h1>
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

  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');

  constructor() {
    // A new heading means another step: the button that led there is gone, and with it the focus.
    toObservable(this.heading)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.title().nativeElement.focus());
  }
}
