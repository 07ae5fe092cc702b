let running = 0;

/** What comes up takes the place of the button that called it: until it is there, the second tap of a double tap is lost. */
export async function oneTap<T>(work: () => Promise<T>): Promise<T> {
  if (running++ === 0) {
    addEventListener('click', swallow, true);
  }
  try {
    return await work();
  } finally {
    if (--running === 0) {
      removeEventListener('click', swallow, true);
    }
  }
}

function swallow(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
