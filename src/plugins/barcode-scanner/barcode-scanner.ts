import { definePlugin } from '../define-plugin';

export interface BarcodeScannerOptions {
  orientation: 'portrait';
  /** How long the user sees what was read, in milliseconds. */
  resultDisplayDuration: number;
}

export interface Barcode {
  /** Empty when cancelled. */
  text: string;
  cancelled: boolean;
}

export interface BarcodeScanner {
  /** The user holds the camera over a bar code. Fails with "illegal access" when it is refused on Android. */
  scan(options: BarcodeScannerOptions): Promise<Barcode>;
}

export const BarcodeScanner = definePlugin<BarcodeScanner>('BarcodeScanner', () =>
  import('./barcode-scanner.web').then((module) => module.barcodeScanner),
);
