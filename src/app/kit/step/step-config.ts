/** How a step's marker looks; what is not given keeps its default. Texts are style lengths, numbers pixels. */
export interface StepConfig {
  verticalLineStep?: boolean;
  iconWidth?: number;
  /** The path of an SVG picture. */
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

/** Points on a way, joined by a thin line. */
export const waypointsStepConfig: StepConfig = {
  iconName: 'app-waypoint',
  iconColor: 'var(--ion-color-success)',
  iconWidth: 15,
  iconMarginTop: 2.5,
  lineColor: 'var(--ion-color-success)',
  lineWidth: 1,
  marginTop: 2.5,
  width: '37px',
  stepLinePaddingRight: '12px',
  stepContentPaddingBottom: '12px',
};
