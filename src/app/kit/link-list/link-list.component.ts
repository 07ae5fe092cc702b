/*
 * Renders a button for each link and hands the chosen one back to the parent, which does the
 * navigating or whatever else follows.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

/**
 * The label is also the key by which rows are tracked, so it should be unique within a list.
 */
export interface Link {
  /** A translation key. */
  label: string;
  isBold?: boolean;
}

/** A card of rows that lead further, or with the class `end-of-card` the last rows of another card. */
@Component({
  selector: 'app-link-list',
  imports: [IonIcon, TranslatePipe],
  template: `
    <ul class="card link-list">
      @for (link of links(); track link.label) {
        <li>
          <button type="button" [class.bold]="link.isBold" (click)="chosen.emit(link)">
            <span>{{ link.label | translate }}</span>
            <ion-icon name="app-chevron-forward" aria-hidden="true" />
          </button>
        </li>
      }
    </ul>
  `,
  styles: `
    .bold {
      font-weight: 700;
    }
    :host(.end-of-card) > ul {
      margin: 12px 0 -16px;
      padding: 0;
      border-top: 1px solid var(--ion-border-color);
      border-radius: 0;
      box-shadow: none;
    }
  `,
})
export class LinkListComponent<L extends Link> {
  readonly links = input.required<readonly L[]>();
  /**
   * Emits the very object from the list, in the parent's own type, so extra fields such as a route
   * come back with it.
   */
  readonly chosen = output<L>();
}
