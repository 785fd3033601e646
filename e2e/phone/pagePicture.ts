// Node and Vitest find its functions in different places otherwise.
const { encode }: typeof import('upng-js') = require('upng-js');

/** The Base64 of a PNG: a white page on a dark ground, or the dark ground alone. */
export function pagePicture({ width, height }: { width: number; height: number }, hasPage: boolean) {
  const points = new Uint8Array(width * height * 4);
  for (let point = 0; point < width * height; point++) {
    const [x, y] = [(point % width) / width, Math.floor(point / width) / height];
    const shade = hasPage && x > 0.15 && x < 0.85 && y > 0.1 && y < 0.9 ? 245 : 30;
    points.set([shade, shade, shade, 255], point * 4);
  }
  return Buffer.from(encode([points.buffer], width, height, 0)).toString('base64');
}
