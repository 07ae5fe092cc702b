/*
 * Covers versions around the lowest allowed one for Android and iOS, and versions that cannot be
 * read as a number.
 */
import { isDeviceAllowed } from './is-device-allowed';

it.each([
  ['android', '7.1', false],
  ['android', '8', true],
  ['android', '15', true],
  ['android', 'unknown', true],
  ['ios', '11.4.1', false],
  ['ios', '12.0', true],
  ['ios', '', true],
  ['web', '5', true],
] as const)('%s "%s" can write a badge: %s', (platform, osVersion, expected) =>
  expect(isDeviceAllowed({ platform, osVersion })).toBe(expected),
);
