/*
 * Prepares the start that the tests of on-device reading share. The screen before the scanner is
 * opened first, since the drawing needs a page to run in; the scanner follows when the picture is
 * in place.
 */
import { recognisedInvoice } from '../../suite/demo/recognisedInvoice';
import { signedIn } from '../guide/way';

/** Holds an invoice in front of the camera, and lets the phone read it. */
export const readOnDevice = signedIn()
  .device({ picture: 'data:,', scans: [JSON.stringify({ blocks: recognisedInvoice })] })
  .open('DocumentScannerStack')
  .do((page) =>
    page.evaluate((blocks) => {
      const canvas = Object.assign(document.createElement('canvas'), { width: 1000, height: 2000 });
      const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
      pen.fillStyle = '#f6f3ea';
      pen.fillRect(0, 0, canvas.width, canvas.height);
      Object.assign(pen, { fillStyle: 'black', font: '30px monospace' });
      // The text is set on the lower edge of its box, because fillText takes the height of the
      // baseline. Picture and recognised boxes thus agree.
      for (const { text, boundingBox } of blocks.flatMap(({ lines }) => lines)) pen.fillText(text, boundingBox[0], boundingBox[3]);
      Object.assign(window.simulatedDevice ?? {}, { picture: canvas.toDataURL() });
    }, recognisedInvoice),
  )
  .open('DocumentScanner');
