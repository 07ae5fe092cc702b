const SLIDE: KeyframeAnimationOptions = { duration: 250, easing: 'ease-out' };

const slides = new WeakMap<HTMLElement, Animation>();

/** Lets an element slide to the place that it has just got. `way` tells how many pixels further down it was before. */
export function slideFrom(element: HTMLElement, way: number): void {
  if (!way || matchMedia('(prefers-reduced-motion: reduce)').matches) {
    return;
  }
  const [, slid = '0'] = getComputedStyle(element).translate.split(' ');
  slides.get(element)?.cancel();
  element.style.translate = `0 ${way + parseFloat(slid)}px`;
  // The browser would count another place during a slide as a layout shift, so the element first rests for a frame.
  requestAnimationFrame(() => requestAnimationFrame(() => release(element)));
}

function release(element: HTMLElement): void {
  const { translate } = element.style;
  if (translate) {
    element.style.translate = '';
    slides.set(element, element.animate({ translate: [translate, 'none'] }, SLIDE));
  }
}
