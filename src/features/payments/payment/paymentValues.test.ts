/*
 * Checks the arithmetic of a payment: the amount offered, the most that may be paid, what stays
 * due and the two rates in the saved body. A case usually calls startValues, merges the partial
 * result of inCurrency over it, and hands the values to paymentBody. The body's own rate is the
 * worth of one unit of the payment's currency in the organisation's, while the rate on its line
 * counts units of the document's currency for one of the payment's. Configured rates sit in the
 * shared CurrencyManager, which some tests change midway.
 */
import { beforeEach, expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { flyTo } from '@/../suite/timeZone';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import type { CurrencyConfiguration } from '@/core/session/records';
import { paymentDesigns } from './paymentDesigns';
import {
  chooserParams,
  getDueAfterwards,
  getMaxAllowedAmount,
  getOutstandingInSelectedCurrency,
  inCurrency,
  paidBy,
  paymentBody,
  startValues,
} from './paymentValues';

const { suite } = useSuite();
const design = paymentDesigns.ReceivePaymentScreen;
/**
 * Units for one rupee, so a dollar is worth 1 / 0.0125 = 80 rupees and one IDR 1 / 250 = 0.004.
 */
const rates: Record<string, number> = { INR: 1, USD: 0.0125, IDR: 250 };

// Some tests below replace the shared configuration, so the same three rates are set again before
// each one.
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
  // inCurrency returns only what changes, so its result has to be spread over the earlier values
  // and not the other way round.
  if (chosen) values = { ...values, ...inCurrency(document, values, { currencyCode: chosen, currencyAmount: '', exchangeRate: rates[chosen] ?? 0 }) };
  const body = paymentBody(design, document, values);
  expect([values.amount, getMaxAllowedAmount(document, values), body.exchangeRate, body.receivePaymentItemDtoList?.[0]?.exchangeRate]).toEqual(gives);
});

// The stored rate of 79 has to outlive today's 80: 790 / 79 = 10 dollars still due, plus the 30
// already paid, allow 40. The days are midnight in UTC, which is still the evening before at five
// hours west, so startValues cuts the text to its first ten characters before it makes a date.
test('a payment that is edited on another day, west of Greenwich, keeps its own and has settled as much as before', () => {
  flyTo(-5);
  const invoice = { currency: 'INR', salesInvoiceCode: 'SI-1', dueAmount: 790 };
  const days = { documentDate: '2026-03-05T00:00:00.000+0000', referenceDate: '2026-03-04T00:00:00.000+0000' };
  const stored = { ...days, currency: 'USD', exchangeRate: 79, amount: 30, receivePaymentItemDtoList: [{ documentCode: 'SI-1', exchangeRate: 79 }] };
  const values = startValues(design, invoice, stored);
  expect([getMaxAllowedAmount(invoice, values), chooserParams(invoice, values).exchangeRate]).toEqual([40, 1 / 79]);
  expect(paymentBody(design, invoice, values)).toMatchObject({ amount: 30, exchangeRate: 79, receivePaymentItemDtoList: [{ exchangeRate: 79 }] });
  expect(paymentBody(design, invoice, values)).toMatchObject({ documentDate: '2026-03-05', referenceDate: '2026-03-04' });
  // Choosing a currency anew, even the same one, replaces the currency item and drops `paidAt`, so
  // both rates move from 79 to today's 80.
  const chosen = { ...values, ...inCurrency(invoice, values, { currencyCode: 'USD', currencyAmount: '', exchangeRate: 0.0125 }) };
  expect(paymentBody(design, invoice, chosen)).toMatchObject({ exchangeRate: 80, receivePaymentItemDtoList: [{ exchangeRate: 80 }] });
});

// A choice freezes the document's rate in `documentRate`, so 100 dollars stay 8000 rupees at 80
// although the dollar has moved to 100. Without a choice no shown amount depends on the rate, and
// the body takes today's. A typed 1 / 90 is kept and booked as 90.
test.each([
  { name: 'rupees settle what the form has shown', chosen: { currencyCode: 'INR', exchangeRate: 1 }, gives: ['8000', 8000, 0, 1, 0.0125] },
  { name: "dollars are booked at today's rate", gives: ['100', 100, 0, 100, 1] },
  { name: 'dollars keep a rate that was typed', chosen: { currencyCode: 'USD', exchangeRate: 1 / 90 }, gives: ['100', 100, 0, 90, 1] },
])('a dollar turns from 80 to 100 rupees while the form is open: $name', ({ chosen, gives }) => {
  let values = startValues(design, dollars);
  if (chosen) values = { ...values, ...inCurrency(dollars, values, { currencyAmount: '', ...chosen }) };
  // Changed after the values are worked out and before the body is built, as this order is what
  // the test is about.
  CurrencyManager.getCurrencyInstance().setCurrencyConfig([{ currencyCode: 'USD', currencyExchangeRate: 0.01 }] as CurrencyConfiguration[]);
  const body = paymentBody(design, dollars, values);
  const settles = body.receivePaymentItemDtoList?.[0]?.exchangeRate;
  expect([values.amount, getMaxAllowedAmount(dollars, values), getDueAfterwards(dollars, values), body.exchangeRate, settles]).toEqual(gives);
});

// The payment settled 4000 * 0.0125 = 50 dollars, and that sum carries over when the currency
// changes, not the 4000 rupees at today's rate, which would be 40.
test('a payment that is turned into another currency, and back, counts by what it has settled', () => {
  const invoice = { currency: 'USD', salesInvoiceCode: 'SI-1', dueAmount: 50 };
  const stored = {
    currency: 'INR',
    amount: 4000,
    exchangeRate: 1,
    receivePaymentItemDtoList: [{ documentCode: 'SI-1', paymentAmount: 4000, exchangeRate: 0.0125 }],
  };
  const configured = CurrencyManager.getCurrencyInstance().currencyConfig();
  CurrencyManager.getCurrencyInstance().setCurrencyConfig(configured.map((one) => (one.currencyCode === 'USD' ? { ...one, currencyExchangeRate: 0.01 } : one)));
  const opened = startValues(design, invoice, stored);
  const into = (currencyCode: string, exchangeRate: number) => {
    const values = { ...opened, ...inCurrency(invoice, opened, { currencyCode, currencyAmount: '', exchangeRate }) };
    return [values.amount, getMaxAllowedAmount(invoice, values)];
  };
  // As opened, the old rate holds: the 50 dollars due are 50 / 0.0125 = 4000 rupees, and the
  // stored 4000 come on top.
  expect([opened.amount, getMaxAllowedAmount(invoice, opened)]).toEqual(['4000', 8000]);
  // In dollars the maximum is 50 due plus 50 settled. Back in rupees the stored 4000 is offered
  // again, but the maximum is now reckoned at today's rate: 100 / 0.01 = 10000.
  expect([into('USD', 0.01), into('INR', 1)]).toEqual([
    ['50', 100],
    ['4000', 10000],
  ]);
});

// An amount counts as typed when it differs from the one that would be offered. Here 100 is
// offered, so 40 survives a new rate, while a change to rupees offers 100 / 0.0125 = 8000 and
// clears the account.
test('another rate leaves a typed part payment and its account as they are, and another currency replaces both', () => {
  const account = { code: '1010', name: 'Current Account' };
  const opened = { ...startValues(design, dollars), account };
  const chosen = (amount: string, currencyCode: string, exchangeRate: number) => {
    const values = { ...opened, amount };
    const now = { ...values, ...inCurrency(dollars, values, { currencyCode, currencyAmount: '', exchangeRate }) };
    return [now.amount, now.account, chooserParams(dollars, now)];
  };
  expect(chosen('40', 'USD', 1 / 84.5)).toEqual(['40', account, { docCurrency: 'USD', exchangeRate: 1 / 84.5 }]);
  expect(chosen('40', 'INR', 1)).toEqual(['8000', undefined, { docCurrency: 'INR', exchangeRate: 1 }]);
  // What nobody has typed still follows what is due.
  const rupees = { currency: 'INR', dueAmount: 8000 };
  // Untouched, the 8000 rupees are first offered as 100 dollars and then, at 0.01, as 80. After a
  // typed 30 inCurrency returns no amount at all, hence the fallback to the present one.
  const paid = (typed?: string) => {
    const start = startValues(design, rupees);
    const inDollars = { ...start, ...inCurrency(rupees, start, { currencyCode: 'USD', currencyAmount: '', exchangeRate: 0.0125 }) };
    const values = { ...inDollars, amount: typed ?? inDollars.amount };
    return inCurrency(rupees, values, { currencyCode: 'USD', currencyAmount: '', exchangeRate: 0.01 }).amount ?? values.amount;
  };
  expect([paid(), paid('30')]).toEqual(['80', '30']);
});

// Bill and payment are both in dollars, so the line's rate stays 1 and the amounts stay 500. The
// typed 90 reaches the body's rate alone.
test('a typed rate tells what a payment in the currency of its bill is worth, and no more', () => {
  const bill = { currency: 'USD', purchaseInvoiceCode: 'PI-1', dueAmount: 500 };
  const opened = startValues(paymentDesigns.MakePaymentScreen, bill);
  const values = { ...opened, ...inCurrency(bill, opened, { currencyCode: 'USD', currencyAmount: '90', exchangeRate: 1 / 90 }) };
  expect([values.amount, getOutstandingInSelectedCurrency(bill, values), getMaxAllowedAmount(bill, values)]).toEqual(['500', 500, 500]);
  expect(paymentBody(paymentDesigns.MakePaymentScreen, bill, values)).toMatchObject({ exchangeRate: 90, makePaymentItemDtoList: [{ exchangeRate: 1 }] });
});

// The rate in the body must keep its decimals. One JPY is worth 1 / 115.606, about 0.00865;
// rounded to 0.01 it would book 49106 as 491.06 instead of 424.77. The first column only names the
// case.
test.each([
  ['SGD', 'JPY', 115.606, 49106, 424.77],
  ['USD', 'INR', 83.3333, 8333.33, 100],
])('in %s books a payment in %s is booked at its worth', (_base, currency, currencyExchangeRate, dueAmount, worth) => {
  CurrencyManager.getCurrencyInstance().setCurrencyConfig([{ currencyCode: currency, currencyExchangeRate }] as CurrencyConfiguration[]);
  const invoice = { currency, dueAmount };
  const { amount, exchangeRate } = paymentBody(design, invoice, startValues(design, invoice));
  expect(Number(amount) * Number(exchangeRate)).toBeCloseTo(worth, 2);
});

// The change of the whole payment falls on this invoice alone: 400 + 600 - 500 = 500, or 400 + 100
// - 500 = 0. The line of SI-2 goes back untouched, behind the own one. The maximum is the 200 due
// plus the whole stored 500.
test.each([
  ['500', { amount: 500, own: 400 }],
  ['600', { amount: 600, own: 500 }],
  ['100', { amount: 100, own: 0 }],
])('of a payment of 500 for two invoices, turned into %s, the other keeps its part as it is', (amount, sent) => {
  const other = { id: 2, documentCode: 'SI-2', documentType: 'SALES_INVOICE', paymentAmount: 100, exchangeRate: 1 };
  const receivePaymentItemDtoList = [other, { id: 1, documentCode: 'SI-1', documentType: 'SALES_INVOICE', paymentAmount: 400, exchangeRate: 1 }];
  const invoice = { currency: 'INR', salesInvoiceCode: 'SI-1', dueAmount: 200 };
  const values = { ...startValues(design, invoice, { currency: 'INR', amount: 500, receivePaymentItemDtoList }), amount };
  const body = paymentBody(design, invoice, values);
  expect(body).toMatchObject({ amount: sent.amount, receivePaymentItemDtoList: [{ documentCode: 'SI-1', paymentAmount: sent.own }, other] });
  expect([getMaxAllowedAmount(invoice, values), getDueAfterwards(invoice, values)]).toEqual([700, 700 - sent.amount]);
});

// Saving without a change must not reassign money. In the first case 100 of the 500 settles
// nothing, and the line stays at 400. In the second no line names SI-1, so its part is what the
// others leave over, 500 - 500 = 0.
test.each([
  { name: 'a rest that settles nothing stays so', lines: [{ documentCode: 'SI-1', paymentAmount: 400, exchangeRate: 1 }], settles: 400 },
  { name: 'a payment that settles only others takes nothing from them', lines: [{ documentCode: 'SI-2', paymentAmount: 500, exchangeRate: 1 }], settles: 0 },
])('of a payment of 500 that is saved as it was, $name', ({ lines, settles }) => {
  const invoice = { currency: 'INR', salesInvoiceCode: 'SI-1', dueAmount: 200 };
  const body = paymentBody(design, invoice, startValues(design, invoice, { currency: 'INR', amount: 500, receivePaymentItemDtoList: lines }));
  expect([body.amount, body.receivePaymentItemDtoList?.[0]?.paymentAmount]).toEqual([500, settles]);
});

test('what is due afterwards is in the currency of the document', () => {
  const values = startValues(design, dollars, { currency: 'INR', amount: 2400 });
  // The maximum is 8000 + 2400 = 10400 rupees. Paying 4000 leaves 6400, which at 0.0125 is 80
  // dollars.
  expect(getDueAfterwards(dollars, { ...values, amount: '4000' })).toBe(80);
});

test('only a made payment leaves out the reference date that a transfer hides, and cash after it', () => {
  // Bank switches the reference date off, and Cash leaves that setting as it finds it, so it is
  // still off when the body is built. The received payment sends the date regardless, through
  // `sendsHiddenReferenceDate`.
  const sent = Object.values(paymentDesigns).map((side) => paymentBody(side, dollars, { ...startValues(side, dollars), ...paidBy('Bank'), ...paidBy('Cash') }));
  expect(sent.map(({ referenceDate }) => !!referenceDate)).toEqual([true, false]);
});
