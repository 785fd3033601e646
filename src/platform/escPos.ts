import type { Pixels } from './pictureSizes';
import type { ReceiptSize } from './receiptPrinterTypes';

/** A printer drops a picture that is wider than its head. */
const headDots = { 58: 384, 80: 576 };
/** Small printers hold no more rows at once. */
const bandRows = 128;
/** Thin letters come out grey once they are scaled down. */
const darkBelow = 170;

const start = [0x1b, 0x40, 0x1b, 0x61, 1];
const feedAndCut = [0x1b, 0x64, 4, 0x1d, 0x56, 0x42, 0];

/** The commands that print the picture in black and white at this size, centred, and cut the paper. */
export function toEscPos(picture: Pixels, size: ReceiptSize): Uint8Array {
  const width = Math.min(Math.round(size.width), headDots[size.paper]);
  const height = Math.round((size.height * width) / size.width);
  const rowBytes = Math.ceil(width / 8);
  const isDark = (x: number, y: number) => {
    const at = 4 * (Math.floor(((y + 0.5) * picture.height) / height) * picture.width + Math.floor(((x + 0.5) * picture.width) / width));
    const part = (index: number) => picture.data[at + index] ?? 0;
    return part(3) > 127 && 0.3 * part(0) + 0.59 * part(1) + 0.11 * part(2) < darkBelow;
  };

  const bytes = [...start];
  for (let y = 0; y < height; y++) {
    if (y % bandRows === 0) bytes.push(0x1d, 0x76, 0x30, 0, rowBytes, 0, Math.min(bandRows, height - y), 0);
    for (let left = 0; left < width; left += 8) {
      let dots = 0;
      for (let x = left; x < left + 8; x++) dots = (dots << 1) | Number(x < width && isDark(x, y));
      bytes.push(dots);
    }
  }
  bytes.push(...feedAndCut);
  return Uint8Array.from(bytes);
}
