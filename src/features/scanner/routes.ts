/*
 * Registers the scanner screen, loaded on first use, and types its route's callback.
 */
import { screens } from '@/core/navigation/routes';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    BarcodeScannerScreen: { onBarcodeRead(text: string): void };
  }
}

export const scannerScreens = screens({ BarcodeScannerScreen: () => import('./BarcodeScannerScreen') });
