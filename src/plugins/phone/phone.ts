export type PhonePlatform = 'web' | 'ios' | 'android';

export interface PluginCall {
  plugin: string;
  method: string;
  options?: unknown;
}

type Listener = (data: never) => void;

const PLATFORM_KEY = 'pelmPhone.platform';

/** The simulated phone behind all browser implementations of plugins. */
export class Phone {
  /** What the app asked of its plugins, oldest first. */
  readonly calls: PluginCall[] = [];

  readonly platform = (localStorage.getItem(PLATFORM_KEY) ?? 'web') as PhonePlatform;
  osVersion = { web: '', ios: '18.5', android: '15' }[this.platform];
  appVersion = '22.12.1';

  private readonly listeners = new Map<string, Set<Listener>>();
  private readonly kept = new Map<string, unknown[]>();

  /** Takes effect with the next load of the page. */
  usePlatform(platform: PhonePlatform): void {
    localStorage.setItem(PLATFORM_KEY, platform);
  }

  /** Tells the app of a plugin's event. One to keep waits for its first listener. */
  emit(plugin: string, event: string, data?: unknown, keep = false): void {
    const name = `${plugin}.${event}`;
    const listeners = this.listeners.get(name);
    if (listeners?.size) {
      listeners.forEach((listener) => listener(data as never));
    } else if (keep) {
      this.kept.set(name, [...(this.kept.get(name) ?? []), data]);
    }
  }

  /** Answers how to stop listening. */
  listen(plugin: string, event: string, listener: Listener): () => void {
    const name = `${plugin}.${event}`;
    const listeners = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, listeners.add(listener));
    const kept = this.kept.get(name) ?? [];
    this.kept.delete(name);
    kept.forEach((data) => listener(data as never));
    return () => listeners.delete(listener);
  }

  stopListening(plugin: string): void {
    [...this.listeners.keys()]
      .filter((name) => name.startsWith(`${plugin}.`))
      .forEach((name) => this.listeners.delete(name));
  }
}

export const phone = new Phone();
