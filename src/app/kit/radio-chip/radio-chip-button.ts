/** One chip; a screen may add fields of its own. */
export interface RadioChipButton {
  /** A translation key. */
  text: string;
  /** The path of a picture, drawn in the chip's colour. */
  icon: string;
  disabled?: boolean;
  onclick?: () => void;
  onDisabled?: () => void;
}
