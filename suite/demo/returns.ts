import { daysAgo, turned } from '../engines/days';
import { linesOf } from '../engines/documentKinds';
import { documentsOf } from '../engines/documents';
import { found } from '../engines/refusal';
import { Returns, returnKinds } from '../engines/returns';
import { trades } from './documents/trades';
import type { DemoRecords } from './records';

const sources = [
  ['sales', 'SPLIT-OUT', 29],
  ['purchase', 'SPLIT-IN', 27],
] as const;

/** A customer has sent back one of the plain product, and it has gone on to the vendor. The stock ends as it was. */
export const demoReturns: DemoRecords = ({ records }, tenantIds) => {
  for (const business of Object.keys(trades) as (keyof typeof trades)[]) {
    const tenantId = tenantIds[business];
    for (const [kind, number, age] of sources) {
      const document = found(documentsOf(records, tenantId).rows.find(({ documentSequenceCode }) => documentSequenceCode === number));
      const { dateKey, linesKey } = returnKinds[kind];
      const line = { productCode: linesOf(document).at(-1)?.productCode, quantityToReturn: 1 };
      new Returns(records, tenantId, kind).add(document, { [dateKey]: turned(daysAgo(age)), [linesKey]: [line] });
    }
  }
};
