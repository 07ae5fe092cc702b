const OVERLAYS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet, ion-toast';
/** The framework puts the first overlay on this level, and each later one higher. */
const FIRST_LEVEL = 20_000;

/** What lies over the pages at the moment. */
export const openOverlays = (): Element[] => [...document.querySelectorAll(OVERLAYS)];

/** The overlay that holds the element, if any. */
export const overlayOf = (element: Element): Element | null => element.closest(OVERLAYS);

/** Covers the pages and what lies over them, but not what comes up from now on. */
export function coverScreen(className = ''): HTMLElement {
  const cover = document.createElement('div');
  cover.className = className;
  const levels = openOverlays().map((overlay) => Number(getComputedStyle(overlay).zIndex) || 0);
  cover.style.cssText = `position: fixed; inset: 0; z-index: ${Math.max(FIRST_LEVEL, ...levels)}`;
  (document.querySelector('ion-app') ?? document.body).append(cover);
  return cover;
}
