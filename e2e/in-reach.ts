import { type Page, expect } from '@playwright/test';

import { type Language, writeWordsOf } from './other-words.ts';

interface Conditions {
  language: Language;
  width: number;
  height: number;
  /** How much larger than usual the user wants text. */
  text: number;
}

/** Each screen is looked at under all of these conditions. Its journey goes on under the last one. */
const CONDITIONS: readonly Conditions[] = [
  { language: 'de', width: 320, height: 568, text: 1 },
  { language: 'de', width: 390, height: 844, text: 2 },
  { language: 'nl', width: 320, height: 568, text: 1 },
  { language: 'nl', width: 390, height: 844, text: 2 },
  { language: 'fr', width: 320, height: 568, text: 1 },
  { language: 'fr', width: 390, height: 844, text: 2 },
  { language: 'fr', width: 390, height: 844, text: 1.5 },
  { language: 'fr', width: 390, height: 844, text: 1 },
];

/** The components whose content may be cut or covered, each with the reason. */
const DECIDED = [
  // The drawer of the last journey or charge has a fixed height. Its content fades out until the user raises it.
  'app-last-transaction',
];

/** Expects that a finger reaches each control in sight and that no words are cut, under all conditions. */
export async function expectInReach(page: Page, screen: string): Promise<void> {
  for (const { language, width, height, text } of CONDITIONS) {
    await writeWordsOf(language, page);
    await page.setViewportSize({ width, height });
    await page.evaluate((growth) => document.documentElement.style.setProperty('--text-growth', `${growth}`), text);
    // A busy machine may need longer to lay the screen out anew: a fault counts only if it stays.
    await expect
      .configure({ soft: true })
      .poll(() => page.evaluate(findFaults, DECIDED.join()), {
        message: `${screen} in "${language}" at ${width} × ${height}, with text of ${100 * text} %`,
        timeout: 3000,
      })
      .toEqual([]);
  }
}

/** Names each control that a tap does not reach, and all words that leave their box. The function runs in the page. */
async function findFaults(decided: string): Promise<string[]> {
  /** Fingers miss controls that are lower or narrower than this, in pixels. */
  const LEAST = 24;
  const CONTROLS = `a[href], button, label:has(input), input, select, textarea, ion-button,
    [role=button], [role=tab], [role=switch]`;
  /** While one of these is open, the user can reach nothing else. */
  const OVERLAYS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet';
  /** These cover other controls on purpose, until the user closes or lowers them. */
  const SURFACES = 'ion-toast, app-bottom-drawer, app-preview-card, app-pelm-loader, app-travel-loader';

  // What follows the size of the window or of words is measured in one frame and drawn in the next ones.
  for (let frame = 0; frame < 4; frame++) {
    await new Promise((drawn) => requestAnimationFrame(drawn));
  }
  const overlay = [...document.querySelectorAll(OVERLAYS)].findLast((one) => one.checkVisibility());
  const scene = overlay ?? document.body;

  /** The elements around this one from the inside out, with those that a web component draws around its content. */
  const parentsOf = (element: Element): Element[] => {
    const parent = element.assignedSlot ?? element.parentElement ?? (element.getRootNode() as ShadowRoot).host;
    return parent ? [parent, ...parentsOf(parent)] : [];
  };
  const nameOf = (element: Element): string => {
    const words = element.ariaLabel ?? (element as HTMLElement).innerText ?? '';
    const component = [element, ...parentsOf(element)].find(({ localName }) => localName.startsWith('app-'));
    return `${element.localName} "${words.replace(/\s+/g, ' ').slice(0, 50)}" of ${component?.localName}`;
  };
  /** The largest piece of an element: a link that goes on in the next line has two. */
  const boxOf = (element: Element): DOMRect => {
    const pieces = [...element.getClientRects()].sort((a, b) => b.width * b.height - a.width * a.height);
    return pieces[0] ?? element.getBoundingClientRect();
  };

  const isShown = (element: Element): boolean =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    !element.closest(`[inert], [aria-hidden=true], .ion-page-hidden, ${decided}`);
  const scrolls = (element: Element): boolean => /auto|scroll/.test(getComputedStyle(element).overflow);
  /** Whether the frames that clip their content leave anything of a box: nothing is left of what is folded away. */
  const isLeft = (box: DOMRect, frames: Element[]): boolean => {
    const clipping = frames.filter((frame) => getComputedStyle(frame).overflow !== 'visible');
    const edges = [box, ...clipping.map((frame) => frame.getBoundingClientRect())];
    const width = Math.min(...edges.map(({ right }) => right)) - Math.max(...edges.map(({ left }) => left));
    const height = Math.min(...edges.map(({ bottom }) => bottom)) - Math.max(...edges.map(({ top }) => top));
    return width > 8 && height > 8;
  };

  /** The element that takes a tap on the middle of a control, or this far from it, in the control's place. */
  const inPlaceOf = (control: Element, dx = 0, dy = 0): Element | undefined => {
    const { left, top, width, height } = boxOf(control);
    const met = document.elementFromPoint(left + width / 2 + dx, top + height / 2 + dy) ?? document.documentElement;
    const isMeant = [control, ...((control as HTMLInputElement).labels ?? [])].some((one) => one.contains(met));
    const surface = met.closest(SURFACES);
    return isMeant || (surface && !surface.contains(control)) ? undefined : met;
  };
  const faultOf = (control: Element): string | undefined => {
    const cover = inPlaceOf(control);
    if (cover) {
      return `lies under ${nameOf(cover)}`;
    }
    // A link in a sentence is as high as its line.
    const reach = getComputedStyle(control).display === 'inline' ? 0 : LEAST / 2 - 1;
    const neighbour = [-reach, reach]
      .flatMap((step) => [inPlaceOf(control, step, 0), inPlaceOf(control, 0, step)])
      .find(Boolean);
    return neighbour && `leaves a finger less than ${LEAST} px before ${nameOf(neighbour)}`;
  };
  /** Looks at an element in the middle of what scrolls: the user can scroll it out from under a header. */
  const inTheMiddle = <T>(element: Element, look: () => T): T => {
    const scrollers = parentsOf(element).filter(scrolls);
    const places = scrollers.map(({ scrollLeft, scrollTop }) => ({ left: scrollLeft, top: scrollTop }));
    for (const scroller of scrollers) {
      const [box, frame] = [boxOf(element), scroller.getBoundingClientRect()];
      const left = box.left + box.width / 2 - frame.left - frame.width / 2;
      const top = box.top + box.height / 2 - frame.top - frame.height / 2;
      scroller.scrollBy({ left, top, behavior: 'instant' });
    }
    const seen = look();
    scrollers.forEach((scroller, index) => scroller.scrollTo({ ...places[index], behavior: 'instant' }));
    return seen;
  };

  const faults: string[] = [];
  for (const control of scene.querySelectorAll(CONTROLS)) {
    const isInSight = isShown(control) && isLeft(boxOf(control), parentsOf(control));
    if (isInSight && !control.matches(':disabled, [aria-disabled=true]')) {
      const fault = faultOf(control) && inTheMiddle(control, () => faultOf(control));
      if (fault) {
        faults.push(`${nameOf(control)} ${fault}`);
      }
    }
  }

  /** Whether an element has an edge that words must keep to: it is a control, has a ground or clips its content. */
  const isSheet = (element: Element): boolean => {
    const { backgroundColor, display, overflow } = getComputedStyle(element);
    const hasEdge = element.matches(CONTROLS) || overflow !== 'visible' || backgroundColor !== 'rgba(0, 0, 0, 0)';
    return hasEdge && display !== 'inline';
  };
  const texts = document.createTreeWalker(scene, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  while (texts.nextNode()) {
    const parent = texts.currentNode.parentElement!;
    const parents = [parent, ...parentsOf(parent)];
    const frames = parents.slice(
      0,
      parents.findIndex((one) => one === scene || scrolls(one)),
    );
    const sheet = isShown(parent) ? frames.find(isSheet) : undefined;
    range.selectNodeContents(texts.currentNode);
    const words = range.getBoundingClientRect();
    if (sheet && getComputedStyle(sheet).webkitLineClamp === 'none' && isLeft(words, frames)) {
      const { left, right, top, bottom } = sheet.getBoundingClientRect();
      // A line of text is a little higher than its letters.
      if (words.left < left - 1 || words.right > right + 1 || words.top < top - 4 || words.bottom > bottom + 4) {
        faults.push(`"${texts.currentNode.textContent!.trim().slice(0, 50)}" stands outside ${nameOf(sheet)}`);
      }
    }
  }
  return faults;
}
