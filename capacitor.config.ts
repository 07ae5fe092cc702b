import type { CapacitorConfig } from '@capacitor/cli';

/**
 * The apps for Android and iOS contain each plugin that package.json lists. No code imports `@capacitor/camera` and
 * `@capacitor/status-bar`, but they are needed: `src/plugins` registers them by name, with types of its own.
 */
const config: CapacitorConfig = {
  appId: 'com.pelm.nav',
  appName: 'Pelm Nav',
  webDir: 'dist',
  backgroundColor: '#00000000',
  // The sign-in tells a phone from a browser by the page's address.
  server: { androidScheme: 'http' },
  plugins: {
    SplashScreen: { launchAutoHide: false, backgroundColor: '#ff9a00' },
    Keyboard: { resize: 'none' },
  },
};

export default config;
