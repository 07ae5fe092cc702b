/*
 * Keeps the index of one active tab, which marks its button and hides the other tabs. Taps, calls
 * from outside and the fallback to the first tab share one method, so each of them is reported to
 * the parent. Hidden tabs stay rendered and are not built anew when chosen.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChildren, effect, input, output, signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { SlideTabComponent } from './slide-tab.component';

/** A row of buttons, and below it the tab that is chosen. Tabs beyond the titles have no button. */
@Component({
  selector: 'app-tabs',
  imports: [NgTemplateOutlet, TranslatePipe],
  template: `
    <div class="titles" role="tablist">
      @for (title of tabTitles(); track title) {
        <button type="button" role="tab" [attr.aria-selected]="$index === active()" (click)="goToSlideIndex($index)">
          {{ title | translate }}
        </button>
      }
    </div>
    @for (tab of tabs(); track tab) {
      <div class="slide" [hidden]="$index !== active()">
        <ng-container [ngTemplateOutlet]="tab.template()" />
      </div>
    }
  `,
  styleUrl: './slide-tabs.component.scss',
})
export class SlideTabsComponent {
  readonly tabTitles = input.required<readonly string[]>();
  readonly tabChanged = output<number>();

  protected readonly tabs = contentChildren(SlideTabComponent);
  protected readonly active = signal(0);

  constructor() {
    effect(() => {
      // Two titles with index 2 active lead back to 0. The index is read untracked, so only new
      // titles trigger this; otherwise going to a tab without a title would be undone at once.
      if (this.tabTitles().length <= untracked(this.active)) {
        this.goToSlideIndex(0);
      }
    });
  }

  /**
   * The index is not compared with the titles, which lets code reach a tab that has no button.
   * Choosing the active tab again is reported too.
   */
  goToSlideIndex(index: number): void {
    this.active.set(index);
    this.tabChanged.emit(index);
  }
}
