import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Takes the place of a block whose data did not arrive. */
@Component({
  selector: 'app-service-unavailable',
  imports: [TranslatePipe],
  template: `<p>{{ 'components.service-unavailable.service-temporarily-unavailable' | translate }}</p>`,
  styles: `
    p {
      color: var(--ion-color-dark);
    }
  `,
})
export class ServiceUnavailableComponent {}
