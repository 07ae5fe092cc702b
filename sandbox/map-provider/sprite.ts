/** A picture of the map's sprite, in CSS pixels; the sheet sets them side by side with a pixel between. */
interface SpriteImage {
  width: number;
  height: number;
  svg: string;
  /** The width of the edges that stay as they are when the picture grows to hold a text. */
  frame?: number;
}

export const spriteImages: Readonly<Record<string, SpriteImage>> = {
  'custom-marker-icon': {
    width: 36,
    height: 42,
    svg: '<path fill="#34495e" stroke="#fff" stroke-width="2" d="M18 40.5l-5.2-6.2H11A9 9 0 0 1 2 25.3V10.7a9 9 0 0 1 9-9h14a9 9 0 0 1 9 9v14.6a9 9 0 0 1-9 9h-1.8z"/><circle cx="18" cy="18" r="5.5" fill="#fff"/>',
  },
  town: {
    width: 7,
    height: 7,
    svg: '<circle cx="3.5" cy="3.5" r="2.5" fill="#fff" stroke="#4a5b6d" stroke-width="1.4"/>',
  },
  'motorway-shield': {
    width: 18,
    height: 15,
    svg: '<rect x=".5" y=".5" width="17" height="14" rx="3.5" fill="#fff" stroke="#c9a36a"/>',
    frame: 3.5,
  },
  'oneway-white': {
    width: 20,
    height: 8,
    svg: '<path fill="none" stroke="#fff" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round" d="M2 4h15M14 1.5L17 4l-3 2.5"/>',
  },
};

export const sheetWidth = Object.values(spriteImages).reduce((sum, { width }) => sum + width + 1, 0);
export const sheetHeight = Math.max(...Object.values(spriteImages).map(({ height }) => height));

/** Where each picture stands on the sheet of a pixel ratio. */
export function spriteIndex(pixelRatio: number): Record<string, object> {
  let left = 0;
  const entries = Object.entries(spriteImages).map(([name, { width, height, frame }]) => {
    const x = left * pixelRatio;
    left += width + 1;
    const [start, right, bottom] = [frame ?? 0, width - (frame ?? 0), height - (frame ?? 0)].map(
      (at) => at * pixelRatio,
    );
    const stretching = frame && {
      stretchX: [[start, right]],
      stretchY: [[start, bottom]],
      content: [start, start, right, bottom],
    };
    return [name, { x, y: 0, width: width * pixelRatio, height: height * pixelRatio, pixelRatio, ...stretching }];
  });
  return Object.fromEntries(entries);
}
