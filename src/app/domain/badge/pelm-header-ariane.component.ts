import { Component, booleanAttribute, input, output } from '@angular/core';

import { BackButtonComponent } from '@kit/back-button/back-button.component';

/** A page's title with the way back and, within a flow, how far the user is. */
@Component({
  selector: 'app-pelm-header-ariane',
  imports: [BackButtonComponent],
  template: `
    <div class="page-header">
      @if (!hideBackButton()) {
        <app-back-button buttonShadow [avoidNavigate]="avoidNavigate()" (goBackEvent)="goBackEvent.emit($event)" />
      }
      @if (title(); as title) {
        <h1>{{ title }}</h1>
      }
    </div>
    @if (arianeLevel(); as level) {
      <div class="track"><i [style.width.%]="level"></i></div>
      @if (arianeText(); as text) {
        <p
          [class.centred]="textAlignCenter()"
          [class.indented]="level < 100"
          [style]="textStyle()"
          [innerHTML]="text"
        ></p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    h1:only-child {
      margin: auto;
      font-size: 2.1333rem;
    }
    .track {
      height: 4px;
      background: #fff;
    }
    i {
      display: block;
      height: 100%;
      border-radius: 0 2px 2px 0;
      background: var(--ion-color-secondary);
      transition: width 0.5s ease-out;
    }
    p {
      padding: 8px var(--pelm-side) 0;
      color: var(--pelm-soft);
      font-size: 0.8667rem;
      line-height: 1.385;
      font-weight: 600;
    }
    .centred {
      text-align: center;
    }
    .indented {
      padding-left: calc(var(--pelm-side) + 48px);
    }
  `,
  host: { '[style.margin-bottom.px]': 'arianeText() ? 0 : 8' },
})
export class PelmHeaderArianeComponent {
  readonly title = input<string>();
  /** In percent. */
  readonly arianeLevel = input<number>();
  readonly arianeText = input<string>();
  readonly textStyle = input<Record<string, string>>();
  readonly hideBackButton = input(false, { transform: booleanAttribute });
  readonly textAlignCenter = input(true);
  readonly avoidNavigate = input(false, { transform: booleanAttribute });
  readonly goBackEvent = output<boolean>();
}
