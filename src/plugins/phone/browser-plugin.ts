import { phone } from './phone';

type Methods<T> = { [K in keyof T]?: T[K] };

/** The browser implementation of a plugin: its calls are recorded and its events come from the simulated phone. */
export function browserPlugin<T extends object>(
  plugin: string,
  methods: Omit<Methods<T>, 'addListener' | 'removeAllListeners'>,
): T {
  const recorded = Object.entries(methods as Record<string, (options?: unknown) => unknown>).map(([method, run]) => [
    method,
    (options?: unknown) => {
      phone.calls.push({ plugin, method, options });
      return run(options);
    },
  ]);
  return {
    ...Object.fromEntries(recorded),
    addListener: async (event: string, listener: (data: unknown) => void) => {
      const remove = phone.listen(plugin, event, listener);
      return { remove: async () => remove() };
    },
    removeAllListeners: async () => phone.stopListening(plugin),
  } as T;
}
