/*
 * Pins the helpers for distances, dates, Luhn numbers, enum members, lists and data URLs to values
 * worked out by hand.
 */
import { blobToDataUrl } from './blob-to-data-url';
import { DistanceCalculator } from './distance-calculator';
import { asyncFilter, getEnumValue } from './lists';
import { isValidLuhn } from './luhn';
import { Utils } from './utils';

describe('Utils', () => {
  it('measures one degree of latitude', () => {
    const [a, b] = [Utils.toLatLng([5, 45]), Utils.toLatLng([5, 46])];
    // One degree is 111319.5 m on a radius of 6378137 m but 111.195 km on one of 6371 km, so the
    // two methods do not share a radius.
    expect(Utils.getDistanceBetweenPoints(a, b)).toBeCloseTo(111319.5, 1);
    expect(new DistanceCalculator().getDistanceInKilometers(b, a)).toBeCloseTo(111.195, 3);
  });

  it('measures to where a polyline begins', () => {
    const encoded = '_p~iF~ps|U_ulLnnqC_mqNvxq`@';
    expect(Utils.polylineToGeoJSON(encoded)?.[1]).toEqual({ lat: 40.7, lng: -120.95 });
    expect(Utils.distanceFromPositionToBeginPolyline(encoded, { lat: 38.5, lng: -120.2 })).toBe(0);
    expect(Utils.distanceFromPositionToBeginPolyline('', { lat: 38.5, lng: -120.2 })).toBeNull();
    expect(Utils.distanceFromPositionToBeginPolyline(encoded, null)).toBeNull();
  });

  it('counts whole days and hours in either order', () => {
    const [early, late] = [new Date('2026-03-01T12:00Z'), new Date('2026-03-03T11:59Z')];
    // The dates are 47 hours and 59 minutes apart, which is cut down to 1 day and to 47 hours.
    expect([Utils.diffDays(late, early), Utils.diffDays(early, late)]).toEqual([1, 1]);
    expect(Utils.diffHours(early, late)).toBe(47);
  });
});

// In "18" the 1 is doubled: 2 + 8 = 10, which divides by ten. In "81" the 8 becomes 16, so 1 + 6 +
// 1 = 8 fails.
it.each([
  ['18', true],
  ['1 8', true],
  ['1-8', true],
  ['17', false],
  ['81', false],
  ['4539 1488 0343 6467', true],
  ['18a', false],
  ['  ', true],
])('checks the number "%s"', (text, valid) => expect(isValidLuhn(text)).toBe(valid));

it.each([
  ['gazole', 'Gazole'],
  ['GPL', 'Gpl'],
  ['water', null],
  ['', null],
  [undefined, null],
])('finds the member of "%s"', (text, member) =>
  expect(getEnumValue(text, { Gazole: 'Gazole', Gpl: 'Gpl' })).toBe(member),
);

it('filters by answers that come in any order, and without the ones that fail', async () => {
  // The number is also the delay: 1 answers false first, 3 rejects, and 9 comes last yet stays at
  // the head of the result.
  const answer = (ms: number) =>
    new Promise<boolean>((resolve, reject) => setTimeout(() => (ms === 3 ? reject(new Error()) : resolve(ms > 1)), ms));
  expect(await asyncFilter([9, 1, 3, 5], answer)).toEqual([9, 5]);
});

it('turns a file into a data URL', async () => {
  expect(await blobToDataUrl(new Blob(['é'], { type: 'text/plain' }))).toBe('data:text/plain;base64,w6k=');
});
