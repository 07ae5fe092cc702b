import type { Router } from '@angular/router';

import { DOUBLE_TAP_MS } from './one-tap';

/** The second tap of a double tap comes this near to the first, in pixels. */
const REACH = 30;
const CONTROLS = 'a, button, input, label, select, textarea, [role="button"], ion-item, ion-tab-button';

interface Tap {
  x: number;
  y: number;
  time: number;
  /** The button, link or field that the finger met. */
  control: Element;
  url: string;
}

const controlOf = (element: Element): Element => element.closest(CONTROLS) ?? element;

/**
 * The second tap of a double tap is meant for what the first one met. It is lost when something else lies there by then: a
 * list that takes the place of another, a row that has moved, a drawer that comes up, or the next page.
 */
export function loseSecondTaps(router: Router): void {
  const shield = document.createElement('div');
  shield.className = 'tap-cover';
  shield.style.cssText = `position: fixed; width: ${2 * REACH}px; height: ${2 * REACH}px; border-radius: 50%; z-index: 2147483647`;
  let last: Tap | undefined;

  const isElsewhere = ({ control, url }: Tap, element: Element | null): boolean => {
    const found = element && controlOf(element);
    const isSame = found && (control.contains(found) || found.contains(control));
    return !isSame || !!router.currentNavigation() || router.url !== url;
  };

  /** Lays the shield where a second tap would be lost, so that a test that waits for a button sees when it takes one. */
  const watch = (tap: Tap): void => {
    if (tap !== last) {
      return;
    }
    if (performance.now() - tap.time > DOUBLE_TAP_MS) {
      shield.remove();
    } else {
      if (!shield.isConnected && isElsewhere(tap, document.elementFromPoint(tap.x, tap.y))) {
        shield.style.translate = `${tap.x - REACH}px ${tap.y - REACH}px`;
        document.body.append(shield);
      }
      requestAnimationFrame(() => watch(tap));
    }
  };

  addEventListener(
    'click',
    (event) => {
      const { clientX: x, clientY: y, timeStamp: time } = event;
      const target = event.target as Element;
      // Clicks by key or code have no click count, and a label also clicks its own field: none is a second tap.
      if (!event.detail || (last?.control as HTMLLabelElement | undefined)?.control === target) {
        return;
      }
      const isSecond = last && time - last.time < DOUBLE_TAP_MS && Math.hypot(x - last.x, y - last.y) < REACH;
      if (isSecond && isElsewhere(last!, target)) {
        event.preventDefault();
        event.stopImmediatePropagation();
      } else {
        shield.remove();
        last = { x, y, time, control: controlOf(target), url: router.url };
        watch(last);
      }
    },
    true,
  );
}
