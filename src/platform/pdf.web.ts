import type { pdf as phone } from './pdf';

export const pdf: typeof phone = {
  async firstPage(address, width) {
    const { getDocument, GlobalWorkerOptions } = await import('pdfjs-dist');
    GlobalWorkerOptions.workerSrc = '/vendor/pdf.worker.min.mjs';
    const file = getDocument({ url: address });
    try {
      const page = await (await file.promise).getPage(1);
      const viewport = page.getViewport({ scale: width / page.getViewport({ scale: 1 }).width });
      const canvas = Object.assign(document.createElement('canvas'), { width: viewport.width, height: viewport.height });
      await page.render({ canvas, viewport }).promise;
      return canvas.toDataURL();
    } finally {
      file.destroy();
    }
  },
};
