export interface Sensor {
  available: boolean;
  kind?: 'touchId' | 'faceId' | 'fingerprint';
  /** The hardware is there but nothing is enrolled, or the phone has no passcode. */
  notEnrolled?: boolean;
}
