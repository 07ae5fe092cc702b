declare const process: { getBuiltinModule(name: 'crypto'): { webcrypto: Crypto } };

/** A wait ends as soon as its condition holds, so a long limit costs nothing and helps on a busy machine. */
const PATIENCE_MS = 30_000;
const { waitFor } = vi;
vi.waitFor = (callback, options) =>
  waitFor(callback, typeof options === 'number' ? options : { timeout: PATIENCE_MS, ...options });

/** A click may have begun to load what no test waits for; once the file has ended, that would fail the whole run. */
afterAll(() => vi.dynamicImportSettled());

/** Stand-ins for what browsers have and the test document lacks. */
globalThis.matchMedia ??= (query: string) =>
  ({ matches: false, media: query, addEventListener: () => {}, removeEventListener: () => {} }) as never;
globalThis.ResizeObserver ??= class {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
};
Element.prototype.getAnimations ??= () => [];
URL.createObjectURL = () => 'blob:test';
Object.defineProperty(globalThis, 'crypto', { value: process.getBuiltinModule('crypto').webcrypto });
