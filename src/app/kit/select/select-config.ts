export interface SelectConfig {
  label: string;
  placeholder: string;
  /** The name of the field that narrows a long list down; without it there is none. */
  search?: string;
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
