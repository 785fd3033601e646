/*
 * Turns the analysis blocks of a receipt into the fields of an expense claim, in two steps.
 * buildDataFrameExpenseClaims gathers pairs and tables into a frame, from which
 * processExpenseClaim picks merchant, total and currency. The second step needs the blocks as
 * well, because it looks for the date and a substitute for the merchant in their raw texts.
 */
import { getDateFromDDMMYYString, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { isContainsNumber } from './amounts';
import { buildLineData, getKeyValuesList, getLineDetailsList, getTablesList } from './blocks';
import { dateStringToZelkDocumentDate, dateTurner, getDocumentDateData } from './dates';
import { processKeyMappingDocument } from './documentFields';
import { transformTableToKeyValue, withLinePairs } from './documentFrame';
import { namesMerchant } from './names';
import { currencyOf } from './paper';
import { type AnalysisBlock, BlockType, type DataFrame, type Table } from './records';

/** What a receipt tells a claim. */
export interface ScannedClaimData<Picture> {
  docExpenseContactName?: string;
  /** Digits and points; may be empty. */
  docExpenseTotalAmount: string;
  /** A code, where the receipt names one. */
  docExpenseCurrency?: string;
  /** Year, month and day; may be empty. */
  documentDate: string;
  documentImageObject: Picture;
}

/**
 * More than half of the cells need a label: 3 of 4 pass, 2 of 4 don't, and a row without cells
 * fails as 0 > 0.
 */
const validExpenseClaimRow = (row: Table[number]) => !!row && row.filter((cell) => cell?.label != null).length > row.length / 2;
const filterTableMapping = (tables: Table[]) => tables.map((table) => table.filter(validExpenseClaimRow));

/** Nothing when the server has found no pair: text lines alone make no receipt. */
export function buildDataFrameExpenseClaims(blocks: AnalysisBlock[]): DataFrame | undefined {
  // Filtered first, since only a table of exactly two rows yields pairs below.
  const tableMapping = filterTableMapping(getTablesList(blocks));
  const pairs = [...getKeyValuesList(blocks), ...tableMapping.flatMap(transformTableToKeyValue)];
  if (!pairs.length) return;
  return { keyMapping: withLinePairs(pairs, buildLineData(getLineDetailsList(blocks))), tableMapping };
}

export function processExpenseClaim<Picture>(blocks: AnalysisBlock[], frame: DataFrame, picture: Picture): ScannedClaimData<Picture> {
  const { total_amount, document_date } = processKeyMappingDocument(frame.keyMapping);
  const merchant = frame.keyMapping.find(({ key }) => namesMerchant(key));
  const dateText = findDateText(blocks);
  const firstLine = blocks.find(({ blockType }) => blockType === BlockType.LINE);
  // An empty merchant value also falls back to the first text line, and an empty total reaches
  // currencyOf as 0. The pairs' date counts only if findDateText finds none.
  return {
    docExpenseContactName: String(merchant?.value ?? '') || (firstLine?.text ?? undefined),
    docExpenseTotalAmount: total_amount,
    docExpenseCurrency: currencyOf(frame, Number(total_amount)),
    documentDate: dateText ? getDocumentDateData(dateTurner(blocks)(dateText)) : getDateInYYYYMMDDFormat(getDateFromDDMMYYString(document_date)),
    documentImageObject: picture,
  };
}

/**
 * The first match in block order wins. A block without text becomes '' and fails the length test,
 * which "1/2/24" just passes with 6 characters.
 */
function findDateText(blocks: AnalysisBlock[]) {
  return blocks
    .filter(({ blockType }) => blockType === BlockType.LINE || blockType === BlockType.WORD)
    .map(({ text }) => text?.trim() ?? '')
    .find((text) => text.length >= 6 && text.length <= 18 && isContainsNumber(text) && dateStringToZelkDocumentDate(text));
}
