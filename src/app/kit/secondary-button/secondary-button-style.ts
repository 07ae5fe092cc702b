/**
 * Pairs the colours of a button: one for its words and the filling of its line, the other for the
 * line at rest. The constant below shares the name, which TypeScript allows for a type and a
 * value, so one import brings both.
 */
export interface SecondaryButtonStyle {
  offUnderlineColor: string;
  mainColor: string;
}

/**
 * Takes the names of Ionic colours, so 'primary' becomes var(--ion-color-primary). A pair that
 * needs a mix is written out in full instead.
 */
const onBackground = (offUnderlineColor: string, mainColor: string): SecondaryButtonStyle => ({
  offUnderlineColor: `var(--ion-color-${offUnderlineColor})`,
  mainColor: `var(--ion-color-${mainColor})`,
});

/** The colours of the button, by the background on which it stands. */
export const SecondaryButtonStyle = {
  onWhiteBackground: onBackground('light-medium', 'primary'),
  onPrimaryBackground: onBackground('secondary', 'primary-contrast'),
  onDarkBackground: onBackground('medium-dark', 'primary'),
  onSecondaryBackground: onBackground('primary', 'primary-contrast'),
  onDangerBackground: {
    offUnderlineColor: 'color-mix(in srgb, var(--ion-color-danger-contrast) 40%, transparent)',
    mainColor: 'var(--ion-color-danger-contrast)',
  },
  onGreyBackground: onBackground('primary-contrast', 'primary'),
} as const;
