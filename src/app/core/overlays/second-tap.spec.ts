/*
 * Sends pairs of press and click through `loseSecondTaps` and records which of them still reach
 * the document.
 */
import type { Router } from '@angular/router';

import { oneTap } from './one-tap';
import { loseSecondTaps } from './second-tap';

it('loses the second tap of a double tap on what has started work, however short, and on what has come up', async () => {
  document.body.innerHTML = '<button id="step"></button><button id="order"></button><button id="next"></button>';
  const taps: string[] = [];
  const focused: string[] = [];
  const tap = (id: string, clientX: number): void => {
    for (const type of ['mousedown', 'click']) {
      const event = new MouseEvent(type, { bubbles: true, cancelable: true, detail: 1, clientX });
      document.getElementById(id)!.dispatchEvent(event);
    }
  };
  // A lost press still arrives, with its default prevented; a lost click does not.
  document.onmousedown = ({ target, defaultPrevented }) =>
    focused.push(defaultPrevented ? 'none' : (target as Element).id);
  document.onclick = ({ target }) => {
    const { id } = target as Element;
    taps.push(id);
    if (id === 'order') {
      // This work is over before the next tap, so only the count of begun work can give the second
      // one away.
      void oneTap(async () => {});
    }
  };
  loseSecondTaps({ currentNavigation: () => null, url: '/' } as Router);

  // `next` is another control on the spot of `step`. `order` lies 100 pixels away, beyond the
  // reach of 30, and so counts as a first tap.
  for (const [id, x] of [
    ['step', 0],
    ['step', 0],
    ['next', 0],
    ['order', 100],
    ['order', 100],
  ] as const) {
    tap(id, x);
    await new Promise((done) => setTimeout(done));
  }
  expect(taps).toEqual(['step', 'step', 'order']);
  expect(focused).toEqual(['step', 'step', 'none', 'order', 'none']);
});
