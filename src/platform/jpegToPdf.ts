/*
 * Builds the PDF as a list of text and byte parts, noting where each object starts, then joins
 * them into one array. The objects refer to each other by number, which is their place in the list
 * plus one, so their order must stay.
 */
import type { PictureSize } from './pictureSizes';

/** In points. */
export const a4 = { width: 595, height: 842 };

/** A PDF of one page, as wide as A4 and at least as long, with a JPEG in colour at its top. `size` is in pixels. */
export function jpegToPdf(jpeg: Uint8Array, size: PictureSize): Uint8Array<ArrayBuffer> {
  const shown = Math.round((a4.width * size.height) / size.width);
  const height = Math.max(a4.height, shown);
  // PDF measures from the bottom left, so a short picture is lifted: a square one is 595 high on a
  // page of 842, and starts at 247.
  const drawing = `${a4.width} 0 0 ${shown} 0 ${height - shown} cm /Picture Do`;
  const picture = `/Subtype /Image /Width ${size.width} /Height ${size.height} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode`;
  const objects = [
    ['<< /Type /Catalog /Pages 2 0 R >>'],
    ['<< /Type /Pages /Kids [3 0 R] /Count 1 >>'],
    [`<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${a4.width} ${height}] /Contents 4 0 R /Resources << /XObject << /Picture 5 0 R >> >> >>`],
    [`<< /Length ${drawing.length} >>\nstream\n${drawing}\nendstream`],
    [`<< /Type /XObject ${picture} /Length ${jpeg.length} >>\nstream\n`, jpeg, '\nendstream'],
  ];

  const parts: (string | Uint8Array)[] = ['%PDF-1.4\n'];
  // Counts characters for text and bytes for the picture, which agree only while all text is
  // ASCII.
  const length = () => parts.reduce((sum, part) => sum + part.length, 0);
  const offsets = objects.map((object, index) => {
    const offset = length();
    parts.push(`${index + 1} 0 obj\n`, ...object, '\nendobj\n');
    // An entry must be exactly 20 bytes long, hence the padding and the blank before the line
    // break.
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const count = objects.length + 1;
  // length() runs before this part is added, so it gives the place where xref starts.
  parts.push(`xref\n0 ${count}\n0000000000 65535 f \n${offsets.join('')}trailer\n<< /Size ${count} /Root 1 0 R >>\nstartxref\n${length()}\n%%EOF`);

  const file = new Uint8Array(length());
  let end = 0;
  for (const part of parts) {
    file.set(typeof part === 'string' ? new TextEncoder().encode(part) : part, end);
    end += part.length;
  }
  return file;
}
