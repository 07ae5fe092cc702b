/*
 * Draws the next manoeuvre as an arrow, a distance and a line of text. The constructor builds the
 * markup once and keeps the three elements that change; show then refills them in place for each
 * manoeuvre it is given. The arrow is chosen by pictureOf, and the distance is written in the
 * constructor's language.
 */
import type { Manoeuvre } from './drive';

const FORK = `
  <path stroke="#5f7388" d="M30 34C30 24 40 25 43 12"/>
  <path d="M30 52V36C30 24 17 26 14 10M6 17l8-8 9 6"/>`;
const TURN = '<path d="M38 52V30a8 8 0 0 0-8-8H12M20 12L10 22l10 10"/>';
const BACK = '<path d="M40 52V22a11 11 0 0 0-22 0v20M9 33l9 10 9-10"/>';
const AHEAD = '<path d="M28 52V10M17 20L28 9l11 11"/>';
const FLAG = '<path d="M14 50V10M14 12c10-5 18 5 28 0v20c-10 5-18-5-28 0"/>';

/** The next manoeuvre over the map, as the phone's guidance shows it: its words have one size. */
export class ManoeuvreBanner {
  readonly element = document.createElement('div');

  private readonly picture: SVGElement;
  private readonly distance: HTMLElement;
  private readonly text: HTMLElement;

  constructor(private readonly language: string) {
    this.element.style.cssText = `
      position: absolute; inset: 0 0 auto; display: flex; align-items: center; gap: 16px; height: 96px;
      padding: var(--safe-area-inset-top, 0) 16px 0; background: #16202b; color: #fff; font-size: 18px;
      line-height: 1.25; box-sizing: content-box;`;
    this.element.innerHTML = `
      <svg viewBox="0 0 56 56" width="56" height="56" fill="none" stroke="#fff" stroke-width="5"
        stroke-linecap="round" stroke-linejoin="round" aria-hidden="true" style="flex: none"></svg>
      <p><b style="display: block; line-height: 1.15"></b><span></span></p>`;
    this.picture = this.element.querySelector('svg')!;
    this.distance = this.element.querySelector('b')!;
    this.text = this.element.querySelector('span')!;
  }

  show(manoeuvre: Manoeuvre | undefined): void {
    this.element.hidden = !manoeuvre;
    if (manoeuvre) {
      const { distance, type, modifier = '', text } = manoeuvre;
      this.picture.innerHTML = pictureOf(type, modifier);
      // The bent arrows are drawn to the left, so "slight right" is the fork mirrored. The empty
      // value takes back the mirroring of an earlier manoeuvre.
      this.picture.style.transform = modifier.includes('right') ? 'scaleX(-1)' : '';
      // In the last metre the text takes the place of the distance, in smaller type, and the lower
      // line is emptied so that it does not appear twice.
      const arrived = type === 'arrive' && distance < 1;
      this.distance.style.fontSize = arrived ? '24px' : '32px';
      this.distance.textContent = arrived ? text : this.written(distance);
      this.text.textContent = arrived ? '' : text;
    }
  }

  private written(metres: number): string {
    // Below a kilometre the value is rounded to tens, so 347 gives 350 metres and 4 gives 0. From
    // there on it is in kilometres: 2340 gives 2.3, and from ten kilometres the decimal goes, so
    // 12600 gives 13.
    const [value, unit, digits] =
      metres < 1000
        ? [Math.round(metres / 10) * 10, 'meter', 0]
        : [metres / 1000, 'kilometer', metres < 10_000 ? 1 : 0];
    return new Intl.NumberFormat(this.language, { style: 'unit', unit, maximumFractionDigits: digits }).format(value);
  }
}

function pictureOf(type: string | undefined, modifier: string): string {
  if (type === 'arrive') {
    return FLAG;
  }
  if (modifier === 'uturn') {
    return BACK;
  }
  // A missing modifier arrives here as an empty text and counts as straight on.
  if (!modifier || modifier === 'straight') {
    return AHEAD;
  }
  return modifier.startsWith('slight') ? FORK : TURN;
}
