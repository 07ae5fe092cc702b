import { coverScreen, openOverlays, overlayOf } from './screen-cover';

/** The second tap of a double tap comes within this time. */
export const DOUBLE_TAP_MS = 350;
const ON_TOP = '2147483647';

/** How many pieces of work run. They may overlap: the first one begins the wait, and the last one ends it. */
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
      // Without animations, what the work opened is there at once, and the second tap of a double tap could meet it.
      setTimeout(release, since + DOUBLE_TAP_MS - performance.now());
    } else {
      release();
    }
  }
}

/**
 * The cover lies over all that the work opens until a tap can no longer be the second of a double tap; then it lies
 * beneath. A test that waits for a button can so tell when the button takes taps.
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
