import { coverScreen, openOverlays, overlayOf } from './screen-cover';

/** The second tap of a double tap comes within this time. */
export const DOUBLE_TAP_MS = 350;
const ON_TOP = '2147483647';

let running = 0;
let since = 0;
let before: Element[] = [];
let cover: HTMLElement;

/**
 * While the work of a tap runs, the pages take no further tap. What the work opens takes one as soon as it cannot be the
 * second of a double tap.
 */
export async function oneTap<T>(work: () => Promise<T>): Promise<T> {
  if (running++ === 0) {
    since = performance.now();
    before = openOverlays();
    // A key or a screen reader reaches what lies under the cover.
    addEventListener('click', lose, true);
    document.body.ariaBusy = 'true';
    cover = coverAll();
  }
  try {
    return await work();
  } finally {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) {
      // Without its animation it stands sooner than a second tap comes.
      setTimeout(release, since + DOUBLE_TAP_MS - performance.now());
    } else {
      release();
    }
  }
}

/** A finger meets nothing that would lose its tap, and whoever waits for a button can tell when it takes one. */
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
