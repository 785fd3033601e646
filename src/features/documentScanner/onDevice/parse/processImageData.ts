/*
 * Fills the given result in place and returns nothing. The recognised lines serve the header, the
 * company look-up and the name positions, while the bands cut from them serve the addresses and
 * the item table. What the table leaves as lone lines goes on to the totals. The order counts,
 * since later steps read what earlier ones have put on the result.
 */
import type { ScanResult } from '@/features/documentScanner/data/ScanResult';
import type { TextLine } from '@/platform/textRecognitionTypes';
import { keywordTopLimit, readItemTable } from './itemTable';
import { KeywordMapping } from './KeywordMapping';
import { cutIntoBands, readLines } from './lines';
import { extractAddressInformation, getCompanyMapping, getContactNamePosition, getTenantNamePosition } from './parties';

/** Fills a new result, which knows the sizes of picture and screen, from what the phone has recognised. */
export function processImageData(result: ScanResult, blocks: { lines: TextLine[] }[], currentTenantName: string) {
  const lines = readLines(blocks);
  const bands = cutIntoBands(lines);
  const mapping = new KeywordMapping(result);
  const headerEnd = keywordTopLimit(lines);
  mapping.readHeader(lines.filter(({ topLeftY }) => topLeftY < headerEnd));

  // The address look-ups below read tenantName and contactName off the result, so whatever this
  // merges in has to be there first.
  Object.assign(result, getCompanyMapping(lines, currentTenantName));
  result.tenantInfo = extractAddressInformation(bands, result.tenantName);
  result.contactInfo = extractAddressInformation(bands, result.contactName);
  result.processContactInfo(true);

  const table = readItemTable(bands);
  result.lineItem = table.items;
  mapping.readTotals(table.loneLines);

  const pairs = [...mapping.keyMappingList, ...getTenantNamePosition(lines, result), ...getContactNamePosition(lines, result), ...table.boxes];
  // No pairs at all are stored as null, not as an empty list.
  result.positionDetail = pairs.length ? pairs : null;
  result.assignRawTax();
  result.postProcessingAmountField();
  result.calculateScreenRatio();
}
