interface Pin {
  colour: string;
  /** SVG shapes on a 24 px grid, drawn as white lines. */
  icon: string;
  /** Width in pixels. */
  width: number;
}

/** The pin of every place on the map: its colour says the kind, its tip stands on the point. */
export const pin = ({ colour, icon, width }: Pin): string => `
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 36 42" width="${width}" height="${Math.round((width * 7) / 6)}">
  <filter id="shadow" x="-20%" y="-20%" width="140%" height="140%">
    <feDropShadow dx="0" dy=".8" stdDeviation="1" flood-color="#22303f" flood-opacity=".35"/>
  </filter>
  <path fill="${colour}" stroke="#fff" stroke-width="2" filter="url(#shadow)"
    d="M18 40.5l-5.2-6.2H11A9 9 0 0 1 2 25.3V10.7a9 9 0 0 1 9-9h14a9 9 0 0 1 9 9v14.6a9 9 0 0 1-9 9h-1.8z"/>
  <g fill="none" stroke="#fff" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"
    transform="translate(8.4 8.4) scale(.8)">${icon}</g>
</svg>`;

/** A round mark whose centre stands on the point. */
export const dot = (colour: string, width: number): string => `
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20" width="${width}" height="${width}">
  <circle cx="10" cy="10" r="9" fill="#fff"/>
  <circle cx="10" cy="10" r="5.75" fill="#fff" stroke="${colour}" stroke-width="3.5"/>
</svg>`;

/** The mark for the driver's position. */
export const here = (width: number): string => `
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 42 42" width="${width}" height="${width}">
  <circle cx="21" cy="21" r="21" fill="#306eff" opacity=".15"/>
  <circle cx="21" cy="22" r="10" fill="#22303f" opacity=".15"/>
  <circle cx="21" cy="21" r="9" fill="#fff"/>
  <circle cx="21" cy="21" r="6" fill="#306eff"/>
</svg>`;
