import type { BottomDrawerOptions, BottomDrawerPosition } from './bottom-drawer-options';

/** How far the sheet is moved from its resting place at the bottom, in pixels, negative upwards. */
export interface DrawerOffsets {
  top: number;
  middle: number;
}

export interface Release {
  from: BottomDrawerPosition;
  /** Where the finger let go of the sheet. */
  offset: number;
  deltaY: number;
  duration: number;
}

type Rules = Pick<Required<BottomDrawerOptions>, 'enableMiddlePosition' | 'ignoreMiddleWhenMovingFromTop'> & {
  slideToBottom: boolean;
};

const FLICK_MS = 800;

export const isFlick = ({ duration }: Release): boolean => duration <= FLICK_MS;

/** Where a released sheet goes: one step on after a flick, else to the nearest position. */
export function positionAfter(release: Release, offsets: DrawerOffsets, rules: Rules): BottomDrawerPosition {
  return isFlick(release)
    ? nextPosition(release.from, release.deltaY < 0, rules)
    : nearestPosition(release.offset, offsets, rules);
}

export function nextPosition(from: BottomDrawerPosition, isUp: boolean, rules: Rules): BottomDrawerPosition {
  const lowest = rules.slideToBottom ? 'bottom' : 'middle';
  switch (from) {
    case 'top':
      return isUp ? 'top' : rules.enableMiddlePosition && !rules.ignoreMiddleWhenMovingFromTop ? 'middle' : lowest;
    case 'middle':
      return isUp ? 'top' : lowest;
    case 'bottom':
      return !isUp ? 'bottom' : rules.enableMiddlePosition ? 'middle' : 'top';
    case 'closed':
      return 'closed';
  }
}

/** Of two positions at the same distance, the one named first wins. */
function nearestPosition(offset: number, { top, middle }: DrawerOffsets, rules: Rules): BottomDrawerPosition {
  const distances: [BottomDrawerPosition, number][] = [
    ['middle', rules.enableMiddlePosition ? Math.abs(middle - offset) : Infinity],
    ['bottom', Math.abs(offset)],
    ['top', Math.abs(top - offset)],
  ];
  return distances.reduce((nearest, other) => (other[1] < nearest[1] ? other : nearest))[0];
}

/** How dark the page behind the sheet is, in percent; undefined while the sheet does not darken it. */
export function shadeAt(offset: number, { top, middle }: DrawerOffsets, enableMiddle: boolean): number | undefined {
  const start = enableMiddle ? middle : 0;
  const isShaded = enableMiddle ? offset < start : offset <= start;
  return isShaded && top < start ? ((offset - start) / (top - start)) * 100 : undefined;
}

/**
 * Fades the preview out while the content slides up over it. Where the phone keeps a strip at the lower edge for itself
 * (`inset`), whatever would show behind that strip fades too.
 */
export function contentLookAt(offset: number, { top, middle }: DrawerOffsets, previewHeight: number, inset: number) {
  // a preview that is higher than the way up is gone at the top all the same
  const way = Math.min(previewHeight, middle - top) || 1;
  const risen = clamp((middle - offset) / way, 1);
  return {
    raised: risen * previewHeight,
    previewOpacity: offset < middle ? 1 - risen : inset ? clamp(-offset / inset, 1) : 1,
    contentOpacity: inset ? clamp((middle - offset) / inset, 1) : 1,
  };
}

const clamp = (value: number, max: number): number => Math.min(Math.max(value, 0), max);
