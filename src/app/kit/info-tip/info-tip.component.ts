/*
 * Renders a tip with optional title, description and action while its parent says so. It keeps no
 * state of its own: both buttons only emit, and the parent decides what follows.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/** A tip over a map about what else can be done; it stays until it is closed. Its texts are translation keys. */
@Component({
  selector: 'app-info-tip',
  imports: [CloseButtonComponent, TranslatePipe],
  template: `
    @if (show()) {
      <aside [attr.aria-label]="title() || ctaText() || '' | translate">
        <p>
          @if (title(); as title) {
            <b>{{ title | translate }}</b>
          }
          @if (description(); as description) {
            {{ description | translate }}
          }
        </p>
        @if (ctaText(); as ctaText) {
          <button type="button" class="link touch" (click)="ctaClicked.emit()">{{ ctaText | translate }}</button>
        }
        <app-close-button class="on-dark" (click)="closed.emit()" />
      </aside>
    }
  `,
  styles: `
    aside {
      position: relative;
      padding: 12px 52px 12px 16px;
      border-radius: var(--pelm-radius);
      background: rgba(var(--ion-color-dark-rgb), 0.95);
      color: #fff;
      font-size: 0.8667rem;
      line-height: 1.385;
    }
    b {
      display: block;
      font-size: 1rem;
    }
    .link {
      margin-top: 6px;
      font-weight: 700;
    }
    app-close-button {
      position: absolute;
      top: 12px;
      right: 12px;
    }
  `,
})
export class InfoTipComponent {
  /**
   * Also names the tip for screen readers; without a title, the text of the action does.
   */
  readonly title = input<string>();
  readonly description = input<string>();
  /**
   * Without it there is no action button, and `ctaClicked` is not emitted.
   */
  readonly ctaText = input<string>();
  /**
   * False by default, so the parent has to turn the tip on.
   */
  readonly show = input(false);
  /**
   * Emitting does not hide the tip: it stays until the parent sets `show` to false.
   */
  readonly closed = output();
  readonly ctaClicked = output();
}
