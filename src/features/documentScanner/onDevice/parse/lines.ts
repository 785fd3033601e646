import { Platform } from 'react-native';
import { DataBlock, type MatchKeyValue } from '@/features/documentScanner/data/ScanResult';
import type { TextLine } from '@/platform/textRecognitionTypes';

// All distances are pixels of the picture.
export const globalCompensateYValue = 5;
export const globalCompensateXValue = 30;
const globalBlockCompensateValue = Platform.OS === 'ios' ? 150 : 80;
/** A line that breaks the reading order by more than this is left out. */
const allowedRise = 30;

export const diff = (a: number, b: number) => Math.abs(a - b);
export const byLeftEdge = (lines: DataBlock[]) => [...lines].sort((a, b) => a.topLeftX - b.topLeftX);

export const pairOf = (key: DataBlock, value: DataBlock, systemField = ''): MatchKeyValue => ({
  key,
  value,
  keyText: key.text,
  valueText: value.text,
  systemField,
});

/** The lines of all blocks but the last, in reading order. */
export function readLines(blocks: { lines: TextLine[] }[]) {
  const taken: DataBlock[] = [];
  let latestTop = blocks[0]?.lines[0]?.boundingBox[1] ?? 0;
  for (const { lines } of blocks.slice(0, -1)) {
    for (const [index, { text, boundingBox }] of lines.entries()) {
      const [left, top, right, bottom] = boundingBox;
      const next = lines[index + 1];
      const rise = next ? top - next.boundingBox[1] : latestTop - top;
      if (rise > allowedRise) continue;
      taken.push(new DataBlock(left, top, right, top, left, bottom, right, bottom, text));
      latestTop = top;
    }
  }
  return taken;
}

/** Cuts lines into runs, in their order. */
export function runsOf(lines: DataBlock[], continues: (line: DataBlock, first: DataBlock, last: DataBlock) => boolean) {
  const runs: [DataBlock, ...DataBlock[]][] = [];
  for (const line of lines) {
    const run = runs.at(-1);
    if (run && continues(line, run[0], run.at(-1) ?? run[0])) run.push(line);
    else runs.push([line]);
  }
  return runs;
}

/** A band is lines that follow each other without a large step up or down. */
export const cutIntoBands = (lines: DataBlock[], step = globalBlockCompensateValue): DataBlock[][] =>
  runsOf(lines, (line, _first, last) => diff(line.topLeftY, last.topLeftY) < step);
