/*
 * Checks the drawer's arithmetic with plain numbers, without rendering anything. One table
 * releases the sheet from each resting place and expects a position; the others check the darkness
 * of the page and the look of the content at given offsets. They share one geometry, in which
 * upward is negative.
 */
import type { BottomDrawerPosition } from './bottom-drawer-options';
import { contentLookAt, positionAfter, shadeAt } from './drawer-motion';

/**
 * The bottom is 0, so the middle lies 200 px above it and the top 400 px higher still.
 */
const offsets = { top: -600, middle: -200 };
const allPositions = { enableMiddlePosition: true, ignoreMiddleWhenMovingFromTop: false, slideToBottom: true };
const noMiddle = { enableMiddlePosition: false };

describe('a released drawer', () => {
  // A flick lasts at most 800 ms, hence the pairs of 800 and 801. Slow drags compare distances:
  // -401 is 199 from the top and 201 from the middle, so the top wins. At -100 middle and bottom
  // tie, and the middle wins. `slideToBottom: false` holds back flicks only, as the last row
  // shows.
  it.each<[BottomDrawerPosition, number, number, BottomDrawerPosition, Partial<typeof allPositions>?]>([
    // Flicks go one step on.
    ['bottom', -60, 800, 'middle'],
    ['bottom', -500, 200, 'middle'],
    ['bottom', -60, 200, 'top', noMiddle],
    ['bottom', 60, 200, 'bottom'],
    ['middle', -60, 200, 'top'],
    ['middle', 60, 200, 'bottom'],
    ['middle', 60, 200, 'middle', { slideToBottom: false }],
    ['top', -60, 200, 'top'],
    ['top', 60, 200, 'middle'],
    ['top', 60, 200, 'bottom', noMiddle],
    ['top', 60, 200, 'bottom', { ignoreMiddleWhenMovingFromTop: true }],
    ['top', 60, 200, 'middle', { ignoreMiddleWhenMovingFromTop: true, slideToBottom: false }],
    // Slow drags go to what is nearest.
    ['bottom', -60, 801, 'bottom'],
    ['bottom', -100, 801, 'middle'],
    ['bottom', -401, 801, 'top'],
    ['bottom', -300, 801, 'bottom', noMiddle],
    ['top', 390, 801, 'middle'],
    ['top', 520, 801, 'bottom', { slideToBottom: false }],
  ])('from %s, moved by %i px in %i ms, goes to %s', (from, deltaY, duration, position, rules) => {
    const offset = { ...offsets, bottom: 0, closed: 0 }[from] + deltaY;
    expect(positionAfter({ from, offset, deltaY, duration }, offsets, { ...allPositions, ...rules })).toBe(position);
  });
});

// With a middle, shading starts there: (-300 + 200) / (-600 + 200) gives 25 %. Without one it
// starts at 0: -300 / -600 gives 50 %.
it.each([
  [-600, true, 100],
  [-300, true, 25],
  [-200, true, undefined],
  [-300, false, 50],
  [20, false, undefined],
])('at %i px, with a middle position %s, the page behind is darkened by %s %%', (offset, hasMiddle, shade) => {
  expect(shadeAt(offset, offsets, hasMiddle)).toBe(shade);
});

it('darkens nothing when the middle is as high as the top', () => {
  expect(shadeAt(-600, { top: -600, middle: -600 }, true)).toBeUndefined();
});

it('hides a preview that is higher than the way from the middle to the top', () => {
  expect(contentLookAt(offsets.top, offsets, 500, 0)).toEqual({ raised: 500, previewOpacity: 0, contentOpacity: 1 });
});

// The preview is 80 px high, so at -240 the sheet has risen 40 of 80 px, which is half.
it.each([
  ['raised', -600, 0, { raised: 80, previewOpacity: 0, contentOpacity: 1 }],
  ['half over the preview', -240, 0, { raised: 40, previewOpacity: 0.5, contentOpacity: 1 }],
  ['in the middle', -200, 20, { raised: 0, previewOpacity: 1, contentOpacity: 0 }],
  ['above the strip of the phone', -10, 20, { raised: 0, previewOpacity: 0.5, contentOpacity: 0 }],
  ['at the bottom', 0, 20, { raised: 0, previewOpacity: 0, contentOpacity: 0 }],
])('draws the content %s', (_, offset, inset, look) => {
  expect(contentLookAt(offset, offsets, 80, inset)).toEqual(look);
});
