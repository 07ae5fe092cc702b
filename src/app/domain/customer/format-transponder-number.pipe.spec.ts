/*
 * Checks that only the numbers of charging passes are grouped, and that a complete last group of
 * four keeps its trailing space.
 */
import { FormatTransponderNumberPipe } from './format-transponder-number.pipe';
import { PlanType } from './plan-type';

it.each([
  ['ABCDEFGHIJ', PlanType.Emsp, 'ABCD EFGH IJ'],
  ['ABCDEFGH', PlanType.Emsp, 'ABCD EFGH '],
  ['ABCDEFGH', PlanType.Telepeage, 'ABCDEFGH'],
])('writes %s of the plan %s as "%s"', (number, plan, text) =>
  expect(new FormatTransponderNumberPipe().transform(number, plan)).toBe(text),
);
