/*
 * Checks the rate found for a line from the table's text onwards: each case goes through
 * processTableMappingDocument first, so a change in how columns are read can fail here too.
 */
import { expect, test } from 'vitest';
import { processTableMappingDocument } from '../data/reading/lineItems';
import { gstRateOf } from './gstRateOf';

// With the discount, 64.80 is 18 % of 360.00; on the undiscounted 400.00 it would be 16.2 %. The 0
// % row expects undefined, since gstRateOf passes over zero.
test.each<[titles: string, row: string, rate: number | undefined]>([
  ['Item|HSN|Qty|Rate|CGST %|SGST %|Amount', 'Hinge|8302|4|100.00|9%|9%|400.00', 18],
  ['Item|HSN|Qty|Rate|IGST %|Amount', 'Silver bar|7106|2|100.00|1.5%|200.00', 1.5],
  ['Item|HSN|Qty|Rate|CGST Rate|SGST Rate|Total', 'Hinge|8302|4|100.00|9%|9%|472.00', 18],
  ['Item|HSN|Qty|Price|GST|Amount', 'Hinge|8302|4|₹ 100.00|₹ 72.00 (18%)|₹ 472.00', 18],
  ['Item|HSN|Qty|Rate|Disc.|IGST|Amount', 'Hinge|8302|4|100.00|40.00|64.80|360.00', 18],
  ['Item|HSN|GST Rate|Qty|Rate|Disc. %|Amount', 'Hinge|8302|18 %|4|100.00|10 %|360.00', 18],
  ['Item|HSN|Qty|Rate|GST%|Amount', 'Tablets|3004|30|58.20|12|1,746.00', 12],
  ['Item|HSN|Qty|Rate|GST|Amount', 'Clip|8302|1|41.67|5.00|46.67', undefined],
  ['Item|HSN|Qty|Rate|CGST %|SGST %|Amount', 'Milk|0401|4|50.00|0%|0%|200.00', undefined],
  ['Item|HSN|Qty|Rate|Amount', 'Hinge|8302|4|100.00|400.00', undefined],
])('under %s, "%s" bears %s %%', (titles, row, rate) => {
  const table = [titles, row].map((cells) => cells.split('|').map((label) => ({ label })));
  // The empty first table must add no line, as exactly one rate is expected.
  expect(processTableMappingDocument([[], table]).map(gstRateOf)).toEqual([rate]);
});
