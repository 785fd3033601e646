import { withPlainPrint } from '@/features/documentScanner/data/reading/amounts';
import { fieldOf } from '@/features/documentScanner/data/reading/names';
import { type DataBlock, DocumentItemDetail } from '@/features/documentScanner/data/ScanResult';
import { byLeftEdge, diff, pairOf } from './lines';

export const lineItemBlock = 'Line Item Block';

const rowTolerance = 50;
/** The table's box reaches this far beyond its last cell. */
const boxMargin = 250;

const isLevel = (a: DataBlock, b: DataBlock) => diff(a.topLeftY, b.topLeftY) < rowTolerance;

const isColumnTitle = ({ text }: DataBlock) => !/\d/.test(text) && !!fieldOf(text);
/** "Total" below "Tax", or "Tax Invoice" beside a firm's services, are no titles of a table. */
function tellOfGoods(titles: DataBlock[]) {
  const fields = titles.map(({ text }) => fieldOf(text));
  return fields.includes('productName') && fields.some((field) => field === 'quantity' || field === 'unitPrice' || field === 'amount');
}
function isHeaderBand(band: DataBlock[]) {
  const titles = band.filter(isColumnTitle);
  return titles.length / band.length > 0.8 && tellOfGoods(titles);
}

/** The header's fields stand above the first column title. */
export function keywordTopLimit(lines: DataBlock[]) {
  const titles = lines.filter(isColumnTitle);
  return titles.find((title) => tellOfGoods(titles.filter((other) => isLevel(title, other))))?.topLeftY ?? 9999;
}

const getCenter = ({ topLeftX, topRightX }: DataBlock) => Math.abs(topLeftX + topRightX) / 2;

/** The nearest column, but none to the left of the cell's own place in its row. */
function detectFieldPosition(header: DataBlock[], cell: DataBlock, column: number): number {
  const [own, next] = header.slice(column);
  const distanceTo = (title: DataBlock) => diff(getCenter(cell), getCenter(title));
  return own && next && distanceTo(next) < distanceTo(own) ? detectFieldPosition(header, cell, column + 1) : column;
}

/** The page's last line belongs to nothing, and so a row that reaches it is lost. */
function splitIntoRows(sequence: DataBlock[], headerTop: number) {
  const rows: DataBlock[][] = [];
  const loneLines: DataBlock[] = [];
  let row: DataBlock[] = [];
  for (const [index, line] of sequence.slice(0, -1).entries()) {
    if (line.topLeftY <= headerTop) continue;
    const isLevelWith = (other?: DataBlock) => !!other && isLevel(other, line);
    if (isLevelWith(sequence[index + 1])) row.push(line);
    else if (isLevelWith(sequence[index - 1])) {
      rows.push(byLeftEdge([...row, line]));
      row = [];
    } else if (index > 0) loneLines.push(line);
  }
  return { rows, loneLines };
}

function readItem(row: DataBlock[], header: DataBlock[]) {
  const item = new DocumentItemDetail();
  for (const [place, cell] of row.entries()) {
    const field = fieldOf(header[detectFieldPosition(header, cell, place)]?.text ?? '');
    const amount = Number.parseFloat(withPlainPrint(cell.text).replace(/[^\d.-]/g, ''));
    if (field === 'productName') item.productDescription = cell.text;
    else if (field === 'quantity') item.productQuantity = amount;
    else if (field === 'unitPrice' || field === 'amount') item[field] = amount;
  }
  return item;
}

const emptyItem = JSON.stringify(new DocumentItemDetail());

function getLineItemPosition(first: DataBlock, last: DataBlock) {
  const box = {
    ...last,
    topLeftX: first.topLeftX,
    topLeftY: first.topLeftY,
    bottomLeftX: last.bottomLeftX + boxMargin,
    bottomLeftY: last.bottomLeftY + boxMargin,
    bottomRightX: last.bottomRightX + boxMargin,
    bottomRightY: last.bottomRightY + boxMargin,
    text: lineItemBlock,
  };
  return pairOf(box, box, lineItemBlock);
}

/** The line items; the lines below the header that stand in no row, among which the totals are; and a box around two or more items. */
export function readItemTable(bands: DataBlock[][]) {
  const ordered = bands.map((band) => (isHeaderBand(band) ? byLeftEdge(band) : band));
  const headerBands = ordered.filter(isHeaderBand);
  const header = byLeftEdge(headerBands.flat());
  const { rows, loneLines } = splitIntoRows(ordered.flat(), Math.max(0, ...header.map(({ topLeftY }) => topLeftY)));
  const items = rows.map((row) => readItem(row, header)).filter((item) => JSON.stringify(item) !== emptyItem);
  const firstCell = headerBands.at(-1)?.[0];
  const lastCell = rows.at(-1)?.at(-1);
  return { items, loneLines, boxes: firstCell && lastCell && items.length > 1 ? [getLineItemPosition(firstCell, lastCell)] : [] };
}
