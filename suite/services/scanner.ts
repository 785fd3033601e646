/*
 * Answers an uploaded picture with text blocks, without reading the picture's contents. A planned
 * answer is sent as it stands. Otherwise the upload is recorded, and its new id numbers an invoice
 * made up from the organisation's own products, which blocksOf turns into blocks.
 */
import type { Service } from '../api';
import { blocksOf, type PrintedPage, plannedAnalyses } from '../engines/analysis';
import { daysAgo, turned } from '../engines/days';
import type { Engines } from '../engines/engines';
import { productsOf } from '../engines/products';
import { taxesOf } from '../reference/taxes';

/**
 * One mebibyte in bytes. A file of exactly this size is already refused.
 */
const largestPicture = 1_048_576;

/** A vendor's bill for three of the organisation's products and one thing that it doesn't know. It reads as a receipt too. */
function usualPage({ records }: Engines, tenantId: number, number: number): PrintedPage {
  const products = productsOf(records, tenantId).rows;
  const taxes = taxesOf(records, tenantId);
  // A name is always found in itself, so a count of one means no other product contains it. With
  // "Tape" and "Wide Tape", "Tape" counts two and is left out, while "Wide Tape" may stay.
  const isToldApart = (name: string) => products.filter((other) => other.name.includes(name)).length === 1;
  const lines = products
    .filter(({ active, name, purchasePrice, productTransactionType }) => active && purchasePrice && productTransactionType !== 'SALES' && isToldApart(name))
    .slice(-3)
    .map(({ name, purchasePrice = 0, purchaseTaxCode }, index) => ({
      name,
      quantity: [4, 10, 2][index] ?? 1,
      price: purchasePrice,
      percent: taxes.find(purchaseTaxCode)?.percent ?? 0,
    }));
  // The extra line costs half the first line's price, rounded up: 45 gives 23. With no products it
  // falls back to 10 and no tax.
  lines.push({ name: 'Jute Twine Roll', quantity: 3, price: Math.ceil((lines[0]?.price ?? 20) / 2), percent: lines[0]?.percent ?? 0 });
  const subTotal = lines.reduce((sum, { quantity, price }) => sum + quantity * price, 0);
  // Tax is rounded to cents for each line and then added up. Quantity 3 at 12.35 with 5 percent
  // gives 185.25, rounded to 185, so 1.85.
  const tax = lines.reduce((sum, { quantity, price, percent }) => sum + Math.round(quantity * price * percent) / 100, 0);
  const printed = (amount: number) => amount.toLocaleString('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
  // The first recorded picture, with id 1, would read HW-2041, so later uploads get other invoice
  // numbers.
  return {
    heading: ['Harbour Wholesale Supplies', '14 Wharf Road'],
    above: { 'Invoice No:': `HW-${2040 + number}`, 'Date:': turned(daysAgo(2)) },
    table: [
      ['Item', 'Qty', 'Unit Price', 'Amount'],
      ...lines.map(({ name, quantity, price }) => [name, String(quantity), printed(price), printed(quantity * price)]),
    ],
    below: { 'Sub Total': printed(subTotal), Tax: printed(tax), 'Grand Total': printed(subTotal + tax) },
  };
}

/** Nobody looks at the picture: it shows the page that was planned, else the usual one. */
export const scannerService: Service = (api, engines) => {
  api.post('/v1/invoices/analyze-document', async (c) => {
    const { file } = await c.req.parseBody();
    // A form field sent as plain text arrives as a string, not as a file, and is refused like a
    // missing one.
    if (!file || typeof file === 'string') return c.json({ errorMessage: 'A picture is needed.' }, 400);
    if (file.size >= largestPicture) return c.json({ errorMessage: 'The picture is too large.' }, 413);
    const { tenantId } = c.var.caller;
    // Taking the row off with pop uses the plan up, the last one first. Plans are looked up
    // without a tenant.
    const planned = plannedAnalyses(engines.records).rows.pop();
    // Leaves before the upload is recorded, so a planned answer uses up no invoice number.
    if (planned) return c.json(planned.answer);
    const { id } = engines.records.collection('analysedPictures', tenantId).add({ size: file.size });
    return c.json({ blocks: blocksOf(usualPage(engines, tenantId, id)) });
  });
};
