/*
 * Checks the TDS calculation on a line and the form for a vendor's rate, from the look-ups to the
 * line or rate handed back. Most cases open the calculation through `calculate` and read its
 * callback; one starts from a whole document, and one opens the form for a rate directly. Requests
 * are made to fail or wait where the order of answers matters.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { contactsOf, tdsRatesOf } from '@/../suite/engines/contacts';
import { comesToShow, readAlert, shown, tap, tapAgain, topRoute, type } from '@/../suite/steps';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { TokenManager } from '@/core/session/TokenManager';
import type { TDSDetails } from '@/features/contacts/data/Contact';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { openPicker, topParams } from '../picker.test.steps';

const { suite } = useSuite();
const right = 'actionsHeaderRightButtonAction';
const rate = 'textInputViewTdsRate';
const assessable = 'textInputViewTdsAssessableAmount';
const amount = 'textInputViewTdsAmount';
/**
 * The suite answers this nature with a rate of 2, on which several tests rely.
 */
const contractors = { subTotal: 1000, product: { tdsNatureOfPaymentIndia: 'Payments to contractors' } };

/**
 * Opens the calculation for a vendor of the type 'Company', unless `vendor` says otherwise, and
 * returns the callback that receives the finished line. The screen for choosing a nature is
 * replaced by an empty one, so a test has to call its callback itself.
 */
function calculate(document: DocumentLine, vendor: Partial<TDSDetails> = {}, documentType: string = AppModules.PurchaseInvoiceProduct) {
  const callback = vi.fn();
  const contact = { tdsInfoIndia: { deducteeType: 'Company', ...vendor } };
  openPicker(
    'TDSCalculationScreen',
    { document, contact, extraData: { type: documentType, documentDate: '01-06-2026' }, callback },
    { NatureOfPaymentsScreen: () => null },
  );
  return callback;
}

// On a line of 1000 the found rate of 2 withholds 20.00. A special rate of 15 takes its place, and
// a higher rate of 20 goes before the special one.
test.each([
  [{}, '2', '20.00'],
  [{ specialRate: 15 }, '15', '150.00'],
  [{ specialRate: 15, higherRate: 20 }, '20', '200.00'],
])('a vendor with %j has the rate %s', async (vendor, percent, withheld) => {
  await signIn(suite, 'india');
  calculate(contractors, vendor);
  await comesToShow(rate, percent);
  expect(shown(amount)).toBe(withheld);
  // The request goes out in all three cases, even for a vendor with a rate of its own. This
  // contact names no residence and is asked for as a resident.
  expect(suite.sent('tds-rate-detail')[0]?.path).toContain(
    'deducteeType=Company&documentDate=01-06-2026&natureOfPayment=Payments%20to%20contractors&resident=true',
  );
});

test('the line comes back with the TDS of a part of it, which is never more than the line', async () => {
  await signIn(suite, 'india');
  const callback = calculate(contractors);
  await comesToShow(rate, '2');
  // One hundredth above the line is refused, and the field still shows the whole amount.
  await type(assessable, '1000.01');
  expect(await readAlert()).toContain(strings('assessable_amnt_error'));
  expect(shown(assessable)).toBe('1000.00');
  await type(assessable, '333.33');
  await type(rate, '1.5');
  // Choosing an account by hand puts its code, 1010, on the line.
  await tap('tdsAccountSelectTextAction');
  await tap('resultItemCurrent Account');
  await tap(right);
  // 1.5 % of 333.33 is 4.99995, which is rounded to 5. The amounts have become numbers again.
  const tdsInfoIndia = {
    deducteeType: 'Company',
    lineAmount: 1000,
    assessableAmount: 333.33,
    incomePayment: 'Payments to contractors',
    tdsRate: 1.5,
    tdsAmount: 5,
    payableAccount: '1010',
    remark: '',
  };
  // A purchase invoice for products sets the product flag and not the account flag, and the fields
  // of the line outside its TDS are kept.
  expect(callback.mock.calls).toEqual([
    [{ ...contractors, tdsInfoIndia, isTdsApplicableContact: true, isTdsApplicableProduct: true, isTdsApplicableAccount: false }],
  ]);
});

test("a line's TDS is that of its amount in the vendor's currency, however late the rate comes", async () => {
  await signIn(suite, 'india');
  const vendors = contactsOf(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0);
  // The vendor has to be marked for deduction before the document is opened.
  Object.assign(vendors.rows.find(({ name }) => name === 'Brooklyn Tea Traders') ?? {}, { tdsInfoIndia: { deductionApplicable: true } });
  const line = { product: { tdsApplicableIndia: true }, productCode: 'P-1', unitPrice: 8400, totalAmount: 8400 };
  openPicker('AddDocumentScreen', { type: AppModules.PurchaseInvoiceProduct, document: { purchaseInvoiceProducts: [line] } });
  // Holds back the answer with the exchange rate, so that the TDS screen is opened before the rate
  // is known. This `rate` hides the test ID of the same name above.
  const rate = suite.holdNext('multicurrency/getCurrencyConfig');
  await type('contactField', 'Brooklyn');
  fireEvent.click((await screen.findAllByTestId(/^contactField_/))[0] as HTMLElement);
  // Waits until the request has gone out; releasing the answer later then settles the order of
  // events.
  await rate.arrived;
  await tap('documentItemClick', strings('deduct_tds'));
  rate.release();
  // The line costs 8400 in the organisation's own currency, and the screen has to show the
  // converted amount, not the 8400 it could have started with.
  await comesToShow('textInputViewTdsLineAmount', '98.36');
});

test('a point that is left of a rate is no rate', async () => {
  await signIn(suite, 'india');
  const callback = calculate(contractors);
  await comesToShow(rate, '2');
  // Typing '0.' and then '.' is what deleting the zero leaves behind. The point alone gives a tax
  // of 0.00, and saving refuses it.
  await type(rate, '0.');
  await type(rate, '.');
  expect(shown(amount)).toBe('0.00');
  await tap(right);
  expect(await readAlert()).toContain(strings('missing_tds_rate'));
  expect(callback).not.toHaveBeenCalled();
});

test("a line's own TDS comes back unchanged, even when its account can't be looked up", async () => {
  await signIn(suite, 'india');
  // Makes the look-up of the account fail; its alert is read below, before the save.
  suite.failNext('sequencecodes', { status: 500, body: { message: 'Down' } });
  // 0.075 % of 4000 is 3. The rate has three decimals, so rounding it to two on the way through
  // the form would show up here.
  const tdsInfoIndia = {
    deducteeType: 'Firm',
    lineAmount: 8000,
    assessableAmount: 4000,
    incomePayment: 'Goods',
    tdsRate: 0.075,
    tdsAmount: 3,
    payableAccount: '2060',
    remark: 'May',
  };
  const callback = calculate({ subTotal: 8000, tdsInfoIndia }, {}, AppModules.PurchaseInvoiceExpense);
  await readAlert();
  await tap(right);
  // An expense invoice has account lines, so here the account flag is set and the product flag
  // isn't.
  expect(callback.mock.lastCall?.[0]).toMatchObject({ tdsInfoIndia, isTdsApplicableProduct: false, isTdsApplicableAccount: true });
  // A line with TDS of its own keeps its rate, so none may be asked for.
  expect(suite.sent('tds-rate-detail')).toEqual([]);
});

test('without a rate the line can only be finished once one has been added', async () => {
  await signIn(suite, 'india');
  // The nature comes from the account this time, as the line has no product. The suite has no rate
  // for it yet.
  const callback = calculate({ subTotal: 500, account: { natureOfIncomePayment: 'Dividends' } });
  await screen.findByTestId('tdsAddRate');
  // A rate typed by hand doesn't bring the button back.
  await type(rate, '10');
  expect(screen.queryByTestId(right)).toBeNull();

  await tap('tdsAddRate');
  // From here on the form for a new rate is on top, so the header button saves that one.
  await type('textInputViewTdsRatePercent', '7.5');
  await tap(right);
  expect(await readAlert()).toContain(strings('basic_exemption_empty_error'));
  // An exemption of 0 is accepted, while an empty one has just been refused.
  await type('textInputViewTdsExemption', '0');
  await tap('tdsApplicableFromSelectTextAction');
  await type('datePickerInput', '2026-04-01');
  await tap('datePickerConfirm');
  await tap(right);
  // 7.5 % of 500 is 37.50. The 10 typed before has given way to the rate that was added.
  await comesToShow(amount, '37.50');
  // Nature, deductee type and account weren't entered in this form; they came along from the
  // calculation. The date picked as 2026-04-01 is sent with the day first.
  expect(suite.sent('POST v1/contacts/in/tds-rate')[0]?.body).toEqual({
    natureOfPayment: 'Dividends',
    resident: true,
    tdsRate: 7.5,
    thresholdLimit: 0,
    tdsAccountPayable: '2060',
    deducteeType: 'Company',
    applicableFromDate: '01-04-2026',
  });
  expect(screen.getByTestId(right)).toBeTruthy();

  await tap('tdsNatureSelectTextAction');
  suite.failNext('tds-rate-detail', { status: 500, body: { message: 'Down' } });
  // Called from outside any event, so `act` is needed for the state changes to be applied before
  // the checks.
  act(() => topParams().nopCallback?.({ natureOfPayment: 'Payments to contractors' }));
  // A failed look-up isn't the same as no rate: the old rate is gone, yet the link to add one
  // doesn't appear.
  expect([await readAlert(), shown(rate), screen.queryByTestId('tdsAddRate')]).toEqual([expect.stringContaining('Down'), '', null]);
  // Saving asks for the lacking rate once more. This time the suite answers with 2, and the line
  // is handed over without anything being typed.
  await tapAgain(right);
  await waitFor(() => expect(callback.mock.lastCall?.[0]).toMatchObject({ tdsInfoIndia: { incomePayment: 'Payments to contractors', tdsRate: 2 } }));
});

test('a stored rate is changed under its id, and a failed save keeps the form', async () => {
  await signIn(suite, 'india');
  const stored = {
    id: 1,
    natureOfPayment: 'Dividends',
    resident: true,
    tdsRate: 10,
    thresholdLimit: 5000,
    deducteeType: 'Company',
    applicableFromDate: '01-04-2025',
  };
  // Puts the rate under test into the suite's records, so that there is an id 1 to update.
  tdsRatesOf(suite.records, TokenManager.shared().getSelectedTenant()?.id ?? 0).replace(1, { ...stored, tdsAccountPayable: '2060' });
  const callback = vi.fn();
  // The account comes with its code alone, and the name awaited below has to be looked up.
  openPicker('AddNewTDSRatesScreen', { data: { ...stored, allowEdit: true, payableAccountData: { code: '2060' } }, callback });
  await comesToShow('tdsAccountSelectTextValueText', 'TDS Payable');
  await tap('tdsResidenceSelectTextAction');
  await tap(`bottomActionsItemAction_${strings('non_resident')}`);
  await tap('tdsDeducteeTypeSelectTextAction');
  await tap('Individual');
  // Only the first save fails; the second tap sends the form again with nothing typed in between.
  suite.failNext('PUT v1/contacts/in/tds-rate', { status: 500, body: { message: 'Down' } });
  await tap(right);
  await readAlert();
  await tap(right);
  await waitFor(() => expect(topRoute()).toBe('Home'));
  const saved = { ...stored, resident: false, deducteeType: 'Individual', tdsAccountPayable: '2060' };
  // Two equal bodies prove that the failure changed nothing in the form.
  expect(suite.sent('PUT v1/contacts/in/tds-rate').map(({ body }) => body)).toEqual([saved, saved]);
  // The caller hears of the save once, after the one that succeeded, and gets the account with its
  // name besides the code that was sent.
  expect(callback.mock.calls).toEqual([[{ ...saved, payableAccountData: { code: '2060', name: 'TDS Payable' } }]]);
});
