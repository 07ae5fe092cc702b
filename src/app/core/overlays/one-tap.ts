/** The second tap of a double tap comes within this time. */
const DOUBLE_TAP_MS = 350;
const OVERLAYS = 'ion-modal, ion-popover, ion-loading';
/** Of the first overlay; each later one lies higher. */
const OVERLAY_LEVEL = 20_000;

let running = 0;
let since = 0;
let before: Element[] = [];
let cover: HTMLElement;

/**
 * What comes up takes the place of the button that called it. Until it stands, the page takes no further tap; what comes
 * up takes one as soon as it cannot be the second of a double tap.
 */
export async function oneTap<T>(work: () => Promise<T>): Promise<T> {
  if (running++ === 0) {
    since = performance.now();
    before = [...document.querySelectorAll(OVERLAYS)];
    addEventListener('click', lose, true);
    document.body.ariaBusy = 'true';
    cover = coverScreen();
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

/**
 * A finger meets nothing that would lose its tap, and whoever waits for a button can tell when it takes one. What comes up
 * lies over the cover once it takes taps.
 */
function coverScreen(): HTMLElement {
  const element = document.createElement('div');
  element.style.cssText = 'position: fixed; inset: 0; z-index: 2147483647';
  const level = Math.max(OVERLAY_LEVEL, ...before.map((overlay) => Number(getComputedStyle(overlay).zIndex) || 0));
  setTimeout(() => (element.style.zIndex = `${level}`), DOUBLE_TAP_MS);
  (document.querySelector('ion-app') ?? document.body).append(element);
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
  const overlay = (event.target as Element).closest(OVERLAYS);
  const isAnswer = overlay && !before.includes(overlay) && performance.now() - since > DOUBLE_TAP_MS;
  if (!isAnswer) {
    event.preventDefault();
    event.stopImmediatePropagation();
  }
}
