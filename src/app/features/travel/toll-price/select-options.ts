/*
 * Turns the selected vehicle class and the selected number of travellers into lists of select
 * options. Both functions number their options from 1, mark the one that equals the selection, and
 * return an empty list while the selection is undefined or 0.
 */
import type { SelectOption } from '@kit/select/select-config';

/**
 * The position gives the class: index 0 becomes value '1' and icon 1, so a new order here would
 * change which class a title stands for.
 */
const VEHICLE_CLASSES = [
  [
    'Véhicule léger Classe 1',
    'Berline, coupé, cabriolet, break, monospace, petit utilitaire, 4x4, avec ou sans remorque de moins de 2m de hauteur',
  ],
  [
    'Véhicule intermédiaire Classe 2',
    'Camping-car, pick-up avec cellule habitable, grand utilitaire, ' +
      'véhicule léger avec une caravane ou une remorque de 2 à 3m de hauteur',
  ],
  [
    'Poids lourds (2 essieux) Classe 3',
    'Poids lourds, autocars et autres véhicules à 2 essieux, ' +
      'petits poids lourds dont PTAC est supérieur à 3,5 tonnes, camping-cars de plus de 3 mètres',
  ],
  [
    'Poids lourds (3 essieux) Classe 4',
    'Poids lourds, autocars et autres véhicules à 3 essieux, ' +
      'ensemble roulant avec un véhicule tracteur d’un PTAC supérieur à 3,5 tonnes, ' +
      'ensemble roulant ayant une hauteur totale de plus de 3 mètres',
  ],
  ['Deux roues Classe 5', 'Moto, side-car, trike'],
];

/** There are no options before the selected class is known. */
export const vehicleClassOptions = (selected?: number): SelectOption[] =>
  (selected ? VEHICLE_CLASSES : []).map(([title, subtitle], i) => ({
    value: String(i + 1),
    title,
    subtitle,
    icon: `assets/images/ic-vehicle-class-${i + 1}.svg`,
    selected: i + 1 === selected,
  }));

/**
 * Offers 1 to 8 travellers. For 3, index 2 is marked and reads '3 passagers'; a selection above 8
 * marks none.
 */
export const travelerCountOptions = (selected?: number): SelectOption[] =>
  Array.from({ length: selected ? 8 : 0 }, (_, i) => ({
    value: String(i + 1),
    title: i ? `${i + 1} passagers` : '1 passager',
    icon: `assets/images/${i ? 'couple' : 'man'}.svg`,
    selected: i + 1 === selected,
  }));
