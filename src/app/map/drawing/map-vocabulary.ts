/** Names and values of the renderer's style properties that the map pages use. */
export enum MapLayoutProperty {
  LineJoin = 'line-join',
  LineCap = 'line-cap',
  Visibility = 'visibility',
  IconImage = 'icon-image',
}

export enum MapPaintProperty {
  IconOpacity = 'icon-opacity',
  LineColor = 'line-color',
  LineDashArray = 'line-dasharray',
  LineOffset = 'line-offset',
  LineOpacity = 'line-opacity',
  LineWidth = 'line-width',
}

/** How freely the traffic flows. */
export enum MapColor {
  Green = '#63d668',
  Orange = '#ff6d00',
  Red = '#f24b40',
  Black = '#000000',
  Transparent = 'rgba(0, 0, 0, 0)',
}

/** The part of an icon that stands on its position. */
export enum IconAnchor {
  Bottom = 'bottom',
  Top = 'top',
  Left = 'left',
  Right = 'right',
  Center = 'center',
  TopLeft = 'top-left',
  TopRight = 'top-right',
  BottomLeft = 'bottom-left',
  BottomRight = 'bottom-right',
}

/** South-west, then north-east: longitude, latitude. */
export const FRANCE_MAX_BOUNDS: [[number, number], [number, number]] = [
  [-11.42587, 35.407938],
  [15.828614, 56.947234],
];

/** Longitude, latitude. */
export const FRANCE_CENTER: [number, number] = [2.735595703125, 46.95776134668866];
