/** Draws the pictures from their templates, after a change to one: `node tools/run.mjs node tools/pictures/draw.ts` */
import { readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from '@playwright/test';
import { browserPath } from '../browser.ts';
import { brandLogos } from './brand-logos.ts';
import { chargingSymbol, mapLooks } from './charging-symbol.ts';
import { dot, here, pin } from './pin.ts';
import { electric, motorway, parking, subscription } from './scenes.ts';

const GREEN = '#157d3a';
const FLAG = '<path d="M6 21V4.5M6 5c4-2.2 8 2.2 12 0v8.5c-4 2.2-8-2.2-12 0"/>';

/**
 * The slash at the end matters: without it, relative paths would start from src. From here,
 * '../../sandbox' leads to the sandbox folder in the project's root.
 */
const assets = new URL('../../src/assets/', import.meta.url);
const appIcon = readFileSync(new URL('icon/app-icon.svg', assets), 'utf8');
const readyBadge = readFileSync(new URL('badge-ready.svg', import.meta.url), 'utf8');
const radioLogo = readFileSync(new URL('radio-morva.svg', import.meta.url), 'utf8');
/**
 * Changes only the first match, which has to be the size of the outer svg, in whole numbers with
 * the height right after the width. In a brand logo the rect also has 40 by 40, but it comes
 * second and keeps its size, as it is measured in units of the viewBox. A template without such a
 * pair comes back unchanged.
 */
const sized = (svg: string, width: number, height = width): string =>
  svg.replace(/width="\d+" height="\d+"/, `width="${width}" height="${height}"`);

/** The pictures by file. Those of the map are three to four times as large as the map shows them. */
const pictures: Record<string, string> = {
  'images/map/geoloc-pointer.png': here(140),
  'images/map/destination.png': pin({
    colour: '#ff6d00',
    icon: '<circle cx="12" cy="12" r="5" fill="#fff"/>',
    width: 120,
  }),
  'images/map/origin-default.png': dot(GREEN, 80),
  'images/map/step-default.png': pin({ colour: GREEN, icon: '<circle cx="12" cy="12" r="5"/>', width: 96 }),
  'images/map/destination-default.png': pin({ colour: GREEN, icon: FLAG, width: 120 }),
  '../../sandbox/files/map/park-multimodal.png': pin({
    colour: '#157d3a',
    icon: '<path d="M5 5h14v11H5zM5 11h14M8 16v3M16 16v3"/>',
    width: 160,
  }),
  '../../sandbox/files/travel/arrivee.png': pin({ colour: GREEN, icon: FLAG, width: 160 }),
  'images/highlights/Autoroute-background.jpg': motorway,
  'images/highlights/Electrique-background.jpg': electric,
  'images/highlights/Parking-background.jpg': parking,
  'images/highlights/Subscription-background.jpg': subscription,
  'images/bluetooth/PELM_SMARPHONE_BADGE_BLACK.png': sized(readyBadge, 500, 380),
  'radio-morva-logo.png': sized(radioLogo, 144),
  'icon/icon-192.png': sized(appIcon, 192),
  'icon/icon-512.png': sized(appIcon, 512),
};
// Three states with four speeds and 'outoforder' make 13 looks, each also with '-pelmelec': 26
// pictures.
for (const look of mapLooks) {
  pictures[`images/chargingpools/ic-charging-pool-${look}.png`] = sized(chargingSymbol(look), 160, 190);
}
for (const [brand, logo] of Object.entries(brandLogos)) {
  pictures[`../../sandbox/files/charging-pool/brands/${brand}.png`] = sized(logo, 96);
}

/** The legend of the charging map: the name of each file, and the look of the symbol in it. */
const legend: Record<string, string> = {
  'pelmelec-legend': 'unknown-pelmelec',
  'no-pelmelec-legend': 'unknown',
  'no-status-pelmelec-legend': 'unknown-pelmelec',
  'no-status-legend': 'unknown',
  'offhighway-legend': 'offhighway',
  'available-pelmelec-legend': 'available-pelmelec',
  'available-legend': 'available',
  'busy-pelmelec-legend': 'busy-pelmelec',
  'busy-legend': 'busy',
  'outoforder-pelmelec': 'outoforder-pelmelec',
  outoforder: 'outoforder',
};
// Adds twelve names to the eleven above. The names say 'no-status' where the symbol says
// 'unknown': 'no-status-fast-pelmelec' shows 'unknown-fast-pelmelec'.
for (const speed of ['standard', 'midaccelerated', 'accelerated', 'fast']) {
  legend[`no-status-${speed}`] = `unknown-${speed}`;
  legend[`no-status-${speed}-pelmelec`] = `unknown-${speed}-pelmelec`;
  legend[`offhighway-${speed}`] = `offhighway-${speed}`;
}
// These stay SVG and need no browser. A look that the template does not have raises no error:
// `chargingSymbol` then drops every look and the file is written without one, so names here must
// match the template's ids.
for (const [name, look] of Object.entries(legend)) {
  const file = `../../sandbox/files/charging-pool/v2/round/round-classic-${name}.svg`;
  writeFileSync(new URL(file, import.meta.url), chargingSymbol(look));
}

const browser = await chromium.launch({ executablePath: await browserPath() });
// The browser is closed even when a picture fails; those drawn before it stay written.
try {
  for (const [file, svg] of Object.entries(pictures)) {
    // Photos get twice the pixels of their scene in each direction. The others are drawn one to
    // one, so the size given to `sized` is that of the file, such as 160 by 190 for a charging
    // symbol. The scale is fixed when a page is created, hence a page for each picture.
    const photo = file.endsWith('.jpg');
    const page = await browser.newPage({ deviceScaleFactor: photo ? 2 : 1 });
    await page.setContent(`<style>body { margin: 0 } body > svg { display: block }</style>${svg}`);
    // Takes the box of the outer svg alone. PNG files keep transparent what the svg leaves free,
    // which JPEG cannot do. `fileURLToPath` turns the encoded space in 'Shell Recharge' back into
    // a real one.
    await page.locator('body > svg').screenshot({
      path: fileURLToPath(new URL(file, assets)),
      ...(photo ? { type: 'jpeg', quality: 80 } : { type: 'png', omitBackground: true }),
    });
    await page.close();
  }
} finally {
  await browser.close();
}
