import { changeEach } from '@core/utils/lists';

type ListsOf<T> = { [K in keyof T as T[K] extends readonly unknown[] ? K : never]: T[K] };

/** A record as it comes in: each of its lists may be missing. */
type Received<T> = Omit<T, keyof ListsOf<T>> & Partial<ListsOf<T>>;

/** A record that is itself missing stays null or undefined. */
type Fill<T> = <R extends Received<T> | null | undefined>(record: R) => T | Extract<R, null | undefined>;

/** `[]` for a list, or `[fill]` where its entries have lists, too. Other members may have a function that fills them. */
type Fillings<T> = {
  [K in keyof ListsOf<T>]: T[K] extends readonly (infer Entry)[] ? [] | [(entry: Entry) => Entry] : never;
} & { [K in Exclude<keyof T, keyof ListsOf<T>>]?: (member: T[K]) => T[K] };

/**
 * The back end leaves out lists that are empty. The function that this returns adds them to a record where it comes in,
 * so that no reader has to. A record that lacks none is not copied.
 */
export function fillLists<T extends object>(fillings: Fillings<T>): Fill<T> {
  const members = Object.entries<Filling>(fillings);
  const fill = (record?: Record<string, unknown> | null): unknown => {
    if (!record) {
      return record;
    }
    const changes = members
      .map(([name, filling]): [string, unknown] => [name, fillMember(record[name], filling)])
      .filter(([name, member]) => member !== record[name]);
    return changes.length ? { ...record, ...Object.fromEntries(changes) } : record;
  };
  return fill as Fill<T>;
}

type Filling = [] | [(entry: unknown) => unknown] | ((member: unknown) => unknown);

function fillMember(member: unknown, filling: Filling): unknown {
  if (typeof filling === 'function') {
    return filling(member);
  }
  const [fillEntry] = filling;
  const list = (member as unknown[] | undefined) ?? [];
  return fillEntry ? changeEach(list, fillEntry) : list;
}
