/*
 * Finds which printed value belongs to which label by their places on the page, and writes the
 * values into the scan result. Lines are first split into labels and values; then the labels are
 * arranged as a column or a row, paired, and the rest tried again. The pairs gather in one list
 * across header and totals, in the order of the calls. The result handed to the constructor is
 * changed in place, and its fields are added to, not replaced.
 */
import { isSumName, kindOfSum, namesDate, namesNumber } from '@/features/documentScanner/data/reading/names';
import { type DataBlock, type MatchKeyValue, pieceSeparator, type ScanResult } from '@/features/documentScanner/data/ScanResult';
import { byLeftEdge, diff, globalCompensateXValue, globalCompensateYValue, pairOf, runsOf } from './lines';

/** "Tax Invoice" alone is the page's title. */
const isHeaderLabel = (text: string) => !/\d/.test(text) && (/\b(?:no|number|date)\b|#/i.test(text) || namesDate(text));

/** What of the document the value beside a label tells. */
function fieldOfLabel(label: string) {
  // Asked before the general test for dates, so that a due date cannot end up as the date of the
  // document.
  if (/\bdue date\b/i.test(label)) return 'documentEndDate';
  const kind = kindOfSum(label);
  if (kind === 'subTotal') return 'subtotal';
  if (kind === 'discount' || kind === 'tax' || kind === 'total') return kind;
  if (namesDate(label)) return 'documentDate';
  // A label that tells of no field still forms a pair; its systemField just stays empty.
  return namesNumber(label) ? 'documentNumber' : undefined;
}

/**
 * Tops of 100 and 105 are level, 100 and 106 are not.
 */
const isLevel = (a: DataBlock, b: DataBlock) => diff(a.topLeftY, b.topLeftY) <= globalCompensateYValue;
const startsAlike = (a: DataBlock, b: DataBlock) => diff(a.topLeftX, b.topLeftX) <= globalCompensateXValue;
const endsAlike = (a: DataBlock, b: DataBlock) => diff(a.topRightX, b.topRightX) <= globalCompensateXValue;
/**
 * Compares texts, not places: a label printed twice counts as paired as soon as one of the two has
 * a value.
 */
const hasPair = (label: DataBlock, pairs: MatchKeyValue[]) => pairs.some(({ keyText }) => keyText === label.text);

const leftOf = (group: DataBlock[]) => Math.min(...group.map(({ topLeftX }) => topLeftX));

/**
 * A label joins the column of the first start whose left or right edge it shares within 30 pixels,
 * and is then used up. Since labels are told apart by text, a repeated one is dropped.
 */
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
  const left = leftOf(row);
  const top = Math.min(...row.map(({ topLeftY }) => topLeftY));
  // A value may begin a little less than 30 pixels to the left of the row. Values stay available
  // after use, so one that stands near two labels goes to both.
  const candidates = values.filter(({ topLeftX, topLeftY }) => topLeftX + globalCompensateXValue > left && topLeftY > top);
  return (label: DataBlock) => candidates.filter((value) => startsAlike(label, value)).map((value) => pairOf(label, value));
}

/** Nothing, unless about as many values as labels stand level with them. */
function pairsToTheRight(column: DataBlock[], values: DataBlock[]) {
  const left = leftOf(column);
  const candidates = values.filter((value) => value.topLeftX > left && column.some((label) => isLevel(label, value)));
  const share = candidates.length / column.length;
  // Three labels with two values give 0.67 and are paired; with four values they give 1.33 and are
  // refused. Refusal is undefined and not an empty list, which lets the caller fall back to the
  // row. Past this line there is at least one candidate, so the smallest left edge below is a real
  // number.
  if (share <= 0.5 || share >= 1.01) return;
  const topLeftX = leftOf(candidates);
  // The values are copied with a common left edge, so that their boxes start in line while the
  // lines themselves stay as they were.
  return column.flatMap((label) => candidates.filter((value) => isLevel(label, value)).map((value) => pairOf(label, { ...value, topLeftX })));
}

/** Pairs the labels of one page with their values: below labels that stand in a row, to the right of those in a column. */
export class KeywordMapping {
  readonly keyMappingList: MatchKeyValue[] = [];

  constructor(private readonly result: ScanResult) {}

  readHeader(lines: DataBlock[]) {
    this.pairUp(lines, isHeaderLabel);
  }

  readTotals(lines: DataBlock[]) {
    this.pairUp(lines, isSumName);
  }

  /** The labels that are left over are tried again among themselves. */
  private pairUp(lines: DataBlock[], isLabel: (text: string) => boolean) {
    const values = lines.filter(({ text }) => !isLabel(text));
    let labels = lines.filter(({ text }) => isLabel(text));
    let tried = Number.POSITIVE_INFINITY;
    // Another round starts only if the last one has paired a label, so the loop ends even when
    // some labels never find a value.
    while (labels.length && labels.length < tried) {
      tried = labels.length;
      labels = this.headerPatternMapping(labels, values);
    }
  }

  /** Answers the labels that the last pairing has left without a value. */
  private headerPatternMapping(unsorted: DataBlock[], values: DataBlock[]) {
    const labels = byLeftEdge(unsorted);
    // More than half, so two labels of three will do but two of four will not.
    const isMajority = (group: DataBlock[]) => group.length > labels.length / 2;
    const run = runsOf(labels, isLevel).find(isMajority);
    // A run breaks off at a label on another level, so the labels are searched once more for those
    // level with its first one.
    const row = run ? labels.filter((label) => isLevel(label, run[0])) : [];
    const column = columnsOf(labels).find(isMajority);
    // The column goes first, and the row is used if there is no column or it is refused. A single
    // label is both: it takes one value to its right, or else what stands below it.
    const pairs = (column && pairsToTheRight(column, values)) ?? row.flatMap(pairsBelow(row, values));
    for (const pair of pairs) this.take(pair);
    return labels.filter((label) => !hasPair(label, pairs));
  }

  private take(pair: MatchKeyValue) {
    this.keyMappingList.push(pair);
    const field = fieldOfLabel(pair.keyText);
    if (!field) return;
    // A second value for a field is appended after the separator, as '7' and '8' become '7^,^8'.
    this.result[field] += this.result[field] ? pieceSeparator + pair.valueText : pair.valueText;
    pair.systemField = field;
  }
}
