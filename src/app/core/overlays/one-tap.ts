import { coverScreen, openOverlays, overlayOf } from './screen-cover';

/** The second tap of a double tap comes within this time. */
export const DOUBLE_TAP_MS = 350;
const ON_TOP = '2147483647';

/** Works may run within each other: the first one begins the wait, and the last one ends it. */
let running = 0;
let since = 0;
/** The overlays that were open when the wait began: only later ones take taps. */
let before: Element[] = [];
let cover: HTMLElement;

/**
 * While the work of a tap runs, the pages take no further tap. What the work opens takes one as soon as it cannot be the
 * second of a double tap. `LoadingService` adds what the user sees of long work; `loseSecondTaps` guards taps without work.
 */
export async function oneTap<T>(work: () => Promise<T>): Promise<T> {
  if (running++ === 0) {
    since = performance.now();
    before = openOverlays();
    // The cover takes the taps of fingers.
    cover = coverAll();
    // Keys and screen readers reach what lies under the cover: their clicks are lost on the way.
    addEventListener('click', lose, true);
    // Screen readers hear that the page is busy.
    document.body.ariaBusy = 'true';
  }
  try {
    return await work();
  } finally {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) {
      // Without an animation, what the work opened stands before the second of a double tap can come.
      setTimeout(release, since + DOUBLE_TAP_MS - performance.now());
    } else {
      release();
    }
  }
}

/**
 * As long as a tap may be the second of a double tap, the cover lies over all that the work opens, then beneath it. So a
 * button takes each tap that reaches it, and a test that waits for one sees when it does.
 */
function coverAll(): HTMLElement {
  const element = coverScreen('tap-cover');
  const { zIndex } = element.style;
  element.style.zIndex = ON_TOP;
  setTimeout(() => (element.style.zIndex = zIndex), DOUBLE_TAP_MS);
  return element;
}

function release(): void {
  if (--running === 0) {
    removeEventListener('click', lose, true);
    document.body.ariaBusy = null;
    const old = cover;
    setTimeout(() => old.remove(), since + DOUBLE_TAP_MS - performance.now());
  }
}

function lose(event: Event): void {
  const overlay = overlayOf(event.target as Element);
  const isAnswer = overlay && !before.includes(overlay) && performance.now() - since > DOUBLE_TAP_MS;
  if (!isAnswer) {
    event.preventDefault();
    event.stopImmediatePropagation();
  }
}
