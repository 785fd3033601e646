/*
 * Finds the two parties of an invoice, the address printed with a name, and the boxes around the
 * names. The names come first: the address and the boxes are both looked up by them, and an empty
 * name gives an empty address and no boxes. Positions are compared with the same tolerance as for
 * labels.
 */
import { getCompanyKeywords } from '@/features/crm/data/cardKeywords';
import { type DataBlock, pieceSeparator, type ScanResult } from '@/features/documentScanner/data/ScanResult';
import { byLeftEdge, diff, globalCompensateXValue, pairOf, runsOf } from './lines';

const isSame = (a: string, b: string) => a.toUpperCase() === b.toUpperCase();
/**
 * Looks for the word anywhere in the text, even inside a longer word.
 */
const namesCompany = (text: string) => getCompanyKeywords().some((word) => text.toLowerCase().includes(word));

/** The organisation is found by its name, as it is printed. The contact is the last other company, in capitals. */
export function getCompanyMapping(lines: DataBlock[], currentTenantName: string) {
  // A repeated text keeps its first place, so with 'A Ltd', 'B Ltd', 'A Ltd' the last company is
  // 'B Ltd'. Empty texts are dropped, as they would equal an empty tenant name.
  const texts = [...new Set(lines.map(({ text }) => text))].filter(Boolean);
  const isTenant = (text: string) => isSame(text, currentTenantName);
  return {
    tenantName: texts.findLast(isTenant) ?? '',
    contactName: texts.findLast((text) => namesCompany(text) && !isTenant(text))?.toUpperCase() ?? '',
  };
}

/** What is printed in one column with the name, from top to bottom. */
export function extractAddressInformation(bands: DataBlock[][], name: string) {
  if (!name) return '';
  const holdsName = (lines: DataBlock[]) => lines.some(({ text }) => isSame(text, name));
  const inColumn = (line: DataBlock, start: DataBlock) => diff(line.topLeftX, start.topLeftX) <= globalCompensateXValue;
  const band = byLeftEdge(bands.findLast(holdsName) ?? []);
  // A run gives the start of a column, and the band is then searched again, so columns may
  // overlap: with left edges 0, 25 and 31, the line at 25 belongs to both. The rightmost column
  // with the name is used.
  const columns = runsOf(band, inColumn).map(([start]) => band.filter((line) => inColumn(line, start)));
  const column = columns.findLast(holdsName) ?? [];
  return column
    .sort((a, b) => a.topLeftY - b.topLeftY)
    .map(({ text }) => text)
    .join(pieceSeparator);
}

function namePositions(lines: DataBlock[], name: string, label: string, overhang: number) {
  const boxes = lines.filter(({ text }) => name && text === name).map((line) => ({ ...line, topLeftX: line.topLeftX - overhang }));
  // The key carries the label and the value the printed name, with one pair for each line that
  // shows it.
  return boxes.map((box) => pairOf({ ...box, text: label }, box, label));
}

export const getTenantNamePosition = (lines: DataBlock[], { tenantName }: ScanResult) => namePositions(lines, tenantName, 'Tenant Name', 0);
/**
 * The box grows by 100 pixels to the left while its right edge stays: a name printed at 560 gets a
 * box from 460.
 */
export const getContactNamePosition = (lines: DataBlock[], { contactName }: ScanResult) => namePositions(lines, contactName, 'Contact Name', 100);
