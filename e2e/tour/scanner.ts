/*
 * Opens the barcode scanner without a code, then with one to scan.
 */
import { signedIn } from '../guide/way';

const scanner = signedIn().open('BarcodeScannerScreen', { onBarcodeRead() {} });

export default {
  scanner,
  'scanner, a code read': scanner.device({ scans: ['4006381333931'] }),
};
