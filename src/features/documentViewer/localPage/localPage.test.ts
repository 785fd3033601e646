/*
 * Checks the amounts in words and the pages that `DocumentShareUtils.generateHtml` makes of an
 * invoice and an expense bill. `pageOf` signs in, parses the page and returns the texts of its
 * cells, so that the tests compare what a reader sees.
 */
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { convertNumberToWords } from './amountInWords';
import { DocumentShareUtils } from './DocumentShareUtils';

const { suite } = useSuite();

async function pageOf(type: DocumentType, document: object) {
  await signIn(suite, 'india');
  const page = new DOMParser().parseFromString(DocumentShareUtils.generateHtml(document as BusinessDocument, type), 'text/html');
  // Line breaks leave no trace in `textContent`, which is why the product's name and HSN/SAC run
  // together in the expected cell. Row 0 is the heading.
  const rows = (table: string) => [...page.querySelectorAll(`${table} tr`)].map((row) => [...row.children].map((cell) => cell.textContent?.trim()));
  return { page, lines: rows('.lines'), totals: rows('.lines + .values') };
}

// Besides plain amounts, these cover groups that are zero, a negative amount, one below a rupee,
// nothing at all, and one with ten digits.
test.each([
  [402705090, 'Forty Crores Twenty Seven Lakhs Five Thousand Ninety Rupees'],
  [111111111, 'Eleven Crores Eleven Lakhs Eleven Thousand One Hundred Eleven Rupees'],
  [100000, 'One Lakhs Rupees'],
  [-12.5, 'Twelve Rupees And Fifty Paisa'],
  [0.75, 'And Seventy Five Paisa'],
  [0, ''],
  [1000000000.5, ''],
])('%d in words', (amount, words) => expect(convertNumberToWords(amount)).toBe(words));

test("an Indian invoice sums its lines' GST, and none of its texts becomes markup", async () => {
  const hostile = '<img src=x onerror="alert(1)"> & Sons';
  const tax = { taxAmount: 162, igstRate: 18, igstAmount: 162, tax: { name: 'GST 18', percent: 18 } };
  // Two at 500 are 1,000, less 10% is 900; 18% of that is 162, which makes 1,062. The invoice has
  // this line twice.
  const line = { product: { name: hostile }, productQuantity: 2, unitPrice: 500, discount: 10, discountInPercent: true, totalAmount: 1062, ...tax };
  const invoice = { currency: 'INR', contact: { name: hostile }, memo: hostile, salesInvoiceItems: [line, line], totalAmount: 2124 };
  const { page, lines, totals } = await pageOf(AppModules.SalesInvoice, invoice);

  expect(lines[1]).toEqual([`${hostile}HSN/SAC:`, '500.00', '2.00', '10%', 'IGST: (18%) 162.00', '1,062.00']);
  expect(totals).toEqual([
    ['Discount', '₹ 200.00'],
    ['Subtotal', '₹ 1,800.00'],
    ['IGST', '₹ 324.00'],
    ['Rounding Off', '₹ 0.00'],
    ['Total', '₹ 2,124.00'],
  ]);
  expect(page.querySelector('.words')?.textContent).toBe('Two Thousand One Hundred Twenty Four Rupees');
  // Written without escaping, the name would have become an image element here.
  expect(page.querySelector('img')).toBeNull();
  expect(page.body.textContent).not.toMatch(/undefined|null|NaN/);
});

test("an expense bill in dollars stands under the vendor's name, without quantities, round-off or rupees", async () => {
  const purchaseInvoiceAccounts = [{ account: { name: 'Rent' }, amount: 80, totalAmount: 80 }];
  const bill = { currency: 'USD', contact: { name: 'Harbour Estates' }, purchaseInvoiceAccounts, totalAmount: 80 };
  const { page, lines, totals } = await pageOf(AppModules.PurchaseInvoiceExpense, bill);

  expect(page.querySelector('h1')?.textContent).toBe('Harbour Estates');
  expect(lines.map((cells) => cells.slice(0, 3))).toEqual([
    ['Account', 'Unit Price', 'Discount'],
    ['Rent', '80.00', '0.00'],
  ]);
  // The sign-in is the same as for the invoice, yet the expense layout has one row of tax and none
  // for rounding.
  expect(totals.map(([label]) => label)).toEqual(['Discount', 'Subtotal', 'Total Tax', 'Total']);
  expect(page.querySelector('.words')).toBeNull();
});
