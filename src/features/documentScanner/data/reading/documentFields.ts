import { sumQuantities } from '@/core/format/quantity';
import { dateStringToZelkDocumentDate } from './dates';
import type { ItemTotals } from './lineItems';
import type { KeyValueItem } from './records';
import { says } from './sumNames';
import { readSums } from './sums';

/** The keys but the first are also those of their labels. */
export interface ScannedDocumentFields {
  docNumber: string;
  /** DD-MM-YYYY, or empty. */
  document_date: string;
  /** Is not read from the page. */
  Due: string;
  sub_total: string;
  Discount: string;
  tax_amount: string;
  total_amount: string;
}

/** The vendor's own number comes before that of the order which it answers. One without a name comes last. */
const numberNames = [
  says('inv|invoice|invois|facture|faktur|bill?|nota'),
  says('(?:purchase |sales )?order|po|p[.]o[.]?|commande|document'),
  /^\W*(?:no|number)?[.:#\s]*$/i,
];
const otherNumbers = says('date|dates|due|to|total|amount|value|reg|gst no|period|way|page|items?|uuid|irn|account|a/c');

type Text = Record<'key' | 'value', string>;

const isNumber = ({ key, value }: Text) => /\d/.test(value) && !/\.\d\d$/.test(value) && value.split(' ').length < 3 && !otherNumbers.test(key);

function findNumber(texts: Text[]) {
  const numbers = texts.filter(isNumber);
  return numberNames.flatMap((names) => numbers.find(({ key }) => names.test(key)) ?? [])[0]?.value ?? '';
}

const dateNames = says('date|dated|dt|issued|tarikh|tanggal|التاريخ');
const otherDates = says('your|due|delivery|ship|service|arrival|departure|expiry|exp|reg');

function findDate(texts: Text[]) {
  const dates = texts.filter(({ key }) => dateNames.test(key) && !otherDates.test(key));
  return dates.map(({ value }) => dateStringToZelkDocumentDate(value)).find(Boolean) ?? '';
}

/** The totals of the items stand in for those that the page doesn't tell. */
export function processKeyMappingDocument(keyMapping: KeyValueItem[], ofItems?: ItemTotals): ScannedDocumentFields {
  const pairs = keyMapping.map(({ key, value }) => ({ key: key ?? '', value }));
  const sums = readSums(pairs, ofItems?.subTotal);
  const texts = pairs.map(({ key, value }) => ({ key, value: String(value ?? '').replace(/^[\s:.]+/, '') }));
  const sub_total = sums.subTotal || String(ofItems?.subTotal ?? '');
  const tax_amount = sums.tax || String(ofItems?.totalTaxAmount ?? '');
  return {
    docNumber: findNumber(texts),
    document_date: findDate(texts),
    Due: '',
    sub_total,
    Discount: sums.discount,
    tax_amount,
    total_amount: sums.total || (sub_total && String(sumQuantities([sub_total, tax_amount]))),
  };
}
