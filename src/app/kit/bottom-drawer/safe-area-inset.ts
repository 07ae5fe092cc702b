/** Pixels that the phone keeps for itself at an edge of the screen. */
export const safeAreaInset = (edge: 'top' | 'bottom'): number =>
  parseInt(getComputedStyle(document.body).getPropertyValue(`--safe-area-inset-${edge}`), 10) || 0;
