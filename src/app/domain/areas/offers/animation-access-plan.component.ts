import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/** How to get to a shop of a service area, as large as the screen allows. */
@Component({
  selector: 'app-animation-access-plan',
  imports: [CloseButtonComponent, TranslatePipe],
  template: `
    <header class="page-header">
      <h1>{{ 'pages.animation-detail.plan' | translate }}</h1>
      <app-close-button class="on-picture" (click)="modalRef.close()" />
    </header>
    <img id="access-plan-img" [alt]="'pages.animation-detail.plan' | translate" [src]="accessMapUrl()" />
  `,
  styles: `
    h1 {
      flex: 1;
    }
    img {
      flex: 1;
      min-height: 0;
      padding-bottom: var(--safe-area-inset-bottom);
      object-fit: contain;
    }
  `,
})
export class AnimationAccessPlanComponent {
  /** The address of the picture, as JSON text. */
  readonly planUrl = input.required<string>();

  protected readonly modalRef = injectModalRef();

  protected readonly accessMapUrl = computed(() => JSON.parse(this.planUrl()) as string);
}
