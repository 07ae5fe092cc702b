import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { AreaGetV2 } from '../area';
import { AreaServicesStatusComponent } from './area-services-status.component';

type OpenServices = Pick<AreaGetV2, 'isMorva' | 'servicesAvailability'>;

/** Off the operator's own network, only some areas tell what is open. */
export const knowsOpenServices = ({ isMorva, servicesAvailability }: OpenServices): boolean =>
  isMorva || (!!servicesAvailability && 'Bathroom' in servicesAvailability);

/** What an open area shows of its services while a health crisis may have closed them. */
@Component({
  selector: 'app-area-crisis-services',
  imports: [AreaServicesStatusComponent, TranslatePipe],
  template: `
    @if (isKnown()) {
      <app-area-services-status [area]="area()" />
    } @else {
      <p class="soft">{{ 'components.app-area-services-status.unknown' | translate }}</p>
    }
  `,
})
export class AreaCrisisServicesComponent {
  readonly area = input.required<OpenServices>();

  protected readonly isKnown = computed(() => knowsOpenServices(this.area()));
}
