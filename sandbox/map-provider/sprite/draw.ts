/** Draws the sprite's sheets and the markers of the places: run it after a change of their pictures. */
import { chromium } from '@playwright/test';
import { fileURLToPath } from 'node:url';
import { browserPath } from '../../../tools/browser.ts';
import { pin } from '../../../tools/pictures/pin.ts';
import { sheetHeight, sheetWidth, spriteImages } from '../sprite.ts';

const here = (path: string): string => fileURLToPath(new URL(path, import.meta.url));

let left = 0;
const pictures = Object.values(spriteImages).map(({ width, svg }) => {
  const x = left;
  left += width + 1;
  return `<g transform="translate(${x})">${svg}</g>`;
});

const serviceArea =
  '<path fill="#34495e" stroke="#fff" stroke-width="2" d="M18 40.5l-5.2-6.2H11A9 9 0 0 1 2 25.3V10.7a9 9 0 0 1 9-9h14a9 9 0 0 1 9 9v14.6a9 9 0 0 1-9 9h-1.8z"/>' +
  '<path transform="translate(8.4 8.4) scale(.8)" fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" stroke-linejoin="round" d="M5 3.5v4.8a2.5 2.5 0 0 0 5 0V3.5M7.5 3.5v17M17.5 20.5v-17c-2.2 1-3.5 3.5-3.5 7v2.5h3.5"/>';

const parks = {
  park: '<path stroke-width="3.6" d="M8.5 20V4.5h4.7a4.6 4.6 0 0 1 0 9.2H8.5"/>',
  carpool:
    '<path d="M3 17v-4.5l2.2-5.2A2 2 0 0 1 7 6h10a2 2 0 0 1 1.8 1.3l2.2 5.2V17zM3.5 12h17M5.5 17v2.5M18.5 17v2.5"/>',
};

const browser = await chromium.launch({ executablePath: await browserPath() });

async function draw(path: string, width: number, height: number, svg: string, pixelRatio: number): Promise<void> {
  const page = await browser.newPage({
    viewport: { width: Math.round(width), height: Math.round(height) },
    deviceScaleFactor: pixelRatio,
  });
  await page.setContent(
    `<style>body{margin:0}svg{display:block}</style><svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${svg}</svg>`,
  );
  await page.screenshot({ path: here(path), omitBackground: true });
  await page.close();
}

try {
  await draw('sprite.png', sheetWidth, sheetHeight, pictures.join(''), 1);
  await draw('sprite@2x.png', sheetWidth, sheetHeight, pictures.join(''), 2);
  const marker = `<g transform="translate(1 1.5) scale(2.16)">${serviceArea}</g>`;
  await draw('../../files/area/v3/serviceArea.png', 80, 95, marker, 2);
  for (const [name, icon] of Object.entries(parks)) {
    await draw(`../../files/map/${name}.png`, 80, 93, pin({ colour: '#306eff', icon, width: 80 }), 2);
  }
} finally {
  await browser.close();
}
