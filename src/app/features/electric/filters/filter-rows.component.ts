/*
 * Draws a list of switches and reports a tap by emitting the change that the tapped row carries.
 * It keeps no state of its own: the parent merges the change into its filters and passes new rows,
 * which then show the new position.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { CheckboxComponent } from '@kit/checkbox/checkbox.component';

import type { ChargingLocationFilters } from './charging-location-filters';

export interface FilterRow {
  /** `text` and `note` are translation keys. */
  text: string;
  /**
   * Shown small below the text, which turns bold.
   */
  note?: string;
  /**
   * Used only when there is no `image`.
   */
  icon?: string;
  image?: string;
  /**
   * The state that `change` was worked out from, so both have to be renewed together.
   */
  isOn: boolean;
  /** What a tap makes of the filters. */
  change: Partial<ChargingLocationFilters>;
}

/** Filters that are on or off, one below the other. */
@Component({
  selector: 'app-filter-rows',
  imports: [CheckboxComponent, IonIcon, TranslatePipe],
  template: `
    <ul class="card link-list">
      @for (row of rows(); track row.text) {
        <li>
          <label>
            @if (row.image) {
              <img [src]="row.image" alt="" />
            } @else if (row.icon) {
              <ion-icon [name]="row.icon" aria-hidden="true" />
            }
            <span [class.titled]="row.note">
              {{ row.text | translate }}
              @if (row.note) {
                <small class="soft">{{ row.note | translate }}</small>
              }
            </span>
            <app-checkbox [checked]="row.isOn" (change)="changed.emit(row.change)" />
          </label>
        </li>
      }
    </ul>
  `,
  styles: `
    img,
    label > ion-icon {
      width: 32px;
      margin: 0;
    }
    ion-icon {
      height: 24px;
    }
    .titled {
      font-weight: 700;
    }
    small {
      display: block;
      font-weight: 400;
    }
  `,
})
export class FilterRowsComponent {
  /**
   * Rows are tracked by `text`, so it must be unique within one list.
   */
  readonly rows = input.required<readonly FilterRow[]>();
  readonly changed = output<Partial<ChargingLocationFilters>>();
}
