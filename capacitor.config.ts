import type { CapacitorConfig } from '@capacitor/cli';

/**
 * The phone's shells build in each plugin that package.json lists, also `@capacitor/camera` and `@capacitor/status-bar`, of
 * which no code imports anything: `src/plugins` registers them by name, with a type of its own.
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
