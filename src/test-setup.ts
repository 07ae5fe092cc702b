import { registerIcons } from './app/core/icons/register-icons';

registerIcons();

/** What the browser has and the test document lacks. */
globalThis.matchMedia ??= (query: string) =>
  ({ matches: false, media: query, addEventListener: () => {}, removeEventListener: () => {} }) as never;
globalThis.ResizeObserver ??= class {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
};
URL.createObjectURL = () => 'blob:test';
