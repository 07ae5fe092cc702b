import { changeEach } from '@core/utils/lists';

/**
 * The value without its null members, at any depth; `kept` names members that stay. Null entries of a list stay, too,
 * as other lists may refer to positions in it. A value without null members is not copied.
 */
export function withoutNulls<T>(value: T, kept: readonly string[] = []): T {
  if (typeof value !== 'object' || value === null) {
    return value;
  }
  if (Array.isArray(value)) {
    return changeEach<unknown>(value, (entry) => withoutNulls(entry, kept)) as T;
  }
  const members = Object.entries(value);
  const present = members
    .filter(([name, member]) => member !== null || kept.includes(name))
    .map(([name, member]): [string, unknown] => [name, withoutNulls(member, kept)]);
  const isWhole = present.length === members.length && present.every(([, member], i) => member === members[i][1]);
  return isWhole ? value : (Object.fromEntries(present) as T);
}
