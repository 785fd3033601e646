import type { DocumentKindName } from '../../engines/documentKinds';

/** What became of a document. */
export interface Story {
  /** How much of it has been paid: 1 is all. */
  paid?: number;
  /** Its goods have gone out, or come in. */
  delivered?: true;
  /** Only some of them have. */
  partly?: true;
  recurring?: true;
  draft?: true;
  abroad?: true;
  /** An expense bill. */
  forWork?: true;
  memo?: string;
  /** What was made from it, so many days ago. With `firstLine` only that. */
  next?: Step;
  firstLine?: true;
}

export type Step = [kind: DocumentKindName, age: number, story?: Story];

const done = { paid: 1, delivered: true } as const;
const each = (kind: DocumentKindName, ages: number[], story?: Story) => ages.map((age): Step => [kind, age, story]);

/** The same fourteen months for every business; one without sales orders leaves those out. */
export const history: Step[] = [
  ['QUOTATION', 410, { next: ['SALES_INVOICE', 402, done] }],
  ['QUOTATION', 205],
  ['QUOTATION', 88, { next: ['SALES_ORDER', 84, { next: ['SALES_INVOICE', 76, done] }] }],
  ['QUOTATION', 47, { memo: 'Prices hold while stocks last.' }],
  ['QUOTATION', 22, { next: ['SALES_INVOICE', 18] }],
  ['QUOTATION', 12, { next: ['SALES_INVOICE', 9], firstLine: true }],
  ['QUOTATION', 6, { draft: true }],
  ...each('QUOTATION', [4, 0]),

  ['SALES_ORDER', 58],
  ['SALES_ORDER', 16, { next: ['SALES_INVOICE', 11], firstLine: true }],
  ['SALES_ORDER', 7, { draft: true }],
  ['SALES_ORDER', 2, { memo: 'Deliver before noon, at the back entrance.' }],

  ...each('SALES_INVOICE', [385, 344, 318, 287, 251, 226, 190, 163, 139, 121, 98], done),
  ['SALES_INVOICE', 66, { ...done, recurring: true }],
  ['SALES_INVOICE', 109, { partly: true, memo: 'Second reminder sent.' }],
  ['SALES_INVOICE', 52, { paid: 0.4, delivered: true }],
  ['SALES_INVOICE', 38, { delivered: true }],
  ['SALES_INVOICE', 26, { abroad: true, delivered: true }],
  ['SALES_INVOICE', 20, { paid: 0.5, delivered: true }],
  ...each('SALES_INVOICE', [14, 3], done),
  ['SALES_INVOICE', 5, { draft: true }],
  ['SALES_INVOICE', 1, { memo: 'Thank you for your order!' }],
  ['SALES_INVOICE', 0],

  ['PURCHASE_ORDER', 420, { delivered: true, next: ['PURCHASE_INVOICE', 412, done] }],
  ['PURCHASE_ORDER', 71, { delivered: true, next: ['PURCHASE_INVOICE', 63, done] }],
  ['PURCHASE_ORDER', 19, { next: ['PURCHASE_INVOICE', 13] }],
  ['PURCHASE_ORDER', 8, { draft: true }],
  ...each('PURCHASE_ORDER', [10, 0]),

  ['PURCHASE_INVOICE', 295, done],
  ['PURCHASE_INVOICE', 172, { ...done, recurring: true }],
  ['PURCHASE_INVOICE', 131, { forWork: true, paid: 1 }],
  ['PURCHASE_INVOICE', 44, { partly: true }],
  ['PURCHASE_INVOICE', 24, { paid: 0.5, delivered: true }],
  ['PURCHASE_INVOICE', 15, { forWork: true }],
  ['PURCHASE_INVOICE', 6, { draft: true }],
  ['PURCHASE_INVOICE', 2],
];
