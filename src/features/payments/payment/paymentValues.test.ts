import { beforeEach, expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import type { CurrencyConfiguration } from '@/core/session/records';
import { paymentDesigns } from './paymentDesigns';
import { getDueAfterwards, getMaxAllowedAmount, inCurrency, paidBy, paymentBody, startValues } from './paymentValues';

const { suite } = useSuite();
const design = paymentDesigns.ReceivePaymentScreen;
const rates: Record<string, number> = { INR: 1, USD: 0.0125, IDR: 250 };

beforeEach(async () => {
  await signIn(suite, 'india');
  const currencies = Object.entries(rates).map(([currencyCode, currencyExchangeRate]) => ({ currencyCode, currencyExchangeRate }));
  CurrencyManager.getCurrencyInstance().setCurrencyConfig(currencies as CurrencyConfiguration[]);
});

const dollars = { currency: 'USD', dueAmount: 100 };

test.each([
  { name: 'a third decimal', document: { currency: 'INR', dueAmount: 1234.567 }, gives: ['1234.57', 1234.57, 1, 1] },
  { name: 'nothing due', document: { currency: 'INR', dueAmount: 0 }, gives: ['', 0, 1, 1] },
  { name: 'dollars paid in dollars', document: dollars, gives: ['100', 100, 80, 1] },
  { name: 'dollars paid in rupees', document: dollars, chosen: 'INR', gives: ['8000', 8000, 1, 0.0125] },
  { name: 'a currency of tiny units', document: { currency: 'IDR', dueAmount: 1001 }, gives: ['1001', 1001, 0.004, 1] },
  { name: 'a currency that is no longer active', document: { currency: 'EUR', exchangeRate: 0.01, dueAmount: 5 }, chosen: 'INR', gives: ['500', 500, 1, 0.01] },
  { name: 'an edit in dollars', document: dollars, stored: { currency: 'USD', amount: 30 }, gives: ['30', 130, 80, 1] },
  { name: 'an edit turned into rupees', document: dollars, stored: { currency: 'USD', amount: 30 }, chosen: 'INR', gives: ['2400', 10400, 1, 0.0125] },
  { name: 'an edit in an inactive currency', document: dollars, stored: { currency: 'CHF', exchangeRate: 100, amount: 8 }, gives: ['8', 88, 100, 1.25] },
])('amount, maximum and rates: $name', ({ document, stored, chosen, gives }) => {
  let values = startValues(design, document, stored);
  if (chosen) values = { ...values, ...inCurrency(document, values, { currencyCode: chosen, currencyAmount: '', exchangeRate: rates[chosen] ?? 0 }) };
  const body = paymentBody(design, document, values);
  expect([values.amount, getMaxAllowedAmount(document, values), body.exchangeRate, body.receivePaymentItemDtoList?.[0]?.exchangeRate]).toEqual(gives);
});

test('a payment that is edited on another day has settled as much as before', () => {
  const invoice = { currency: 'INR', salesInvoiceCode: 'SI-1', dueAmount: 790 };
  const stored = { currency: 'USD', exchangeRate: 79, amount: 30, receivePaymentItemDtoList: [{ documentCode: 'SI-1', exchangeRate: 79 }] };
  const values = startValues(design, invoice, stored);
  expect(getMaxAllowedAmount(invoice, values)).toBe(40);
  expect(paymentBody(design, invoice, values)).toMatchObject({ amount: 30, exchangeRate: 79, receivePaymentItemDtoList: [{ exchangeRate: 79 }] });
  const chosen = { ...values, ...inCurrency(invoice, values, { currencyCode: 'USD', currencyAmount: '', exchangeRate: 0.0125 }) };
  expect(paymentBody(design, invoice, chosen)).toMatchObject({ exchangeRate: 80, receivePaymentItemDtoList: [{ exchangeRate: 80 }] });
});

test('what is due afterwards is in the currency of the document', () => {
  const values = startValues(design, dollars, { currency: 'INR', amount: 2400 });
  expect(getDueAfterwards(dollars, { ...values, amount: '4000' })).toBe(80);
});

test('only a made payment leaves out the reference date that a transfer hides, and cash after it', () => {
  const sent = Object.values(paymentDesigns).map((side) => paymentBody(side, dollars, { ...startValues(side, dollars), ...paidBy('Bank'), ...paidBy('Cash') }));
  expect(sent.map(({ referenceDate }) => !!referenceDate)).toEqual([true, false]);
});
