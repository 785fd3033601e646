import { strings } from '@/core/localisation/strings';
import type { ScannedDocumentFields } from '../data/reading/documentFields';
import type { ScannedLineItem } from '../data/reading/lineItems';
import { ScanCell } from '../data/ScanCell';
import type { ScanResult } from '../data/ScanResult';

const section = (title: string, rows: ScanCell[]) => (rows.length ? [new ScanCell(title, title, '', '', 'HEADER'), ...rows] : []);

const field = (label: string, value: string, cellType: ScanCell['cellType'] = 'CELL') =>
  value.trim() ? [new ScanCell(label, value, label, 'mapped', cellType)] : [];

function partyRows(result: ScanResult, party: 'tenant' | 'contact', title: string) {
  const { address1, postalCode, country } = result[`${party}Address`];
  const name = field(`${title} Name`, result[`${party}Name`], 'CELL_TYPE_1');
  if (!result[`${party}Info`].trim()) return name;
  return [
    ...name,
    ...field(`${title} Address 1`, address1, 'CELL_TYPE_1'),
    ...field(`${title} PostalCode`, postalCode, 'CELL_TYPE_1'),
    ...field(`${title} Country`, country),
  ];
}

function itemRow(item: ScannedLineItem, index: number) {
  const facts: [name: string, value: string | number | undefined, unit?: string][] = [
    ['Product Name : ', item.productName],
    ['Product Description : ', item.productDescription],
    ['Product Quantity : ', item.quantity],
    ['Unit Price : ', item.unitPrice],
    ['Tax Amount : ', item.taxAmount],
    ['Total Amount :', item.amount],
    ['HSN/SAC Code : ', item.hsnOrSacCode],
    ['CGST : ', item.cgst],
    ['SGST : ', item.sgst, '%'],
    ['IGST : ', item.igst, '%'],
    ['CESS : ', item.cess, '%'],
  ];
  const lines = facts.flatMap(([name, value, unit = '']) => (value || value === 0 ? `${name}${value}${unit}` : []));
  return new ScanCell(index, lines.join('\n'), 'Line Item', item.productCode ? 'mapped' : 'unmapped', 'CELL_TYPE_2');
}

const systemFields = ['document_date', 'Due', 'sub_total', 'Discount', 'tax_amount', 'total_amount'] as const;

export function buildRows(result: ScanResult, header: ScannedDocumentFields, items: ScannedLineItem[]): ScanCell[] {
  const number = field(strings('create_opening_document_doc_num_placeholder'), header.docNumber);
  const values = systemFields.flatMap((name) => field(strings(name), header[name]));
  return [
    ...section('Header Fields', [...partyRows(result, 'tenant', 'Tenant'), ...partyRows(result, 'contact', 'Contact'), ...number]),
    ...section('System Fields', values),
    ...section('Line Items', items.map(itemRow)),
  ];
}
