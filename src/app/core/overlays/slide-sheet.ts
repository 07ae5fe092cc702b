const SLIDE_MS = 250;

/** A modal that stands on the lower edge slides to the height of what it says by then. */
export function slideSheet(modal: HTMLElement): void {
  const sheet = modal.shadowRoot!.querySelector<HTMLElement>('.modal-wrapper')!;
  const content = modal.firstElementChild as HTMLElement | null;
  if (!content) {
    return; // The modal was closed while this file loaded.
  }
  let drawn = content.offsetHeight;
  // With the animation that it came by, the browser would take each slide for a jump.
  for (const arrival of sheet.getAnimations()) {
    arrival.commitStyles();
    arrival.cancel();
  }

  const slide = (): void => {
    const [before, after] = [drawn, content.offsetHeight];
    drawn = after;
    if (before === after || matchMedia('(prefers-reduced-motion: reduce)').matches) {
      return;
    }
    sheet.getAnimations().forEach((earlier) => earlier.cancel());
    // A sheet that goes down keeps its ground until it is there.
    const highest = Math.max(before, after);
    sheet.style.minHeight = `${highest}px`;
    const animation = sheet.animate(
      { transform: [before, after].map((height) => `translateY(${highest - height}px)`) },
      { duration: SLIDE_MS, easing: 'ease-out', fill: 'forwards' },
    );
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
  // A picture that arrives changes the height without a change of the document.
  new ResizeObserver(() => (drawn = content.offsetHeight)).observe(content);
}
