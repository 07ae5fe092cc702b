/** What -apple-system-body measures unless the user wants another size. */
const USUAL_SIZE = 17;

/** An iPhone tells how large its user wants text only by one font; other phones and browsers enlarge by themselves. */
export function followTextSize(): void {
  if (!CSS.supports('font', '-apple-system-body') || !navigator.maxTouchPoints) {
    return;
  }
  const probe = document.createElement('div');
  probe.style.cssText = 'position: absolute; visibility: hidden; width: 1em; font: -apple-system-body';
  document.body.append(probe);
  new ResizeObserver(([{ contentRect }]) => {
    const growth = Math.min(2, contentRect.width / USUAL_SIZE);
    document.documentElement.style.setProperty('--text-growth', `${growth}`);
  }).observe(probe);
}
