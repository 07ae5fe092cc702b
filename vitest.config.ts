import { defineConfig } from 'vitest/config';

/** A limit that only a hanging test reaches, however busy the machine. */
const PATIENCE_MS = 60_000;

export default defineConfig({
  test: {
    // As isolated as a process for each file, in a sixth of its time.
    pool: 'vmForks',
    testTimeout: PATIENCE_MS,
    hookTimeout: PATIENCE_MS,
  },
});
