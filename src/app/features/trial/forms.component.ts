/*
 * Supplies the form pieces of the kit with sample values: a grouped number, a free text and a
 * vehicle list.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { IonIcon } from '@core/icons/ion-icon';
import { FieldMaskDirective } from '@kit/field/field-mask.directive';
import { FieldComponent } from '@kit/field/field.component';
import type { SelectConfig } from '@kit/select/select-config';
import { SelectComponent } from '@kit/select/select.component';

@Component({
  selector: 'app-kit-forms',
  imports: [FieldComponent, FieldMaskDirective, IonIcon, ReactiveFormsModule, SelectComponent],
  templateUrl: './forms.component.html',
  styleUrl: './kit.page.scss',
})
export class FormsComponent {
  /**
   * Groups of 4, 4, 4 and 1 make 13 characters, or 16 with the three separators.
   */
  protected readonly passNumber = { separator: ' ', groupLength: [4, 4, 4, 1] };
  /**
   * Starts partly filled, with groups of 4, 4 and 2. Being non-nullable, it returns to this value
   * on reset, not to null.
   */
  protected readonly number = new FormControl('1234 5678 90', { nonNullable: true });
  protected readonly review = new FormControl('', { nonNullable: true });
  /**
   * Value and icon come from the position: the first option gets value `1`, the icon ending in
   * `class-1.svg` and the selection, since `!0` is true. The titles name their class, so
   * reordering them would break the match.
   */
  protected readonly vehicles: SelectConfig = {
    label: 'Mon véhicule',
    placeholder: '',
    greyUnselectedOption: false,
    visibleIconInOptions: true,
    visibleIconInSelect: true,
    selectOptions: [
      { title: 'Véhicule léger Classe 1', subtitle: 'Berline, coupé, cabriolet, break, monospace' },
      { title: 'Véhicule intermédiaire Classe 2', subtitle: 'Camping-car, pick-up avec cellule habitable' },
      { title: 'Poids lourds (2 essieux) Classe 3' },
    ].map((option, index) => ({
      ...option,
      value: `${index + 1}`,
      icon: `/assets/images/ic-vehicle-class-${index + 1}.svg`,
      selected: !index,
    })),
  };
}
