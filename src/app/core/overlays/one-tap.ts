import { coverScreen, openOverlays, overlayOf } from './screen-cover';

/** How many pieces of work have begun since the app started. */
export let workBegun = 0;
/** How many of them run. They may overlap: the first one begins the wait, and the last one ends it. */
let running = 0;
/** The overlays that were open when the wait began: only later ones take taps. */
let before: Element[] = [];
let cover: HTMLElement;

/**
 * While the work of a tap runs, only what it opens takes a further tap. `LoadingService` adds what the user sees of long
 * work; `loseSecondTaps` guards what follows a tap.
 */
export async function oneTap<T>(work: () => Promise<T>): Promise<T> {
  workBegun++;
  if (running++ === 0) {
    before = openOverlays();
    // The cover takes the taps of fingers.
    cover = coverScreen();
    // Keys and screen readers reach what lies under the cover: their clicks are lost on the way.
    addEventListener('click', lose, true);
    // Screen readers hear that the page is busy.
    document.body.ariaBusy = 'true';
  }
  try {
    return await work();
  } finally {
    if (--running === 0) {
      cover.remove();
      removeEventListener('click', lose, true);
      document.body.ariaBusy = null;
    }
  }
}

function lose(event: Event): void {
  const overlay = overlayOf(event.target as Element);
  if (!overlay || before.includes(overlay)) {
    event.preventDefault();
    event.stopImmediatePropagation();
  }
}
