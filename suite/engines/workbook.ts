/**
 * Builds an .xlsx file in memory from rows of texts and numbers. `workbook` writes the XML parts
 * that the format asks for, and `zip` packs them without compression into one byte array. The
 * parts refer to each other by path and by the id "r1", so a renamed part must be changed in all
 * of them.
 */
type Value = string | number;

const schemas = 'http://schemas.openxmlformats.org';
const sheetType = 'application/vnd.openxmlformats-officedocument.spreadsheetml';

/**
 * Texts stand inside their cells, so no table of shared strings is needed. The ampersand is
 * replaced first; otherwise the one in "&lt;" would be escaped again.
 */
const cell = (value: Value) =>
  typeof value === 'number' ? `<c><v>${value}</v></c>` : `<c t="inlineStr"><is><t>${value.replaceAll('&', '&amp;').replaceAll('<', '&lt;')}</t></is></c>`;

const relation = (type: string, target: string) =>
  `<Relationships xmlns="${schemas}/package/2006/relationships"><Relationship Id="r1" Type="${schemas}/officeDocument/2006/relationships/${type}" Target="${target}"/></Relationships>`;

/** An .xlsx file of one sheet. */
export function workbook(rows: Value[][]) {
  const types = [
    '<Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>',
    `<Override PartName="/xl/workbook.xml" ContentType="${sheetType}.sheet.main+xml"/>`,
    `<Override PartName="/xl/sheet.xml" ContentType="${sheetType}.worksheet+xml"/>`,
  ];
  const main = `xmlns="${schemas}/spreadsheetml/2006/main"`;
  return zip({
    '[Content_Types].xml': `<Types xmlns="${schemas}/package/2006/content-types">${types.join('')}</Types>`,
    '_rels/.rels': relation('officeDocument', 'xl/workbook.xml'),
    'xl/workbook.xml': `<workbook ${main} xmlns:r="${schemas}/officeDocument/2006/relationships"><sheets><sheet name="Report" sheetId="1" r:id="r1"/></sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': relation('worksheet', 'sheet.xml'),
    'xl/sheet.xml': `<worksheet ${main}><sheetData>${rows.map((row) => `<row>${row.map(cell).join('')}</row>`).join('')}</sheetData></worksheet>`,
  });
}

/**
 * Lowest byte first, as zip wants its numbers: 0x0102 is written as 02 01.
 */
const short = (value: number) => Buffer.from([value & 0xff, (value >>> 8) & 0xff]);
const long = (value: number) => Buffer.concat([short(value), short(value >>> 16)]);

function crc32(bytes: Buffer) {
  let crc = ~0;
  for (const byte of bytes) {
    crc ^= byte;
    for (let bit = 0; bit < 8; bit++) crc = (crc >>> 1) ^ (crc & 1 ? 0xedb88320 : 0);
  }
  // This may be a negative number; `short` masks the bits, so the four bytes come out right.
  return ~crc;
}

/** Stores the files as they are, dated 1 January 1980. */
function zip(files: Record<string, string>) {
  let stored = Buffer.alloc(0);
  const entries = Object.entries(files).map(([path, text]) => {
    // The length so far is where this file's local header will begin, so it must be read before
    // `stored` grows.
    const [name, bytes, offset] = [Buffer.from(path), Buffer.from(text), stored.length];
    // The fields that the local header and the directory entry share. The size stands twice,
    // packed and unpacked, because nothing is compressed. The date 33 is month 1 times 32 plus day
    // 1, with year 0 for 1980.
    const facts = Buffer.concat([
      short(20),
      Buffer.alloc(6),
      short(33),
      long(crc32(bytes)),
      long(bytes.length),
      long(bytes.length),
      short(name.length),
      short(0),
    ]);
    stored = Buffer.concat([stored, long(0x04034b50), facts, name, bytes]);
    return Buffer.concat([long(0x02014b50), short(20), facts, Buffer.alloc(10), long(offset), name]);
  });
  const directory = Buffer.concat(entries);
  // The directory starts right behind the stored files, so their length is its offset.
  const end = [long(0x06054b50), long(0), short(entries.length), short(entries.length), long(directory.length), long(stored.length), short(0)];
  return new Uint8Array(Buffer.concat([stored, directory, ...end]));
}
