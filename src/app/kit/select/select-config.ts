export interface SelectConfig {
  label: string;
  placeholder: string;
  /** The label of the field that searches a long list; without a label there is no such field. */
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
