import { Component, input, linkedSignal, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

import type { SelectConfig, SelectOption } from './select-config';

/** A dropdown whose options have room for a picture and a description. */
@Component({
  selector: 'app-select',
  imports: [IonIcon],
  templateUrl: './select.component.html',
  styleUrl: './select.component.scss',
  host: { '(keydown.escape)': 'isOpen.set(false)' },
})
export class SelectComponent {
  readonly selectConfig = input.required<SelectConfig>();
  readonly selectedItem = output<string>();

  protected readonly isOpen = signal(false);
  protected readonly options = linkedSignal(() => this.selectConfig().selectOptions);

  openSelect(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }

  getSelectedOption(): SelectOption | undefined {
    return this.options().findLast(({ selected }) => selected);
  }

  selectOption(value: string): void {
    this.options.update((options) => options.map((option) => ({ ...option, selected: option.value === value })));
    this.isOpen.set(false);
    this.selectedItem.emit(value);
  }
}
