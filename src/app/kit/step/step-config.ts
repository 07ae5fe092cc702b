/** How a step's marker looks; what is not given keeps its default. Texts are style lengths, numbers pixels. */
export interface StepConfig {
  verticalLineStep?: boolean;
  iconWidth?: number;
  /** The path of a picture. */
  iconUrl?: string;
  /** The name of one of the app's icons. */
  iconName?: string;
  iconColor?: string;
  iconMarginTop?: number;
  iconMarginLeft?: number;
  lineColor?: string;
  lineWidth?: number;
  marginTop?: number;
  linePaddingBottom?: string;
  width?: string;
  stepLinePaddingRight?: string;
  stepLinePaddingTop?: string;
  containerMarginLeft?: string;
  stepContentPaddingBottom?: string;
}

export const DEFAULT_STEP_CONFIG = {
  verticalLineStep: true,
  iconWidth: 25,
  iconColor: 'var(--ion-color-secondary)',
  iconMarginTop: 0,
  lineColor: 'var(--ion-color-secondary)',
  lineWidth: 2,
  width: 'auto',
  stepLinePaddingRight: '0px',
  stepContentPaddingBottom: '24px',
} satisfies StepConfig;
