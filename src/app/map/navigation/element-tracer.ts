const CHANGES: MutationObserverInit = {
  attributes: true,
  attributeFilter: ['style', 'class'],
  childList: true,
  subtree: true,
};

/** Tells which elements of the page take touches, again after each change of the traced ones, the window or the text size. */
export abstract class ElementTracer {
  private readonly traced = new Set<Element>();
  private readonly traceAgain = () => setTimeout(() => this.tracing && this.trace());
  private readonly observer = new MutationObserver(this.traceAgain);
  private tracing = false;

  constructor() {
    addEventListener('resize', this.traceAgain);
  }

  simpleTrace(elements?: readonly Element[] | null): void {
    if (elements) {
      this.tracing = true;
      elements.forEach((element) => this.traced.add(element));
      this.trace();
      elements.forEach((element) => this.observer.observe(element, CHANGES));
      // The root element says how large the user wants text.
      this.observer.observe(document.documentElement, { attributeFilter: ['style'] });
    }
  }

  /** The page takes every touch, and tracing stops. */
  sendFullScreenRect(): void {
    this.tracing = false;
    this.send([document.body]);
    this.observer.disconnect();
  }

  /** The page takes no touch. */
  sendEmptyRectList(): void {
    this.send([]);
  }

  protected abstract send(elements: Element[]): void;

  private trace(): void {
    // An element that has left the page has no place on the screen any more.
    this.traced.forEach((element) => element.isConnected || this.traced.delete(element));
    this.send([...this.traced].flatMap((element) => [...element.children].flatMap(visibleIn)));
  }
}

/** What is hidden takes no touch, and what an element clips or scrolls is seen only within that element. */
function visibleIn(element: Element): Element[] {
  const { display, overflowY, visibility } = getComputedStyle(element);
  if (display === 'none') {
    return [];
  }
  const inside = overflowY === 'visible' ? [...element.children].flatMap(visibleIn) : [];
  return visibility === 'hidden' ? inside : [element, ...inside];
}
