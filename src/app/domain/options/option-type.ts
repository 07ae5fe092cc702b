/** The paid options of a toll plan. */
export enum OptionType {
  OptionTavik = 'OptionTavik',
  OptionDovel = 'OptionDovel',
}
