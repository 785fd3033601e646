/*
 * Adds a few custom taxes to the Indian business, for sales, purchases or both, by passing each
 * row of a small table to `addTax`. The other businesses get none here.
 */
import { addTax } from '../reference/taxes';
import type { DemoRecords } from './records';

/** With these Malabar Chai House has more taxes than one page holds. */
const ownTaxes: [name: string, percent: number, type: 'SALES' | 'PURCHASE' | 'BOTH'][] = [
  ['Export GST 0.1%', 0.1, 'SALES'],
  ['Composition 1%', 1, 'PURCHASE'],
  ['Job Work 1.5%', 1.5, 'PURCHASE'],
  ['Silverware 3%', 3, 'BOTH'],
  ['Catering 5%', 5, 'SALES'],
  ['Freight 5%', 5, 'PURCHASE'],
  ['Cold Drinks 40%', 40, 'BOTH'],
];

export const demoTaxes: DemoRecords = ({ records }, { india }) => {
  for (const [name, percent, type] of ownTaxes) addTax(records, india, [name, percent, { type, category: 'CUSTOM' }]);
};
