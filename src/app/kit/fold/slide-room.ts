/** Shadows reach so far beyond their box, in pixels. */
const SHADOW = 20;

interface Box {
  element: HTMLElement;
  /** Moves the box along. */
  holder?: HTMLElement;
}

/**
 * Shows or hides an element in the flow of a page. What stands around it slides to its new place, and the boxes that hold it
 * grow and shrink with it. Afterwards as much as possible of the box around it is in sight.
 */
export async function slideRoom(element: HTMLElement, isShown: boolean, duration: number): Promise<void> {
  element.getAnimations?.().forEach((animation) => animation.cancel());
  const page = scrollingPage(element);
  const boxes = boxesIn(page.content, element);
  const show = (isShown: boolean): void => void (element.style.display = isShown ? '' : 'none');
  const measure = () => new Map(boxes.map((box) => [box.element, box.element.getBoundingClientRect()]));

  show(!isShown);
  const start = page.area.scrollTop;
  const before = measure();
  show(isShown);
  reveal(element.parentElement!, page.area);
  const end = page.area.scrollTop;
  const after = measure();
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) {
    return;
  }

  const [folded, open] = isShown ? [before, after] : [after, before];
  const offset = (box: HTMLElement) => folded.get(box)!.top - open.get(box)!.top;
  const timing: KeyframeAnimationOptions = {
    ...{ duration, easing: 'ease-in-out', fill: 'both' },
    direction: isShown ? 'normal' : 'reverse',
  };
  const animations = boxes.flatMap(({ element: box, holder }) => {
    const offsetY = box === element ? 0 : offset(box) - (holder ? offset(holder) : 0);
    const cut = box.contains(element) ? open.get(box)!.height - folded.get(box)!.height : 0;
    const clips = [`inset(-${SHADOW}px -${SHADOW}px ${cut}px)`, `inset(-${SHADOW}px)`];
    return [
      ...(offsetY
        ? [box.animate({ transform: [`translateY(${offsetY}px)`, 'none'] }, { ...timing, composite: 'add' })]
        : []),
      ...(cut > 0 ? [box.animate({ clipPath: clips }, timing)] : []),
    ];
  });
  if (!isShown) {
    show(true);
    page.area.scrollTop = start;
  }
  try {
    await Promise.all(animations.map(({ finished }) => finished));
    if (!isShown && element.isConnected) {
      show(false);
      page.area.scrollTop = end;
    }
  } catch {
    // The element goes the other way by now.
  } finally {
    animations.forEach((animation) => animation.cancel());
  }
}

/** What scrolls around the element, and the element that holds what is scrolled: Ionic parts them. */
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
