/*
 * Turns the scan into the flat list of cells that the review screen shows, in three sections:
 * header fields, system fields and line items. Parties come from the phone's own result, numbers,
 * dates and sums from the header, and lines from the items with their products merged in. Whatever
 * is blank gets no row, and a section without rows gets no title.
 */
import { getDisplayDate } from '@/core/format/dates';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import type { ScannedDocumentFields } from '../data/reading/documentFields';
import type { ScannedLineItem } from '../data/reading/lineItems';
import { ScanCell } from '../data/ScanCell';
import type { ScanResult } from '../data/ScanResult';

const section = (title: string, rows: ScanCell[]) => (rows.length ? [new ScanCell(title, title, '', '', 'HEADER'), ...rows] : []);

/**
 * The label is also the cell's id, which the list uses as its key, so two fields with the same
 * label would clash.
 */
const field = (label: string, value: string, cellType: ScanCell['cellType'] = 'CELL') =>
  value.trim() ? [new ScanCell(label, value, label, 'mapped', cellType)] : [];

/**
 * A name is shown even if no address text was found for the party. The address rows need that
 * text, and each still drops out when its own value is blank.
 */
function partyRows(result: ScanResult, party: 'tenant' | 'contact', countryLabel: string) {
  const { address1, postalCode, country } = result[`${party}Address`];
  const name = field(`${party} name`, result[`${party}Name`], 'CELL_TYPE_1');
  if (!result[`${party}Info`].trim()) return name;
  return [
    ...name,
    ...field(`${party} address`, address1, 'CELL_TYPE_1'),
    ...field(`${party} postal code`, postalCode, 'CELL_TYPE_1'),
    ...field(countryLabel, country),
  ];
}

function itemRow(item: ScannedLineItem, index: number) {
  const facts: [name: string, value: string | number | undefined, unit?: string][] = [
    [strings('scan_item_name'), item.productName],
    [strings('scan_item_description'), item.productDescription],
    [strings('scan_item_quantity'), item.quantity],
    [strings('scan_item_price'), item.unitPrice],
    [strings('scan_item_tax'), item.taxAmount],
    [strings('scan_item_total'), item.amount],
    [strings('scan_item_code'), item.hsnOrSacCode],
    ['CGST : ', item.cgst],
    ['SGST : ', item.sgst, '%'],
    ['IGST : ', item.igst, '%'],
    ['CESS : ', item.cess, '%'],
  ];
  // Numbers, and values with a unit, go through withOwnPoint. Text without a unit, such as a name
  // or an HSN code, is left as it was read.
  const written = (value: string | number, unit: string) => (unit || typeof value === 'number' ? withOwnPoint(value) : value) + unit;
  // Zero is a fact worth showing, so a quantity of 0 keeps its line; undefined and empty text drop
  // out.
  const lines = facts.flatMap(([name, value, unit = '']) => (value || value === 0 ? name + written(value, unit) : []));
  // The index is the id that a press hands back, so the items must stand in the same order as the
  // presenter's lines.
  return new ScanCell(index, lines.join('\n'), 'Line Item', item.productCode ? 'mapped' : 'unmapped', 'CELL_TYPE_2');
}

/**
 * These names, like the sums below, are keys of the header and of the localised labels alike, and
 * their order is the order on screen.
 */
const dates = ['document_date', 'Due'] as const;
const sums = ['sub_total', 'Discount', 'tax_amount', 'total_amount'] as const;

export function buildRows(result: ScanResult, header: ScannedDocumentFields, items: ScannedLineItem[]): ScanCell[] {
  const number = field(strings('create_opening_document_doc_num_placeholder'), header.docNumber);
  const values = [
    ...dates.flatMap((name) => field(strings(name), getDisplayDate(header[name]))),
    ...sums.flatMap((name) => field(strings(name), withOwnPoint(header[name]))),
  ];
  return [
    ...section(strings('scan_header_fields'), [
      ...partyRows(result, 'tenant', strings('scan_own_country')),
      ...partyRows(result, 'contact', strings('scan_contact_country')),
      ...number,
    ]),
    ...section(strings('scan_system_fields'), values),
    ...section(strings('scan_line_items'), items.map(itemRow)),
  ];
}
