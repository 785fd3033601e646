/*
 * Draws a file's first page and makes PDFs in the browser. `fromHtml` lays the page out in a
 * hidden frame, takes a JPEG of it and hands that to `fromPicture`, so its text ends up as pixels.
 */
import { hiddenFrame } from './hiddenFrame';
import { jpegToPdf } from './jpegToPdf';
import type { pdf as phone } from './pdf';
import { pdfPages } from './pdfPages';
import { pictures } from './pictures';
import { snapshot } from './snapshot';

export const pdf: typeof phone = {
  firstPage: async (address, width) => (await pdfPages(address, width, 1))[0] ?? '',
  /** A browser writes no PDF unasked, so this one holds a picture of the page. */
  async fromHtml(html) {
    const frame = await hiddenFrame(html);
    try {
      const picture = await snapshot(frame.contentDocument?.body as never, { format: 'jpg', quality: 0.9 });
      return await pdf.fromPicture(picture, await pictures.size(picture));
    } finally {
      // Runs after a failure too, or frames would pile up in the document.
      frame.remove();
    }
  },
  async fromPicture(address, size) {
    const jpeg = new Uint8Array(await (await fetch(address)).arrayBuffer());
    // The address keeps the file in memory until it is revoked or the page goes.
    return URL.createObjectURL(new Blob([jpegToPdf(jpeg, size)], { type: 'application/pdf' }));
  },
};
