/**
 * What a browser lacks, played by whoever drives it: a developer in the console, or a test before the page loads.
 * Whatever is left out makes the browser a phone without that hardware, or without anything to read.
 */
export interface SimulatedDevice {
  /** As phones report it: 'GB', not 'UK'. */
  country?: string;
  biometrics?: { kind: 'fingerprint' | 'touchId' | 'faceId'; recognised: boolean; enrolled?: false };
  permissions?: Partial<Record<'camera' | 'location' | 'contacts' | 'bluetooth' | 'photos', 'denied' | 'blocked'>>;
  /** The open, unpaused reader of codes takes the first one out; so does each picture whose text is read. JSON `{ blocks }` brings boxes. */
  scans?: string[];
  /** Data URLs: the photo library shows all of them, a camera takes the first. */
  picture?: string | string[];
  position?: { latitude: number; longitude: number };
  contacts?: { name?: string; company?: string; phone?: string; emails?: string[] }[];
  /** Network time less the machine's clock, in milliseconds. */
  clockOffset?: number;
  remoteConfiguration?: Record<string, string>;
  receiptPrinters?: { kind: 'ble' | 'usb'; name: string; print(png: string, size: { width: number; height: number; paper: 58 | 80 }): void }[];
  /** Absent: the user cancels the sign-in. */
  googleAccount?: { serverAuthCode: string; email?: string };
}

declare global {
  interface Window {
    simulatedDevice?: SimulatedDevice;
  }
}

/** Reads anew at each call, so that a change in the console counts at once. */
export const simulatedDevice = (): SimulatedDevice => window.simulatedDevice ?? {};
