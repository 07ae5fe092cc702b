/** The second tap of a double tap comes within this time. */
const DOUBLE_TAP_MS = 350;
const OVERLAYS = 'ion-modal, ion-popover, ion-loading';

let running = 0;
let since = 0;
let before: Element[] = [];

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
    coverScreen();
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
function coverScreen(): void {
  const cover = document.createElement('div');
  cover.style.cssText = 'position: fixed; inset: 0; z-index: 2147483647';
  document.body.append(cover);
  setTimeout(() => cover.remove(), DOUBLE_TAP_MS);
}

function release(): void {
  if (--running === 0) {
    removeEventListener('click', lose, true);
    document.body.ariaBusy = null;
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
