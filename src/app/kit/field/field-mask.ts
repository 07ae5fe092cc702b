/** How a long number is written: in groups of these lengths, of which the last repeats. */
export interface FieldMask {
  separator: string;
  groupLength: readonly number[];
}

export const withoutMask = (text: string, { separator }: FieldMask): string => text.replaceAll(separator, '');

/** Adds the separator as soon as a group is full; after the last or a repeated group, only when more text follows. */
export function withMask(text: string, mask: FieldMask): string {
  const { separator, groupLength } = mask;
  const last = groupLength.length - 1;
  let written = '';
  for (let group = 0, rest = withoutMask(text, mask); rest; group++) {
    const length = groupLength[Math.min(group, last)];
    const part = rest.slice(0, length);
    rest = rest.slice(length);
    const isNextDue = rest || (group < last && part.length === length);
    written += part + (isNextDue ? separator : '');
  }
  return written;
}
