import type { Router } from '@angular/router';

import { workBegun } from './one-tap';

/** The second tap of a double tap comes within this time, and this near to the first, in pixels. */
const DOUBLE_TAP_MS = 350;
const REACH = 30;
const CONTROLS = 'a, button, input, label, select, textarea, [role="button"], ion-item, ion-tab-button';

interface Tap {
  x: number;
  y: number;
  time: number;
  /** The button, link or field that the finger met. */
  control: Element;
  url: string;
  /** How many pieces of work had begun before it. */
  workBegun: number;
}

/**
 * The second tap of a double tap is meant for what the first one met. It is lost when something else lies there by then: a
 * list that takes the place of another, a row that has moved, a drawer that comes up, or the next page. It is also lost when
 * the first one has started work: that need not be done twice.
 */
export function loseSecondTaps(router: Router): void {
  let last: Tap | undefined;

  const loseSecond = (event: MouseEvent): void => {
    const { clientX: x, clientY: y, timeStamp: time } = event;
    const target = event.target as Element;
    // Clicks by key or code have no click count, and a label also clicks its own field: none is a second tap.
    if (!event.detail || (last?.control as HTMLLabelElement | undefined)?.control === target) {
      return;
    }
    const tap: Tap = { x, y, time, control: target.closest(CONTROLS) ?? target, url: router.url, workBegun };
    const isSecond = last && time - last.time < DOUBLE_TAP_MS && Math.hypot(x - last.x, y - last.y) < REACH;
    const isClick = event.type === 'click';
    if (isSecond && (workBegun > last!.workBegun || router.currentNavigation() || isElsewhere(last!, tap))) {
      event.preventDefault();
      if (isClick) {
        event.stopImmediatePropagation();
      }
    } else if (isClick) {
      last = tap;
    }
  };
  // The press before the click would give a field the focus. Others still hear it.
  addEventListener('mousedown', loseSecond, true);
  addEventListener('click', loseSecond, true);
}

const isElsewhere = (first: Tap, { control, url }: Tap): boolean =>
  url !== first.url || !(first.control.contains(control) || control.contains(first.control));
