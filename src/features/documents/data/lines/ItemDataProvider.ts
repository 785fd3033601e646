import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { Amount } from '@/core/format/money';
import type { DocumentLine, LineUnit } from '../DocumentLine';
import type { LineAccount, LineTax } from '../embeddedRecords';
import type { CalculatedLine } from '../tax/TaxCalculator';
import type { LineContext } from './LineContext';

/** What the user has done to a line. What isn't named stays. Numbers may be the texts of their fields; an empty one is 0. */
export interface LineChange {
  /** Both in the line's unit, as typed. The price of an account line is its amount. */
  quantity?: Amount;
  price?: Amount;
  /** The price of one base unit, as a price list tells it. */
  unitPrice?: number;
  /** Another unit, or null for the product's own. The price starts again from the product's. */
  unit?: LineUnit | null;
  discount?: Amount;
  discountInPercent?: boolean;
  tax?: LineTax;
  /** Another account, with its own tax unless another was chosen. Amount and description stay. */
  account?: LineAccount;
  description?: string;
  customField?: CustomFieldInput[] | null;
}

/** What differs between the lines of products and those of accounts. */
export interface ItemDataProvider<Source> {
  /** A new line with its taxes and amounts. */
  prepareDocument(source: Source, context: LineContext): Promise<CalculatedLine>;
  /** The changed line, whose amounts are still the old ones. */
  changeItem(line: DocumentLine, change: LineChange, context: LineContext): DocumentLine;
  computeItem(line: DocumentLine, context: LineContext): Promise<CalculatedLine>;
}
