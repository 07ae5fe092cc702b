export interface SelectConfig {
  label: string;
  placeholder: string;
  greyUnselectedOption: boolean;
  visibleIconInOptions: boolean;
  visibleIconInSelect: boolean;
  selectOptions: SelectOption[];
}

export interface SelectOption {
  value: string;
  /** HTML. */
  title: string;
  subtitle?: string;
  /** Path of a picture. */
  icon: string;
  selected: boolean;
}
