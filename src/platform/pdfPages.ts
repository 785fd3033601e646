/** For browsers: pictures of a file's first pages, so many pixels wide. */
export async function pdfPages(address: string, width: number, most = Number.POSITIVE_INFINITY): Promise<string[]> {
  const { getDocument, GlobalWorkerOptions } = await import('pdfjs-dist');
  // The site itself has to serve the worker at this path, in the version of the library.
  GlobalWorkerOptions.workerSrc = '/vendor/pdf.worker.min.mjs';
  const file = getDocument({ data: await (await fetch(address)).arrayBuffer() });
  try {
    const content = await file.promise;
    const pages = [];
    for (let number = 1; number <= Math.min(most, content.numPages); number++) {
      const page = await content.getPage(number);
      // A page 600 wide at scale 1 gets a scale of 2 for a `width` of 1200; the height follows.
      const viewport = page.getViewport({ scale: width / page.getViewport({ scale: 1 }).width });
      const canvas = Object.assign(document.createElement('canvas'), { width: viewport.width, height: viewport.height });
      await page.render({ canvas, viewport }).promise;
      pages.push(canvas.toDataURL());
    }
    return pages;
  } finally {
    // Frees the document and its worker, also when a page could not be drawn.
    file.destroy();
  }
}
