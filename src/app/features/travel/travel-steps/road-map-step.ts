import type { StepConfig } from '@kit/step/step-config';

/** What the steps of a road map have in common: their line runs under the page's back button. */
export const ROAD_MAP_STEP: StepConfig = { marginTop: -4, width: '50px', stepLinePaddingRight: '14px' };
