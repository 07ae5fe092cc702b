/*
 * Draws a button for each entry and keeps the index of the active one. The parent sets that index,
 * and a tap replaces it here until the parent passes a different one. Each tap goes through
 * select, which either answers for a disabled chip or moves the choice, tells the parent, and last
 * runs the chip's own callback.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { RadioChipButton } from './radio-chip-button';

/** A row of chips of which one is active; it alone shows its name. */
@Component({
  selector: 'app-radio-chip',
  imports: [TranslatePipe],
  template: `
    @for (button of buttons(); track $index) {
      <button
        type="button"
        class="touch"
        [class.active]="$index === active()"
        [class.disabled]="button.disabled"
        [attr.aria-pressed]="$index === active()"
        [attr.aria-label]="button.text | translate"
        (click)="select($index)"
      >
        <i [style.mask-image]="'url(' + button.icon + ')'"></i>
        <span class="label">
          <span>{{ button.text | translate }}</span>
        </span>
      </button>
    }
  `,
  styleUrl: './radio-chip.component.scss',
})
export class RadioChipComponent {
  readonly buttons = input<readonly RadioChipButton[]>([]);
  readonly activeIndex = input(0);
  readonly activeIndexChange = output<number>();

  protected readonly active = linkedSignal(this.activeIndex);

  protected select(index: number): void {
    const button = this.buttons()[index];
    // The template sets only a class, not the disabled attribute, so the tap still arrives and
    // onDisabled can explain why.
    if (button.disabled) {
      button.onDisabled?.();
      return;
    }
    this.active.set(index);
    this.activeIndexChange.emit(index);
    button.onclick?.();
  }
}
