/** Where the sheet comes to rest. */
export type BottomDrawerPosition = 'top' | 'middle' | 'bottom' | 'closed';

export interface BottomDrawerOptions {
  initialPosition?: BottomDrawerPosition;
  /** Pixels between the page's upper edge and the raised sheet. */
  topMargin?: number;
  /**
   * Visible pixels in the middle and at the bottom; measured from title and preview unless `customDimensions`. The given
   * heights are for text of the usual size, and the drawer takes more for large text.
   */
  middleHeight?: number;
  bottomHeight?: number;
  customDimensions?: boolean;
  /** Pixels of the page that the sheet leaves free in the middle, however much it has to show there. */
  leastRoom?: number;
  enableMiddlePosition?: boolean;
  ignoreMiddleWhenMovingFromTop?: boolean;
  /** Pixels before the sheet follows the finger. */
  gestureThreshold?: number;
  /** Pixels below which a released sheet goes back to where it was. */
  transitionThreshold?: number;
  /** The preview fades into the sliding content while the sheet rises. */
  useContentAnimation?: boolean;
  useCloseButton?: boolean;
  contentBackground?: string;
  /** The title stays while the raised content scrolls under it. */
  stickyTitle?: boolean;
  zIndex?: number;
}

export const DEFAULT_OPTIONS: Required<BottomDrawerOptions> = {
  initialPosition: 'middle',
  topMargin: 0,
  middleHeight: 300,
  bottomHeight: 32,
  customDimensions: false,
  leastRoom: 0,
  enableMiddlePosition: true,
  ignoreMiddleWhenMovingFromTop: false,
  gestureThreshold: 0,
  transitionThreshold: 50,
  useContentAnimation: false,
  useCloseButton: false,
  contentBackground: '#fff',
  stickyTitle: false,
  zIndex: 11,
};
