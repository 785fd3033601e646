import { hiddenFrame } from './hiddenFrame';
import { lockGate } from './lockGate';
import { pdfPages } from './pdfPages';
import type { print as phone } from './print';

/** Not every browser waits in `print()` for its dialogue, so a frame stays until the next one comes. */
let printed: HTMLIFrameElement | undefined;

/** A4 at 150 dots to the inch. */
const pageWidth = 1240;

export const print: typeof phone = {
  async html(html) {
    printed?.remove();
    printed = await hiddenFrame(html);
    printed.dataset.testid = 'printedPage';
    await lockGate.passed();
    printed.contentWindow?.print();
  },
  async pdf(address) {
    const pages = (await pdfPages(address, pageWidth)).map((page) => `<img src="${page}">`);
    const style = '@page { margin: 0 } body { margin: 0 } img { display: block; width: 100% } img + img { break-before: page }';
    await print.html(`<!doctype html><style>${style}</style>${pages.join('')}`);
  },
};
