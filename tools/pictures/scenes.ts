/*
 * Draws phone pages as SVG strings, 390 by 844, by laying shapes over one shared dawn backdrop.
 * SVG paints in document order, so whatever comes later in a template covers what came before it,
 * and the order of the lines is the depth of the picture. Illustrations are read from disk with
 * their outer svg tags cut off, so that each can sit in a new svg element that chooses its own
 * crop and size. The reading happens while the module loads, so a missing illustration makes the
 * import itself fail.
 */
import { readFileSync } from 'node:fs';

/** The shapes of one of the app's illustrations. */
const shapesOf = (picture: string): string =>
  readFileSync(new URL(`../../src/assets/images/${picture}`, import.meta.url), 'utf8').replace(
    /<svg[^>]*>|<\/svg>/g,
    '',
  );

/** A phone page at dawn: mountains above its middle, the motorway below, and what the tip is about in front. */
const scene = (front = ''): string => `
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 390 844" width="390" height="844">
  <path fill="#34495e" d="M0 0h390v844H0z"/>
  <svg viewBox="445 -72 330 714" width="390" height="844">${shapesOf('road-dawn.svg')}</svg>
  ${front}
</svg>`;

/** A car from the front, 39 wide, its wheels at 0. */
const car = (x: number, y: number, size: number, body: string): string => `
<g transform="translate(${x} ${y}) scale(${size})">
  <ellipse cy="0" rx="23.4" ry="2.8" opacity=".25"/>
  <path fill="#22303f" d="M-17.1-4h6.3v4h-6.3zM11-4h6.3v4H11z"/>
  <path fill="${body}" d="M-19.5-3.5V-14q0-2.9 2.7-4.1l3.9-8.8q1.2-2.9 4.7-2.9H8.2q3.5 0 4.7 2.9l3.9 8.8q2.7 1.2 2.7 4.1v10.5z"/>
  <path fill="#4b6076" d="M-12.1-18.7l2.3-7H9.7l2.3 7z"/>
  <path fill="#fff" opacity=".25" d="M-6-18.7l3-7h4l-3 7z"/>
  <path fill="#ffe1c7" d="M-17.5-13.5h5.1v3.8h-5.1zM12.5-13.5h5.1v3.8h-5.1z"/>
  <path fill="none" stroke="#22303f" stroke-width="1.2" stroke-linecap="round" opacity=".5" d="M-6-8.5H6"/>
</g>`;

/** Bays that run towards the horizon. */
const carPark = `
<path fill="#4b6076" d="M0 318c70-8 130 4 200 0s130-8 190-2v60H0z"/>
<g fill="#3d5268"><ellipse cx="26" cy="316" rx="17" ry="25"/><ellipse cx="58" cy="322" rx="11" ry="17"/><ellipse cx="214" cy="318" rx="12" ry="18"/><ellipse cx="364" cy="314" rx="17" ry="26"/></g>
<path fill="#34495e" d="M0 346h390v498H0z"/>
<path fill="#5d7186" d="M0 346h390v5H0z"/>
<path stroke="#fff" stroke-width="4" opacity=".85" d="M146 362L20 640M244 362l126 278M60 362L-200 640M330 362l260 278"/>`;

/**
 * Passes no front shapes, so the page shows the backdrop alone.
 */
export const motorway = scene();

/**
 * The cable is drawn before the charger and the car, which hide its two ends. At size 4 the car is
 * 156 wide, from x 72 to 228, and so covers the cable's end at 218, 468. Its wheels stand at 500,
 * below the charger's foot at 474, which makes it look nearer.
 */
export const electric = scene(`${carPark}
<ellipse cx="308" cy="474" rx="44" ry="6" opacity=".25"/>
<path fill="none" stroke="#22303f" stroke-width="7" stroke-linecap="round" d="M280 350c-34 10-10 122-62 118"/>
<rect x="274" y="268" width="68" height="206" rx="14" fill="#fff"/>
<path fill="#dfe5eb" d="M320 268h8a14 14 0 0 1 14 14v178a14 14 0 0 1-14 14h-8z"/>
<rect x="285" y="284" width="46" height="38" rx="6" fill="#306eff"/>
<path fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-linejoin="round" d="M298 303l7 7 13-14"/>
<path fill="#ff9a00" d="M312 342l-22 32h14l-4 26 23-34h-14z"/>
${car(150, 500, 4, '#ff6d00')}`);

/**
 * The sign covers the top of its post. The middle car is larger and stands lower than its
 * neighbours, so it looks nearer; at size 3.3 it reaches from about x 131 to 259, clear of the
 * others, which end at 113 and begin at 279.
 */
export const parking = scene(`${carPark}
<path stroke="#22303f" stroke-width="9" stroke-linecap="round" d="M195 250v112"/>
<rect x="143" y="150" width="104" height="104" rx="20" fill="#fff"/>
<rect x="150" y="157" width="90" height="90" rx="14" fill="#306eff"/>
<path fill="none" stroke="#fff" stroke-width="12" stroke-linecap="round" stroke-linejoin="round" d="M181 228v-51h18a16.5 16.5 0 0 1 0 33h-18"/>
${car(60, 470, 2.7, '#fff')}${car(332, 470, 2.7, '#a9b5c2')}${car(195, 500, 3.3, '#ff6d00')}`);

/**
 * A card of 100 by 63 in units of its own, which the caller scales and places. The darker copy 4
 * units lower shows as the card's edge.
 */
const pass = `
<rect x="10" y="21" width="100" height="63" rx="9" fill="#1f4aa8"/>
<rect x="10" y="17" width="100" height="63" rx="9" fill="#306eff"/>
<path fill="#5686ff" d="M19 17h82a9 9 0 0 1 9 9v13c-31-10-69-10-100 0V26a9 9 0 0 1 9-9z"/>
<path fill="none" stroke="#fff" stroke-width="13" stroke-linecap="round" stroke-linejoin="round" transform="translate(20 49) scale(.185)" d="M13 46v44M13 46a21 21 0 1 0 42 0a21 21 0 1 0-42 0M74 48h41.5a21 21 0 1 0-6.5 13.5M157 67V42.5a17 17 0 0 1 34 0V67M191 42.5a17 17 0 0 1 34 0V67M135 6v61"/>
<path fill="#ff9a00" d="M95.5 48.5l-9.5 12.5h6.4l-1.6 10 9.7-13h-6.4z"/>`;

/**
 * The transforms work from right to left: the card grows to 190 wide, tilts by 7 degrees, then
 * moves into place. The badge comes last, so it lies on top where the two meet.
 */
export const subscription = scene(`
<ellipse cx="195" cy="508" rx="120" ry="10" opacity=".25"/>
<g transform="translate(128 290) rotate(7) scale(1.9)">${pass}</g>
<svg x="22" y="120" width="260" height="212" viewBox="0 -6 120 98">${shapesOf('login/badge-pelm.svg')}</svg>`);
