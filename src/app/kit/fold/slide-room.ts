/** How far shadows reach beyond their box, in pixels. */
const SHADOW = 20;

interface Box {
  element: HTMLElement;
  /** The box around this one, which moves it along. */
  holder?: HTMLElement;
}

/**
 * Shows or hides an element in the flow of a page. What stands around it slides to its new place, and the boxes that hold it
 * grow and shrink with it. Afterwards as much as possible of the box around it is in sight.
 */
export async function slideRoom(element: HTMLElement, isShown: boolean, duration: number): Promise<void> {
  element.getAnimations().forEach((animation) => animation.cancel());
  const page = scrollingPage(element);
  const boxes = boxesIn(page.content, element);
  const display = (isDisplayed: boolean): void => void (element.style.display = isDisplayed ? '' : 'none');
  // A steady column of cards, which would slide them once more, hears that they have their new places.
  const tellColumn = (): boolean => element.dispatchEvent(new Event('roomslid', { bubbles: true }));
  const measure = () => new Map(boxes.map((box) => [box.element, box.element.getBoundingClientRect()]));

  display(!isShown);
  const start = page.area.scrollTop;
  const before = measure();
  display(isShown);
  reveal(element.parentElement!, page.area);
  const end = page.area.scrollTop;
  const after = measure();
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) {
    return;
  }

  const [folded, open] = isShown ? [before, after] : [after, before];
  const offset = (box: HTMLElement) => folded.get(box)!.top - open.get(box)!.top;
  const timing: KeyframeAnimationOptions = {
    duration,
    easing: 'ease-in-out',
    fill: 'both',
    direction: isShown ? 'normal' : 'reverse',
  };
  const animations = boxes.flatMap(({ element: box, holder }) => {
    const offsetY = box === element ? 0 : offset(box) - (holder ? offset(holder) : 0);
    const growth = box.contains(element) ? open.get(box)!.height - folded.get(box)!.height : 0;
    return [
      ...(offsetY ? [box.animate(moved(offsetY), { ...timing, composite: 'add' })] : []),
      ...(growth ? [box.animate(isShown ? lifted(box) : cut(growth), timing)] : []),
    ];
  });
  if (!isShown) {
    display(true);
    page.area.scrollTop = start;
  }
  tellColumn();
  try {
    await Promise.all(animations.map(({ finished }) => finished));
    if (!isShown && element.isConnected) {
      display(false);
      page.area.scrollTop = end;
      tellColumn();
    }
  } catch {
    // A newer call has cancelled the animations, to slide the element the other way.
  } finally {
    animations.forEach((animation) => animation.cancel());
  }
}

/** Slides a box to its place from elsewhere, in addition to any transform of its own. */
const moved = (offsetY: number): PropertyIndexedKeyframes => ({ transform: [`translateY(${offsetY}px)`, 'none'] });

/** Lifts an opening box above the rest of the page, which slides out from under it: the box takes taps at once. */
const lifted = (box: Element): PropertyIndexedKeyframes =>
  getComputedStyle(box).position === 'static' ? { position: ['relative', 'relative'], zIndex: [1, 1] } : {};

/** Cuts off the lower end of a closing box, over which the rest of the page slides. */
const cut = (height: number): PropertyIndexedKeyframes => ({
  clipPath: [`inset(-${SHADOW}px -${SHADOW}px ${height}px)`, `inset(-${SHADOW}px)`],
});

/** The area that scrolls around the element, and the parent of what it scrolls: Ionic has an element for each. */
function scrollingPage(element: HTMLElement): { area: Element; content: Element } {
  for (let content = element.parentElement; content; content = content.parentElement) {
    const area = content.shadowRoot?.querySelector('[part=scroll]') ?? content;
    if (/auto|scroll/.test(getComputedStyle(area).overflowY)) {
      return { area, content };
    }
  }
  return { area: document.documentElement, content: document.body };
}

/** The boxes that hold the element, and those beside them. */
function boxesIn(parent: Element, element: HTMLElement, holder?: HTMLElement): Box[] {
  return ([...parent.children] as HTMLElement[]).flatMap((child) => {
    const isBox = getComputedStyle(child).display !== 'contents';
    const isOpened = child !== element && (!isBox || child.contains(element));
    return [
      ...(isBox ? [{ element: child, holder }] : []),
      ...(isOpened ? boxesIn(child, element, isBox ? child : holder) : []),
    ];
  });
}

function reveal(element: Element, area: Element): void {
  const [box, view] = [element.getBoundingClientRect(), area.getBoundingClientRect()];
  area.scrollTop += Math.min(box.top - view.top, Math.max(0, box.bottom - view.bottom));
}
