/*
 * Wraps a plugin's methods so that each call is noted, may then be made to fail, and only after
 * that runs. Listeners go to the phone under the plugin's name.
 */
import { phone } from './phone';

type Run = (...values: unknown[]) => unknown;

/** The browser implementation of a plugin: its calls are recorded and its events come from the simulated phone. */
export function browserPlugin<T extends object>(
  plugin: string,
  methods: Omit<Partial<T>, 'addListener' | 'removeAllListeners'>,
): T {
  const recorded = Object.entries(methods as Record<string, Run>).map(([method, run]) => [
    method,
    async (...values: unknown[]) => {
      // Noted before the check for failure, so failing calls show up too. Only the first argument
      // is kept.
      phone.calls.push({ plugin, method, options: values[0] });
      if (phone.failing.has(`${plugin}.${method}`)) {
        throw new Error(`${plugin}.${method} fails`);
      }
      return run(...values);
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
