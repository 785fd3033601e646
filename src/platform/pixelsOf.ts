/*
 * Unpacks a PNG into RGBA, four bytes a dot; of an animated one only the first frame is taken.
 */
import { decode, toRGBA8 } from 'upng-js';
import type { Pixels } from './pictureSizes';

/** Of a PNG, given as Base64. */
export function pixelsOf(png: string): Pixels {
  const picture = decode(Uint8Array.from(atob(png), (sign) => sign.charCodeAt(0)).buffer);
  return { width: picture.width, height: picture.height, data: new Uint8Array(toRGBA8(picture)[0]) };
}
