import { changeEach } from '@core/utils/lists';

/**
 * The value without the members that are null, at any depth; `kept` names those that stay. The entries of a list stay, as
 * other lists may refer to their places. What lacks nothing is not copied.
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
