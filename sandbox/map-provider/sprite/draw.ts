/** Draws the sprite's sheets and the markers of the places: run it after a change of their pictures. */
import { chromium } from '@playwright/test';
import { fileURLToPath } from 'node:url';
import { browserPath } from '../../../tools/browser.ts';
import { dot, pin } from '../../../tools/pictures/pin.ts';
import { sheetHeight, sheetWidth, spriteImages } from '../sprite.ts';

/**
 * Resolves paths from this script's own folder, so it can be started from any working directory.
 */
const here = (path: string): string => fileURLToPath(new URL(path, import.meta.url));

/**
 * Must advance exactly as in `spriteIndex`, by the width and one pixel, and in the same order;
 * otherwise the index would cut the wrong parts from the sheet. The first three pictures start at
 * 0, 37 and 45.
 */
let left = 0;
const pictures = Object.values(spriteImages).map(({ width, svg }) => {
  const x = left;
  left += width + 1;
  return `<g transform="translate(${x})">${svg}</g>`;
});

/**
 * Has the outline of `custom-marker-icon`, with an icon in place of its round hole.
 */
const serviceArea =
  '<path fill="#34495e" stroke="#fff" stroke-width="2" d="M18 40.5l-5.2-6.2H11A9 9 0 0 1 2 25.3V10.7a9 9 0 0 1 9-9h14a9 9 0 0 1 9 9v14.6a9 9 0 0 1-9 9h-1.8z"/>' +
  '<path transform="translate(8.4 8.4) scale(.8)" fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" stroke-linejoin="round" d="M5 3.5v4.8a2.5 2.5 0 0 0 5 0V3.5M7.5 3.5v17M17.5 20.5v-17c-2.2 1-3.5 3.5-3.5 7v2.5h3.5"/>';

const parking = '#306eff';
/**
 * Shared by the open and the closed rest area, which differ in colour alone; `plug` serves the
 * three charging states in the same way.
 */
const table = '<path d="M5.5 7.5h13M2.5 13.5h19M8.7 7.5L5.5 20M15.3 7.5L18.5 20"/>';
const pump =
  '<path d="M4.5 20V6a2 2 0 0 1 2-2h5a2 2 0 0 1 2 2v14M3 20h12M4.5 10.5h9M13.5 13h1.7a1.5 1.5 0 0 1 1.5 1.5v2a1.75 1.75 0 0 0 3.5 0V9.3L17 6"/>';
const plug = '<path d="M13 2.5L6 13.5h5.5L10.5 21.5 18 10h-5.5z"/>';

/** The colour and icon of each pin that stands for a place, by the name of its file. */
const places: Record<string, [colour: string, icon: string]> = {
  park: [parking, '<path stroke-width="3.6" d="M8.5 20V4.5h4.7a4.6 4.6 0 0 1 0 9.2H8.5"/>'],
  carpool: [
    parking,
    '<path d="M3 17v-4.5l2.2-5.2A2 2 0 0 1 7 6h10a2 2 0 0 1 1.8 1.3l2.2 5.2V17zM3.5 12h17M5.5 17v2.5M18.5 17v2.5"/>',
  ],
  webcam: ['#34495e', '<rect x="3" y="6.5" width="12.5" height="11" rx="2.5"/><path d="M15.5 11l5.5-3v8l-5.5-3"/>'],
  'area-service': ['#34495e', pump],
  'area-rest': ['#4f8a6b', table],
  'area-closed': ['#ff5555', table],
  'charging-available': ['#157d3a', plug],
  'charging-busy': ['#ff9e00', plug],
  'charging-out-of-order': ['#828c9b', plug],
  'traffic-slowdown': ['#ff5555', '<path d="M4.5 3H10v8H4.5zM14 3h5.5v8H14zM4.5 13.5H10v8H4.5zM14 13.5h5.5v8H14z"/>'],
  'traffic-accident': [
    '#ff5555',
    '<path d="M12 2.5l2 4.6 4.7-1.8-1.8 4.7 4.6 2-4.6 2 1.8 4.7-4.7-1.8-2 4.6-2-4.6-4.7 1.8 1.8-4.7-4.6-2 4.6-2-1.8-4.7L10 7.1z"/>',
  ],
  'traffic-roadworks': ['#ff9e00', '<path d="M10.5 4h3L18 19.5H6zM9 9.5h6M7.5 14.5h9M3.5 19.5h17"/>'],
  'traffic-weather': [
    '#39a2ff',
    '<path d="M7.3 15a3.9 3.9 0 0 1-.1-7.8A5.2 5.2 0 0 1 17 8.4 3.35 3.35 0 0 1 17 15zM8 18l-.8 2.5M12.3 18l-.8 2.5M16.6 18l-.8 2.5"/>',
  ],
  'traffic-closure': ['#000', '<circle cx="12" cy="12" r="9"/><path d="M7.5 12h9"/>'],
};
/** The places that also have a small dot, for a map of the whole country. */
const small = ['park', 'charging-available', 'charging-busy', 'charging-out-of-order'];

/**
 * One browser serves all the drawings; each call of `draw` opens and closes a page of its own.
 */
const browser = await chromium.launch({ executablePath: await browserPath() });

/**
 * Writes one picture. Width and height are in CSS pixels, and the file has them times the ratio:
 * the sheet of 85 × 42 becomes 170 × 84 at ratio 2.
 */
async function draw(path: string, width: number, height: number, svg: string, pixelRatio: number): Promise<void> {
  const page = await browser.newPage({
    viewport: { width: Math.round(width), height: Math.round(height) },
    deviceScaleFactor: pixelRatio,
  });
  // Without the reset, the body's default margin would shift the drawing and cut off its edge.
  await page.setContent(
    `<style>body{margin:0}svg{display:block}</style><svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${svg}</svg>`,
  );
  // Leaves out the page's white background, so the map shows through around the shapes.
  await page.screenshot({ path: here(path), omitBackground: true });
  await page.close();
}

// The browser is closed even when a drawing fails; otherwise it would go on running after the
// error.
try {
  await draw('sprite.png', sheetWidth, sheetHeight, pictures.join(''), 1);
  await draw('sprite@2x.png', sheetWidth, sheetHeight, pictures.join(''), 2);
  // The marker of 36 × 42 grows to about 77.8 × 90.7, which with the offset fits into the 80 × 95
  // below.
  const marker = `<g transform="translate(1 1.5) scale(2.16)">${serviceArea}</g>`;
  await draw('../../files/area/v3/serviceArea.png', 80, 95, marker, 2);
  for (const [name, [colour, icon]] of Object.entries(places)) {
    await draw(`../../files/map/${name}.png`, 80, 93, pin({ colour, icon, width: 80 }), 2);
  }
  for (const name of small) {
    // The dot takes its colour from the pin of the same name, so each name in `small` must also be
    // a key of `places`.
    await draw(`../../files/map/${name}-small.png`, 36, 36, dot(places[name][0], 36), 2);
  }
} finally {
  await browser.close();
}
