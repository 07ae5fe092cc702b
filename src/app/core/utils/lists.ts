export function toArray<T>(value: T | T[]): T[] {
  return Array.isArray(value) ? value : [value];
}

export function countOccurrences<T>(list: readonly T[], value: T): number {
  return list.filter((element) => element === value).length;
}

/** The list with its entries changed; the same list when no change makes an entry another one. */
export function changeEach<T>(list: T[], change: (entry: T) => T): T[] {
  const changed = list.map((entry) => change(entry));
  return changed.some((entry, i) => entry !== list[i]) ? changed : list;
}

/** Filters a list by an asynchronous test. An element whose test rejects is left out. */
export async function asyncFilter<T>(list: readonly T[], test: (element: T) => Promise<boolean>): Promise<T[]> {
  const kept = await Promise.all(list.map((element) => test(element).catch(() => false)));
  return list.filter((_, index) => kept[index]);
}

/** The member whose value is the text, whatever the case of its letters. */
export function getEnumValue<T extends string>(
  text: string | null | undefined,
  enumeration: Record<string, T>,
): T | null {
  const wanted = text?.toLowerCase();
  return (wanted && Object.values(enumeration).find((value) => value.toLowerCase() === wanted)) || null;
}

/** The first element of each key, in the order of the list. */
export function firstOfEach<T>(items: readonly T[], keyOf: (item: T) => string): T[] {
  const firsts = new Map<string, T>();
  for (const item of items) {
    const key = keyOf(item);
    if (!firsts.has(key)) {
      firsts.set(key, item);
    }
  }
  return [...firsts.values()];
}
