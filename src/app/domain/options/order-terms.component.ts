import { Component, input, linkedSignal, output } from '@angular/core';

import { CheckboxComponent } from '@kit/checkbox/checkbox.component';
import { LinkedTextComponent } from '@kit/linked-text/linked-text.component';

/** What a customer agrees to with an order. A tap on the words ticks the box, too. */
@Component({
  selector: 'app-order-terms',
  imports: [CheckboxComponent, LinkedTextComponent],
  template: `
    <ul [class.incomplete]="isIncomplete()">
      @for (text of texts(); track $index) {
        <li>
          <label (change)="toggle($index)">
            <app-checkbox [checked]="accepted()[$index]" />
            <app-linked-text [text]="text" [href]="conditions()" (opened)="conditionsOpened.emit()" />
          </label>
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      margin: 16px 0 0;
      padding: 0;
      list-style: none;
    }
    li {
      border-top: 1px solid var(--ion-border-color);
    }
    label {
      display: flex;
      gap: 12px;
      padding: 14px 0;
      line-height: inherit;
    }
    app-checkbox {
      margin-top: calc((1lh - 20px) / 2); /* the box stands in the middle of the first line */
    }
    .incomplete app-checkbox:not(.checked) {
      border-color: var(--ion-color-danger);
    }
  `,
})
export class OrderTermsComponent {
  /** A text may have a link to the conditions, in square brackets. */
  readonly texts = input.required<string[]>();
  readonly conditions = input('');
  /** Marks what is still to be agreed to. */
  readonly isIncomplete = input(false);
  readonly conditionsOpened = output();
  /** Whether the customer now agrees to everything. */
  readonly changed = output<boolean>();

  protected readonly accepted = linkedSignal(() => this.texts().map(() => false));

  protected toggle(index: number): void {
    this.accepted.update((accepted) => accepted.map((isAccepted, i) => isAccepted !== (i === index)));
    this.changed.emit(this.accepted().every(Boolean));
  }
}
