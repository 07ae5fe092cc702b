/*
 * Lists four basic services of an area, each with its picture and a word for its state. The rows
 * are fixed, so a service keeps its line even when nothing is known of it. For each row the
 * template looks up the state in the area's availability record and picks the word by strict
 * comparison, which keeps null and undefined apart.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

import type { AreaGetV2 } from '../area';

/**
 * The name chooses both the picture file and the translation key, while the service is the key in
 * the availability record. With const, the services stay literal types, so stateOf accepts these
 * four and no other string.
 */
const ROWS = [
  { name: 'toilets', service: 'Bathroom' },
  { name: 'shower', service: 'Shower' },
  { name: 'food', service: 'OnSiteRestaurant' },
  { name: 'shop', service: 'Shop' },
] as const;

/** Which of the services that every driver needs are open at an area. */
@Component({
  selector: 'app-area-services-status',
  imports: [IonIcon, TranslatePipe],
  template: `
    <ul>
      @for (row of rows; track row.name) {
        <li>
          <img [src]="'assets/images/areas/services-status/' + row.name + '.svg'" alt="" />
          <span>
            {{ 'components.app-area-services-status.' + row.name | translate }}&nbsp;:&nbsp;
            @switch (stateOf(row.service)) {
              @case (true) {
                <b class="open">{{ 'components.app-area-services-status.open' | translate }}</b>
              }
              @case (false) {
                <b class="closed">{{ 'components.app-area-services-status.closed' | translate }}</b>
              }
              @case (null) {
                <b>{{ 'components.app-area-services-status.not-applicable' | translate }}</b>
              }
            }
          </span>
        </li>
      }
    </ul>
    <ion-icon name="app-chevron-forward" aria-hidden="true" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
    }
    ul {
      display: grid;
      gap: 4px;
      margin: 0;
      padding: 0;
      list-style: none;
    }
    li {
      display: flex;
      align-items: center;
      gap: 10px;
    }
    b {
      color: var(--pelm-soft);
      font-weight: 600;
    }
    .open {
      color: var(--ion-color-success);
    }
    .closed {
      color: var(--ion-color-danger);
    }
    ion-icon {
      color: var(--ion-color-primary);
      font-size: 20px;
    }
  `,
})
export class AreaServicesStatusComponent {
  readonly area = input<Pick<AreaGetV2, 'servicesAvailability'> | null>();

  protected readonly rows = ROWS;

  /** Whether a service is open; null when the area does not have it, undefined when the back end does not tell. */
  protected stateOf(service: (typeof ROWS)[number]['service']): boolean | null | undefined {
    const availability = this.area()?.servicesAvailability;
    // Without a record, all rows get null and read as not applicable. With one, the value is
    // passed on unchanged: a service that it leaves out gives undefined, matches no case of the
    // template, and shows its name without a state.
    return availability ? availability[service] : null;
  }
}
