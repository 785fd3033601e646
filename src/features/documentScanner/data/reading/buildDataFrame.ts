/*
 * Chooses the reader by the engine's number and turns the dates in what it returns, judging their
 * order by all blocks, not just the pairs. An unknown engine gives undefined silently, a failing
 * reader with a warning.
 */
import { dateTurner } from './dates';
import { buildDataFrameDocument } from './documentFrame';
import { buildDataFrameExpenseClaims } from './expenseClaim';
import { type AnalysisBlock, type DataFrame, ScannerEngineType } from './records';

/** Its dates have the organisation's order of day and month. */
function withOwnDates(frame: DataFrame | undefined, blocks: AnalysisBlock[]) {
  const turned = dateTurner(blocks);
  // Keys are turned as well as values, and each value becomes text, a missing one an empty string.
  return frame && { ...frame, keyMapping: frame.keyMapping.map(({ key, value }) => ({ key: turned(key), value: turned(String(value ?? '')) })) };
}

/** Nothing for blocks that can't be read. */
export function buildDataFrame(engine: number, blocks: AnalysisBlock[] | null | undefined): DataFrame | undefined {
  if (!Array.isArray(blocks)) return;
  try {
    if (engine === ScannerEngineType.DOC_SCAN) return withOwnDates(buildDataFrameDocument(blocks), blocks);
    if (engine === ScannerEngineType.EXP_CLAIM_SCAN) return withOwnDates(buildDataFrameExpenseClaims(blocks), blocks);
  } catch (failure) {
    console.warn('The analysis of the page cannot be read:', failure);
  }
}
