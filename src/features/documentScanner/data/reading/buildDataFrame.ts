import { buildDataFrameDocument } from './documentFrame';
import { buildDataFrameExpenseClaims } from './expenseClaim';
import { type AnalysisBlock, type DataFrame, ScannerEngineType } from './records';

/** Nothing for blocks that can't be read. */
export function buildDataFrame(engine: number, blocks: AnalysisBlock[] | null | undefined): DataFrame | undefined {
  if (!Array.isArray(blocks)) return;
  try {
    if (engine === ScannerEngineType.DOC_SCAN) return buildDataFrameDocument(blocks);
    if (engine === ScannerEngineType.EXP_CLAIM_SCAN) return buildDataFrameExpenseClaims(blocks);
  } catch (failure) {
    console.warn('The analysis of the page cannot be read:', failure);
  }
}
