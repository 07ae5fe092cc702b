/*
 * Draws a picture, an optional plan name and the number of a badge or pass, purely from its
 * inputs. The plan type picks the picture and the translated name, and also steers how the
 * formatting pipe writes the number. Hiding the name puts the class compact on the host, which
 * halves the picture from 52 to 26 pixels.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HighlightNthLastLettersPipe } from '@kit/pipes/highlight-nth-last-letters.pipe';

import { FormatTransponderNumberPipe } from './format-transponder-number.pipe';
import { PlanType } from './plan-type';

/** The number of a toll badge or a charging pass beside its picture. */
@Component({
  selector: 'app-transponder-number',
  imports: [FormatTransponderNumberPipe, HighlightNthLastLettersPipe, TranslatePipe],
  template: `
    <img alt="" [src]="planType() === emsp ? '/assets/images/pass.svg' : '/assets/images/login/badge-pelm.svg'" />
    <p>
      @if (showName()) {
        <b>
          {{
            (planType() === emsp
              ? 'components.transponder-number.transponder-emsp'
              : 'components.transponder-number.transponder-telepeage'
            ) | translate
          }}
        </b>
      }
      <span class="soft">
        {{ 'components.transponder-number.number-abbr' | translate }}
        @if (highlightNumber()) {
          <span [innerHTML]="transponderNumber() | highlightNthLastLetters: 5 : 'highlight-transponder-number'"></span>
        } @else {
          {{ transponderNumber() | formatTransponderNumber: planType() }}
        }
      </span>
    </p>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }
    img {
      flex: none;
      width: 52px;
      margin: -4px 0 -2px -4px;
    }
    :host(.compact) img {
      width: 26px;
      margin: -4px -3px;
    }
    b {
      display: block;
    }
    .soft {
      font-variant-numeric: tabular-nums;
    }
    :host ::ng-deep .highlight-transponder-number {
      color: var(--ion-color-dark);
      font-weight: 700;
    }
  `,
  host: { '[class.compact]': '!showName()' },
})
export class TransponderNumberComponent {
  readonly transponderNumber = input<string | null>();
  /**
   * The template compares with Emsp alone, so any other plan type gets the badge picture and the
   * telepeage name.
   */
  readonly planType = input(PlanType.Telepeage);
  readonly showName = input(true);
  /**
   * When true, the number skips formatTransponderNumber, so the plan type no longer affects how it
   * is written. The pipe's result goes in through innerHTML, which is why the style of its class
   * needs ::ng-deep.
   */
  readonly highlightNumber = input(false);

  /**
   * Templates reach class members but not imports, hence this copy of the enum value.
   */
  protected readonly emsp = PlanType.Emsp;
}
