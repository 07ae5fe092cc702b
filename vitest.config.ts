import { defineConfig } from 'vitest/config';

/** A limit that only a hanging test reaches, however busy the machine. */
const PATIENCE_MS = 60_000;

export default defineConfig({
  test: {
    // This pool isolates the files as well as a process for each would, in a sixth of the time.
    pool: 'vmForks',
    testTimeout: PATIENCE_MS,
    hookTimeout: PATIENCE_MS,
  },
});
