/*
 * Shows a picture, a heading and a message for a success or a failure, with one button below. The
 * parent supplies all texts and the outcome, and the component keeps no state: a tap on the button
 * only emits an event, and the parent decides what follows.
 */
import { Component, input, output } from '@angular/core';

/** Takes the place of a form that was sent, and offers what comes next. Title and message are HTML. */
@Component({
  selector: 'app-sending-outcome',
  template: `
    <section role="status">
      <img
        alt=""
        width="139"
        height="139"
        [src]="'assets/images/charging/' + (isSuccess() ? 'success' : 'error') + '-review.svg'"
      />
      <h2 [innerHTML]="heading()"></h2>
      <p [innerHTML]="message()"></p>
    </section>
    <footer>
      <button type="button" class="button" (click)="left.emit()">{{ button() }}</button>
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }
    section {
      flex: 1;
      display: grid;
      align-content: center;
      justify-items: center;
      gap: 12px;
      padding: 0 var(--pelm-side);
      text-align: center;
      text-wrap: balance;
    }
    h2 {
      font-size: 1.3333rem;
      line-height: 1.25;
    }
    footer {
      padding: 12px var(--pelm-side) calc(12px + var(--safe-area-inset-bottom));
      background: #fff;
      box-shadow: var(--pelm-shadow);
    }
  `,
})
export class SendingOutcomeComponent {
  /**
   * Chooses between success-review.svg and error-review.svg. The texts do not depend on it, so the
   * parent has to pass ones that match.
   */
  readonly isSuccess = input.required<boolean>();
  readonly heading = input.required<string>();
  readonly message = input.required<string>();
  readonly button = input.required<string>();
  /**
   * Carries no value and hides nothing by itself; the parent has to replace this component.
   */
  readonly left = output();
}
