import { defineConfig } from '@playwright/test';

import { browserPath } from './tools/browser.ts';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  forbidOnly: !!process.env['CI'],
  workers: 4,
  // One slow moment of a busy machine is no fault of the app; the closing lines name what needed a second try.
  retries: 1,
  // Journeys go on as soon as they can: only one that hangs reaches these limits.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  reporter: [['list']],
  use: {
    viewport: { width: 390, height: 844 },
    // Maps are drawn without a graphics card: a sharper screen costs four times the work.
    deviceScaleFactor: 1,
    hasTouch: true,
    isMobile: true,
    locale: 'fr-FR',
    timezoneId: 'Europe/Paris',
    screenshot: 'only-on-failure',
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: await browserPath(),
      args: ['--enable-unsafe-swiftshader', '--use-gl=angle', '--use-angle=swiftshader', '--disable-gpu-compositing'],
    },
  },
});
