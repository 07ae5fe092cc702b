/*
 * Draws a service area as a row of logos, brands before services, and any other area as a single
 * picture of toilets. The row is worked out anew when the area or the maximum changes; the arrow
 * at the end is independent of both.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

import { getDistinctShops } from '../prestations';

interface AreaWithServices {
  isService: boolean;
  prestations: readonly { brand?: string; logoBrand?: string }[];
  services: readonly { name?: string; logo?: string }[];
}

/** What is found at an area, in one line of pictures: its brands, then its services. */
@Component({
  selector: 'app-area-services-icons',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (area()?.isService) {
      @for (logo of images(); track logo) {
        <img [src]="logo.url" [alt]="logo.name" />
      }
    } @else {
      <img src="assets/images/areas/toilets.svg" [alt]="'components.app-area-services-status.toilets' | translate" />
    }
    @if (showArrowLink()) {
      <ion-icon name="app-chevron-forward" aria-hidden="true" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 10px;
    }
    img {
      flex: 0 1 36px;
      min-width: 0;
      height: 36px;
      object-fit: contain;
    }
    ion-icon {
      margin-left: auto;
      color: var(--ion-color-primary);
      font-size: 20px;
    }
  `,
})
export class AreaServicesIconsComponent {
  readonly area = input<AreaWithServices | null>();
  readonly showArrowLink = input(true, { transform: booleanAttribute });
  readonly max = input(5);

  /**
   * Entries without a logo are dropped before the cut, so they take no place in the row. Brands A,
   * A, B and services S1 to S4 give A, B, S1, S2, S3 with a maximum of 5: the second A goes first,
   * then S4 falls off the end. A null area gives an empty list.
   */
  protected readonly images = computed(() => {
    const { prestations = [], services = [] } = this.area() ?? {};
    return [
      ...getDistinctShops(prestations).map(({ brand, logoBrand }) => ({ name: brand ?? '', url: logoBrand })),
      ...services.map(({ name, logo }) => ({ name: name ?? '', url: logo })),
    ]
      .filter(({ url }) => url)
      .slice(0, this.max());
  });
}
