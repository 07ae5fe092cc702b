import { Component, booleanAttribute, input } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/**
 * The whole content of a modal about one subject: its picture, its dates, its title and the content of the element. It
 * is made for a `pop-in-modal`, which comes from below; `isWhole` is for a modal that covers the screen.
 */
@Component({
  selector: 'app-story',
  imports: [CloseButtonComponent, IonIcon],
  template: `
    <app-close-button class="on-picture" (click)="modalRef.close()" />
    @if (imageUrl(); as url) {
      <img class="picture" alt="" [src]="url" />
    }
    @if (dates(); as dates) {
      <p class="dates"><ion-icon name="app-calendar" aria-hidden="true" />{{ dates }}</p>
    }
    <div class="words">
      <h2 [innerHTML]="heading()"></h2>
      <ng-content />
    </div>
  `,
  styleUrl: './story.component.scss',
  host: { '[class.whole]': 'isWhole()' },
})
export class StoryComponent {
  /** May hold HTML. */
  readonly heading = input.required<string>();
  readonly imageUrl = input<string>();
  readonly dates = input('');
  readonly isWhole = input(false, { transform: booleanAttribute });

  protected readonly modalRef = injectModalRef();
}
