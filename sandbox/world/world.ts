/** The sandbox's world lies in France: its days begin and end in French time, whatever this computer's time zone. */
process.env['TZ'] = 'Europe/Paris';

const parts: (() => void)[] = [];

/** A part of the world: made when it is first asked for, and made anew once the sandbox was told to start afresh. */
export function part<T>(create: () => T): () => T {
  let made: { value: T } | undefined;
  parts.push(() => (made = undefined));
  return () => (made ??= { value: create() }).value;
}

export function startAfresh(): void {
  for (const forget of parts) forget();
}
