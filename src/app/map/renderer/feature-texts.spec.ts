/*
 * Checks that non-null objects, arrays among them, become JSON texts, while numbers, strings and
 * null stay as they are.
 */
import { writeNestedProperties } from './feature-texts';

it('writes lists and records as texts and leaves the rest', () => {
  const properties = { id: 7, name: 'A7', closed: null, lineFeature: { type: 'Feature' }, 'line-dasharray': [2, 1] };
  expect(writeNestedProperties([{ properties }])[0].properties).toEqual({
    id: 7,
    name: 'A7',
    closed: null,
    lineFeature: '{"type":"Feature"}',
    'line-dasharray': '[2,1]',
  });
});
