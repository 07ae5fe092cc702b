const SLIDE_MS = 250;

/** Lets a modal on the lower edge of the screen slide to its new height when its content changes. */
export function slideSheet(modal: HTMLElement): void {
  const sheet = modal.shadowRoot!.querySelector<HTMLElement>('.modal-wrapper')!;
  const content = modal.firstElementChild as HTMLElement | null;
  let sliding: Animation | undefined;
  // The framework takes a modal away only when its closing animation has come to an end.
  const isLeaving = (): boolean =>
    sheet.getAnimations().some((animation) => animation !== sliding && animation.playState === 'running');
  if (!content || isLeaving()) {
    return; // The modal was closed while this file loaded.
  }
  let drawn = content.offsetHeight;
  // While the modal's opening animation is in force, the browser would count each slide as a layout shift.
  for (const arrival of sheet.getAnimations()) {
    arrival.commitStyles();
    arrival.cancel();
  }

  const slide = (): void => {
    const [before, after] = [drawn, content.offsetHeight];
    drawn = after;
    if (before === after || isLeaving() || matchMedia('(prefers-reduced-motion: reduce)').matches) {
      return;
    }
    sliding?.cancel();
    // A sheet that becomes lower keeps its height until the slide has ended.
    const highest = Math.max(before, after);
    sheet.style.minHeight = `${highest}px`;
    const animation = (sliding = sheet.animate(
      { transform: [before, after].map((height) => `translateY(${highest - height}px)`) },
      { duration: SLIDE_MS, easing: 'ease-out', fill: 'forwards' },
    ));
    animation.onfinish = () => {
      sheet.style.minHeight = '';
      animation.cancel();
    };
  };
  new MutationObserver(slide).observe(content, {
    attributes: true,
    characterData: true,
    childList: true,
    subtree: true,
  });
  // A picture that loads changes the height, but not the document: the next slide must start from there.
  new ResizeObserver(() => (drawn = content.offsetHeight)).observe(content);
}
