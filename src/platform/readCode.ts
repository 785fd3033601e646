import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';

// The library would fetch its engine from a CDN.
prepareZXingModule({ overrides: { locateFile: (name: string) => `/vendor/${name}` } });

const detector = new BarcodeDetector();

/** The text of a code in the picture, of whatever kind it is. Only browsers need this: phones read codes themselves. */
export async function readCode(picture: HTMLVideoElement): Promise<string | undefined> {
  return (await detector.detect(picture))[0]?.rawValue;
}
