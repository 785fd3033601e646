import { type DataBlock, type MatchKeyValue, pieceSeparator, type ScanResult } from '@/features/documentScanner/data/ScanResult';
import { DocumentScanKeywords, type FieldWords, fieldNamed } from './DocumentScanKeywords';
import { byLeftEdge, diff, globalCompensateXValue, globalCompensateYValue, pairOf, runsOf } from './lines';

const { header_keyword, total_section, document_header, document_total } = DocumentScanKeywords;
const mostRetries = 11;

const labelOf = (text: string) => text.toLowerCase().replace(':', '');
const isLevel = (a: DataBlock, b: DataBlock) => diff(a.topLeftY, b.topLeftY) <= globalCompensateYValue;
const startsAlike = (a: DataBlock, b: DataBlock) => diff(a.topLeftX, b.topLeftX) <= globalCompensateXValue;
const endsAlike = (a: DataBlock, b: DataBlock) => diff(a.topRightX, b.topRightX) <= globalCompensateXValue;
const hasPair = (label: DataBlock, pairs: MatchKeyValue[]) => pairs.some(({ keyText }) => keyText === label.text);

/** A line is listed once for each word that it contains. */
const getMatchedKeyword = (lines: DataBlock[], words: readonly string[]) =>
  lines.flatMap((line) => words.filter((word) => labelOf(line.text).includes(word)).map(() => line));

function computeBlockDimension(group: DataBlock[]) {
  const tops = group.map(({ topLeftY }) => topLeftY);
  return { left: Math.min(...group.map(({ topLeftX }) => topLeftX)), top: Math.min(...tops), lowestTop: Math.max(...tops) };
}

function columnsOf(labels: DataBlock[]) {
  const used = new Set<string>();
  const columns: DataBlock[][] = [];
  for (const start of labels) {
    if (used.has(start.text)) continue;
    const column: DataBlock[] = [];
    for (const label of [start, ...labels]) {
      if (used.has(label.text) || !(startsAlike(label, start) || endsAlike(label, start))) continue;
      used.add(label.text);
      column.push(label);
    }
    columns.push(column);
  }
  return columns;
}

/** Each label takes every value that stands below it. */
function pairsBelow(row: DataBlock[], values: DataBlock[]) {
  const { left, top } = computeBlockDimension(row);
  const candidates = values.filter(({ topLeftX, topLeftY }) => topLeftX + globalCompensateXValue > left && topLeftY > top);
  return (label: DataBlock) => candidates.filter((value) => startsAlike(label, value)).map((value) => pairOf(label, value));
}

/** Nothing, unless about as many values as labels stand there. */
function pairsToTheRight(column: DataBlock[], values: DataBlock[]) {
  const { left, top, lowestTop } = computeBlockDimension(column);
  const candidates = values.filter(
    ({ topLeftX, topLeftY }) => topLeftY + globalCompensateYValue > top && topLeftY < lowestTop + globalCompensateYValue && topLeftX > left,
  );
  const share = candidates.length / column.length;
  if (share <= 0.5 || share >= 1.01) return;
  const topLeftX = computeBlockDimension(candidates).left;
  return column.flatMap((label) => candidates.filter((value) => isLevel(label, value)).map((value) => pairOf(label, { ...value, topLeftX })));
}

type BoundField = keyof typeof document_header | keyof typeof document_total;

/** Pairs the labels of one page with their values: below labels that stand in a row, to the right of those in a column. */
export class KeywordMapping {
  readonly keyMappingList: MatchKeyValue[] = [];
  private retryCount = 0;

  constructor(private readonly result: ScanResult) {}

  readHeader(lines: DataBlock[]) {
    this.pairUp(lines, header_keyword);
    this.bind(document_header);
  }

  readTotals(lines: DataBlock[]) {
    this.pairUp(lines, total_section);
    this.bind(document_total);
  }

  /** The labels that are left over are tried again among themselves, always as those of the header. */
  private pairUp(lines: DataBlock[], words: readonly string[]) {
    const labels = getMatchedKeyword(lines, words);
    const values = lines.filter((line) => !labels.some(({ text }) => text === line.text));
    let missing = this.headerPatternMapping(labels, values);
    while (missing.length && this.retryCount < mostRetries) {
      this.retryCount++;
      missing = this.headerPatternMapping(getMatchedKeyword(missing, header_keyword), values);
    }
  }

  /** Answers the labels that the last pairing has left without a value. */
  private headerPatternMapping(unsorted: DataBlock[], values: DataBlock[]) {
    const labels = byLeftEdge(unsorted);
    const isMajority = (group: DataBlock[]) => group.length > labels.length / 2;
    const run = runsOf(labels, isLevel).find(isMajority);
    const row = run ? labels.filter((label) => isLevel(label, run[0])) : [];
    const below = row.filter((label) => !hasPair(label, this.keyMappingList)).flatMap(pairsBelow(row, values));
    const column = columnsOf(labels).find(isMajority);
    const beside = column && pairsToTheRight(column, values);
    this.keyMappingList.push(...below, ...(beside ?? []));
    return labels.filter((label) => !hasPair(label, beside ?? below));
  }

  private bind<Field extends BoundField>(fields: FieldWords<Field>) {
    for (const pair of this.keyMappingList) {
      const field: BoundField | undefined = fieldNamed(labelOf(pair.keyText), fields);
      if (!field) continue;
      this.result[field] += this.result[field] ? pieceSeparator + pair.valueText : pair.valueText;
      pair.systemField = field;
    }
  }
}
