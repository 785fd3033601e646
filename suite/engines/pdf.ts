/** What the font's encoding, WinAnsi, has from byte 128 on. From 160 on its bytes are the numbers of the letters. */
const punctuation = '€ ‚ƒ„…†‡ˆ‰Š‹Œ Ž  ‘’“”•–—˜™š›œ žŸ';

/** As a PDF writes it in a string. A letter that the font lacks goes without its accent, if that helps. */
function shown(letter: string): string {
  if (/^[ -~]$/.test(letter)) return letter.replace(/[\\()]/, '\\$&');
  const byte = /^[\xa0-\xff]$/.test(letter) ? letter.charCodeAt(0) : punctuation.indexOf(letter) + 128;
  if (byte >= 128) return `\\${byte.toString(8)}`;
  const plain = letter.normalize('NFD')[0] ?? '';
  return plain === letter ? '?' : shown(plain);
}

/** A page of text, large first line first: enough to see what would be printed. */
export function pdfOf(lines: string[]): Uint8Array<ArrayBuffer> {
  const texts = lines.map((line, index) => {
    const text = [...line.normalize('NFC')].map(shown).join('');
    return `BT /F1 ${index ? 12 : 24} Tf 60 ${760 - index * 28} Td (${text}) Tj ET`;
  });
  const content = texts.join('\n');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const size = objects.length + 1;
  file += `xref\n0 ${size}\n0000000000 65535 f \n${offsets.join('')}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF`;
  return new TextEncoder().encode(file);
}
