// What browsers fetch beside the app's own code. It comes from this server, never from a library's CDN.
import { copyFileSync, mkdirSync, statSync } from 'node:fs';

const folder = 'public/vendor';
const files = {
  'zxing_reader.wasm': 'zxing-wasm/dist/reader/zxing_reader.wasm', // reads barcodes
  'pdf.worker.min.mjs': 'pdfjs-dist/build/pdf.worker.min.mjs', // draws PDF files
};

mkdirSync(folder, { recursive: true });
for (const [name, source] of Object.entries(files)) {
  const [from, to] = [`node_modules/${source}`, `${folder}/${name}`];
  if (statSync(from).size !== statSync(to, { throwIfNoEntry: false })?.size) copyFileSync(from, to);
}
