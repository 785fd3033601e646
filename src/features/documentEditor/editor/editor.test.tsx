/*
 * Drives an AddDocumentPresenter against the suite's simulated server, mostly without drawing its
 * form, and checks what the presenter holds and what it sends. A test signs in to an organisation
 * first, since the record helpers look up the tenant that is selected at that moment. It then
 * opens an editor, changes it as a user would, answers the alerts that appear, and waits until the
 * background work has come to rest or the save is through. Failures, late answers and colleagues'
 * changes are staged on the suite between these steps, so their order matters. The last tests open
 * the whole form instead, for what depends on the drawn fields.
 */
import { fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { setApprovalRules } from '@/../suite/engines/approvalRules';
import { addContact, contactsOf, tdsRatesOf } from '@/../suite/engines/contacts';
import { addCustomField } from '@/../suite/engines/customFields';
import { documentsOf } from '@/../suite/engines/documents';
import { productsOf } from '@/../suite/engines/products';
import { Table } from '@/../suite/engines/tables';
import { taxesOf } from '@/../suite/reference/taxes';
import type { ListPrice } from '@/../suite/services/products';
import { readAlert, shown, tap, topRoute, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { flyTo } from '@/../suite/timeZone';
import { AppModules } from '@/core/constants/AppModules';
import { asDay, getDatePlusDays } from '@/core/format/dates';
import { navigationRef } from '@/core/navigation/navigation';
import { TokenManager } from '@/core/session/TokenManager';
import type { Contact, StoredContact } from '@/features/contacts/data/Contact';
import type { ContactFormParams } from '@/features/contacts/routes';
import { ApprovalRepository } from '@/features/documents/data/approval/ApprovalRepository';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { LineTax } from '@/features/documents/data/embeddedRecords';
import { changeLine } from '@/features/documents/data/lines/lines';
import { getFormattedDocumentForDraft } from '@/features/documents/data/tables/draftDocuments';
import type { Paper } from '@/features/documents/data/tables/draftPicture';
import { cellsOfNewDraft } from '@/features/documents/data/tables/draftRows';
import { decodeDraft } from '@/features/documents/data/tables/payload';
import { DocumentConvertUtils } from '@/features/documentViewer/data/conversion/DocumentConvertUtils';
import { CustomSequenceRepository } from '@/features/product/data/CustomSequenceRepository';
import type { SequenceFormat } from '@/features/product/data/sequenceFormats';
import { AlertHost } from '@/platform/alert';
import type { AddDocumentParams, OpenedDocument } from '../data/editorParams';
import type { TcsRate } from '../data/indiaTaxes';
import { otherTotal } from '../data/otherTotal';
import { openPicker } from '../picker.test.steps';
import { AddDocumentPresenter } from './AddDocumentPresenter';
import { rulesOf } from './EditorState';

const { suite } = useSuite();
const { SalesInvoice, PurchaseInvoiceProduct: Bill } = AppModules;

/**
 * Read at each call and not kept in a constant, because the tests sign in to different
 * organisations. Before a sign-in there is no tenant and the id is 0, so the helpers below belong
 * after it.
 */
const tenantId = () => TokenManager.shared().getSelectedTenant()?.id ?? 0;
/**
 * The clone keeps the editor's contact apart from the stored record, so neither changes with the
 * other. A name that isn't among the records gives undefined, which the cast hides, so a misspelt
 * name shows up only later as a missing contact.
 */
const contactNamed = (name: string) => structuredClone(contactsOf(suite.records, tenantId()).rows.find((row) => row.name === name)) as Contact;
/**
 * Relies on the suite listing its newest document first. The table of drafts runs the other way,
 * which is why tests take the latest draft with at(-1).
 */
const newest = () => documentsOf(suite.records, tenantId()).rows[0];
const drafts = () => new Table(suite.records, tenantId(), 'DRAFT');
/**
 * Gives the bodies in the order of sending. A request counts as soon as it was sent, even when its
 * answer is then lost, so an empty list proves that nothing left the editor.
 */
const bodies = (request: string | RegExp) => suite.sent(request).map(({ body }) => body as BusinessDocument);

/**
 * One piece at 100 without any tax, so that a percentage can be read as an amount. Since the given
 * fields are spread last, they override everything, including the product code taken from the
 * records.
 */
function lineOf(name: string, fields: DocumentLine = {}): DocumentLine {
  const product = productsOf(suite.records, tenantId()).rows.find((row) => row.name === name) as DocumentLine['product'];
  return { product, productCode: product?.productId, productName: name, productQuantity: 1, unitPrice: 100, unitPriceInBaseCurrency: 100, ...fields };
}
/**
 * Bears GST in two halves, as within one state: 100 + 2.50 + 2.50 = 105. Many totals below start
 * from this 105. For a sale across states the tests expect the same 5 % as a single IGST.
 */
const chai = (fields?: DocumentLine) => lineOf('Masala Chai Blend 250 g', { cgstRate: 2.5, sgstRate: 2.5, ...fields });

/**
 * Waits for the alert, so it may be called before the question is there. The text that it returns
 * includes the labels of the buttons right after the message, and it can still be read after the
 * click because the element is held here.
 */
async function answer(button: string) {
  const alert = await screen.findByRole('alertdialog');
  fireEvent.click(within(alert).getByText(button));
  return alert.textContent;
}

/** Answers the alert by the button that leads to the contact's form. */
async function openContact(button: string) {
  // Navigation is replaced by spies, so the form isn't opened, but the parameters it would have
  // got are caught. They have to be in place before the button is clicked.
  const dispatched = vi.spyOn(navigationRef, 'dispatch').mockReturnValue();
  vi.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  const message = await answer(button);
  // Takes the first argument of the first dispatch. If the button led nowhere, there is no such
  // call and the destructuring throws, which fails the test at this point. The calls are read
  // before the spies are removed.
  const [[{ payload }]] = dispatched.mock.calls as unknown as [[{ payload: { params: ContactFormParams } }]];
  vi.restoreAllMocks();
  return { message, ...payload.params };
}

/**
 * Several editors can live in one test but share one host for alerts, hence the query before
 * rendering. The presenter starts loading in open(), so state read before atRest() may be that of
 * a document not yet taxed or priced. A save that waits for an answer must not be awaited first,
 * as it would not end: such tests start it with void or beside answer() in Promise.all.
 */
function editor(params: Partial<AddDocumentParams> = {}) {
  if (!screen.queryByTestId('alerts'))
    render(
      <div data-testid="alerts">
        <AlertHost />
      </div>,
    );
  // Called when a document was saved. Tests count its calls to tell a save that was stopped from
  // one that went through.
  const onSaved = vi.fn();
  const presenter = new AddDocumentPresenter({ onSaved }, { type: SalesInvoice, ...params });
  presenter.open();
  const atRest = () => waitFor(() => expect(presenter.work.get().refreshing).toBe(false));
  return { presenter, onSaved, atRest, state: presenter.state.get, save: (draft = false) => presenter.save(draft, () => ({ code: '', source: 'default' })) };
}

// Traces one line through two customers. At 110 the tax is 5.50 and the total 115.50, which the
// rule rounds up by 0.50 to 116. The second customer brings the tax back to two halves, and at a
// price of 100 the total is 105, already whole, so the round-off becomes empty.
test('the contact splits the GST anew and moves the due date; the round-off follows until one is typed', async () => {
  await signIn(suite, 'india');
  const { presenter, state, atRest, save } = editor();
  presenter.addLines([chai({ unitPrice: 110 })]);
  presenter.setContact({ ...contactNamed('Bandra Book Cafe'), paymentTermCode: '3' });
  await atRest();
  expect(state()).toMatchObject({ lines: [{ igstRate: 5, cgstRate: undefined }], summary: { totalAmount: 115.5 }, roundOff: '0.5' });
  expect(state().dueDate).toEqual(getDatePlusDays(state().docDate as Date, 15));

  // A due date set by hand must outlive the next contact, whose term would otherwise move it as
  // the first contact's term of 15 days did.
  const dueDate = new Date(2031, 0, 1);
  presenter.setDueDate(dueDate);
  presenter.setContact(contactNamed('Fort Kochi Bakery'));
  presenter.putLine({ ...state().lines[0], unitPrice: 100 });
  await atRest();
  expect(state()).toMatchObject({ lines: [{ cgstRate: 2.5, totalAmount: 105 }], roundOff: '', dueDate });

  // On a total of 105 a round-off of 101 isn't accepted and turns into 0, while -5 is. Once typed,
  // it must not go back to the rule: at 110 the rule would give 0.50, but -5 is what is sent. The
  // total amount of 115.50 is sent without it.
  presenter.setRoundOff('101');
  expect(state().roundOff).toBe('0');
  presenter.setRoundOff('-5');
  presenter.putLine({ ...state().lines[0], unitPrice: 110 });
  await save();
  expect(bodies('POST v1/invoices/sales/in')).toMatchObject([{ totalAmount: 115.5, roundOffAmountInDocumentCurrency: -5 }]);
});

// The save is called right after the contact was chosen, without coming to rest, so it is the save
// itself that has to wait for the rate. Otherwise the body would carry rupees, 8400, under the
// label USD. The comparison allows for the rounding of the converted price.
test("a contact's currency converts the lines, and the save waits for its rate", async () => {
  await signIn(suite, 'india');
  const { presenter, save } = editor();
  presenter.addLines([chai({ unitPrice: 8400, unitPriceInBaseCurrency: 8400 })]);
  presenter.setContact(contactNamed('Brooklyn Tea Traders'));
  await save();
  const [{ currency, exchangeRate = 1, salesInvoiceItems }] = bodies('POST v1/invoices/sales/in') as [BusinessDocument];
  expect([currency, exchangeRate < 0.1]).toEqual(['USD', true]);
  expect(salesInvoiceItems?.[0]?.unitPrice).toBeCloseTo(8400 * exchangeRate, 1);
});

// The amounts were agreed in dollars: 800 × 3.00 − 12.50 = 2387.50. Converting back from the
// rupee-like base price would spoil them, as 4.17 / 1.41 gives 2.96 and a total of 2355.50. So the
// price stays and the base price follows instead: for the stored bill 3.00 × 1.41 = 4.23. The
// empty case is a new bill, whose line has no id either.
test.each([{ id: 9999 }, {}])('a corrected rate leaves a bill of 800 at $3.00 as it is, and asks for no other prices (%j)', async (stored) => {
  await signInFrom(suite, 'CA');
  const line = { id: stored.id && 1, productQuantity: 800, unitPrice: 3, unitPriceInBaseCurrency: 4.17, discount: 12.5, totalAmount: 2387.5 };
  const document = { ...stored, contact: { code: 'V1', name: 'Ohio Steel' }, currency: 'USD', exchangeRate: 1 / 1.39, roundOffAmountInDocumentCurrency: 0.5 };
  const { presenter, save } = editor({ type: Bill, document: { ...document, purchaseInvoiceProducts: [line] } });
  const { exchangeRate, onSetCurrency } = presenter.currencyChooserParams();
  expect(exchangeRate).toBe(1 / 1.39);
  onSetCurrency({ currencyCode: 'USD', currencyAmount: '1.41', exchangeRate: 1 / 1.41 });
  await save();
  const [body] = bodies(/^(POST|PUT) v1.invoices.purchase/);
  expect(body).toMatchObject({ exchangeRate: 1 / 1.41, totalAmount: 2387.5, roundOffAmountInDocumentCurrency: 0.5 });
  expect(body?.purchaseInvoiceProducts).toMatchObject([{ unitPrice: 3, discount: 12.5, ...(stored.id && { unitPriceInBaseCurrency: 4.23 }) }]);
  expect(suite.sent(/document-prices/)).toEqual([]);
});

// Where the rate can't be read, the editor has a currency without a rate until the user types one.
// Converting and asking for prices both wait for that moment, so the count of price requests is 1
// after the first typed rate and 2 after the second.
test("a rate that is typed in place of the contact's converts the lines, whose prices are asked for then", async () => {
  await signIn(suite, 'india');
  const { presenter, state, atRest } = editor();
  presenter.addLines([chai({ unitPrice: 8400, unitPriceInBaseCurrency: 8400 })]);
  // The rate is expressed as dollars for one rupee, hence the reciprocal: 84 rupees to the dollar
  // is 1 / 84, which makes 100 dollars of 8400 rupees.
  const typeRate = (rupees: number) => presenter.currencyChooserParams().onSetCurrency({ currencyCode: 'USD', currencyAmount: '', exchangeRate: 1 / rupees });
  // Makes the look-up of the rate fail for this choice of contact and confirms the message. The
  // failure is set up before the contact is chosen, because the choice starts the request.
  const failing = async (name: string) => {
    suite.failNext('multicurrency/getCurrencyConfig', { status: 500, body: { message: 'No rates.' } });
    presenter.setContact(contactNamed(name));
    expect(await answer('OK')).toContain('No rates.');
  };
  await failing('Brooklyn Tea Traders');
  expect(presenter.currencyChooserParams().exchangeRate).toBeUndefined();
  typeRate(84);
  await atRest();
  expect([state().lines[0]?.unitPrice, suite.sent(/document-prices/).length]).toEqual([100, 1]);

  // Another customer in the same currency has other prices, but the same amounts.
  await failing('Brooklyn Tea Traders');
  // The line is in dollars already. Had it been converted anew from 8400 rupees, it would now cost
  // 98.82, so an unchanged 100 shows that a further customer in the same currency leaves it alone.
  typeRate(85);
  await atRest();
  expect([state().lines[0]?.unitPrice, suite.sent(/document-prices/).length]).toEqual([100, 2]);
});

test.each([
  ['begun in London on New Year’s Eve', 0, {}, '31-12-2026', '30-01-2027'],
  ['a copy in Kochi', 5.5, { salesInvoiceDate: '10-02-2026' }, '10-02-2026', '12-03-2026'],
])('an invoice keeps its days where the phone lands: %s', async (_, start, document, day, dueDay) => {
  // It is 20:00 UTC on 31 December: still that day in London, but 01:30 on New Year's Day at an
  // offset of 5.5 hours. Only Date is faked, so the timers behind the waiting helpers keep
  // running.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2026, 11, 31, 20) });
  flyTo(start);
  await signIn(suite, 'india');
  const { presenter, save, atRest } = editor({ document });
  presenter.addLines([chai()]);
  presenter.setContact(contactNamed('Fort Kochi Bakery'));
  await atRest();
  // The invoice from London goes east, where the new year has begun, and the one from Kochi goes
  // west, where midnight in Kochi still falls on the day before. Days kept as moments in time
  // would slip by one in either case. Both due dates are 30 days after the invoice date, as 10
  // February plus 30 days is 12 March.
  flyTo(start ? -8 : 5.5);
  await save();
  expect(bodies('POST v1/invoices/sales/in')).toMatchObject([{ salesInvoiceDate: day, salesInvoiceDueDate: dueDay }]);
});

// With a lost answer nobody can tell whether the invoice exists, so another attempt might make a
// second one. Saving again therefore asks first and resolves to false; after a no, the next save
// asks once more. The count of requests stays at 1 through all this and reaches 2 only on yes.
// That yes goes on in the background, hence waitFor.
test('after a lost answer a new document is made once more only if the user says so', async () => {
  await signIn(suite, 'india');
  const { presenter, save, onSaved } = editor();
  presenter.addLines([chai()]);
  presenter.setContact(contactNamed('Fort Kochi Bakery'));
  const invoices = /^POST v1\/invoices\/sales/;
  suite.failNext(invoices, 'lost');
  await save();
  await answer('OK');
  expect(await save()).toBe(false);
  expect(await answer('No')).toMatch('may have been saved');
  await save();
  expect(suite.sent(invoices)).toHaveLength(1);
  await answer('Yes');
  await waitFor(() => expect(onSaved).toHaveBeenCalledOnce());
  expect(suite.sent(invoices)).toHaveLength(2);
});

// Unlike the invoice above, this bill bears its vendor's number, so the editor can look for it on
// the server instead of asking. That holds only while the editor shows what was sent. Otherwise
// finding the old bill would silently drop what the user changed since.
test('a scanned bill whose answer was lost is found by its number; while the user has changed something since, it is asked about', async () => {
  await signIn(suite, 'india');
  const callBackCreateNewWithId = vi.fn();
  const scanned = { document: { contact: contactNamed('Nilgiri Tea Estates') }, picture: { uri: 'file:page.png' }, callBackCreateNewWithId };
  const { presenter, onSaved, atRest, state } = editor({ type: Bill, ...scanned });
  // Replaces the shared save, which leaves the number empty. The number has to be a typed one and
  // the same in each attempt, since the bill is recognised by it.
  const save = () => presenter.save(false, () => ({ code: 'B-7', source: 'typed' }));
  presenter.addLines([chai()]);
  await atRest();
  const bills = /^POST v1.invoices.purchase/;
  suite.failNext(bills, 'lost');
  await save();
  await answer('OK');
  presenter.change({ memo: 'Urgent' });
  await save();
  suite.failNext(bills, 'none');
  expect(await answer('Yes')).toMatch('may have been saved');
  await answer('OK');
  await save();
  expect(await answer('No')).toMatch('may have been saved');
  // The memo is back to what was sent, but the price now differs by 0.10, and so small a
  // difference still leads to the question. Only when the price is 100 again, too, is the bill
  // taken for the one sent before. An added uomUnitPrice equal to the price doesn't count as a
  // change.
  presenter.change({ memo: '' });
  presenter.putLine({ ...state().lines[0], unitPrice: 100.1 });
  await atRest();
  await save();
  expect(await answer('No')).toMatch('may have been saved');
  // As the line editor answers a line that was only looked at.
  presenter.putLine({ ...state().lines[0], unitPrice: 100, uomUnitPrice: 100 });
  await atRest();
  await save();
  expect(callBackCreateNewWithId).toHaveBeenCalledWith(expect.objectContaining({ id: newest()?.id, documentSequenceCode: 'B-7' }));
  expect(onSaved).toHaveBeenCalledWith(newest()?.purchaseInvoiceCode);
});

// A new line takes over things that arrive after a choice, such as the rate or the deduction, so
// opening it must wait. The methods are taken off the presenter here, which means that they have
// to work without being called on it.
test.each<[string, string, (presenter: AddDocumentPresenter) => void]>([
  ["the rate of the contact's currency", 'multicurrency/getCurrencyConfig', ({ setContact }) => setContact(contactNamed('Brooklyn Tea Traders'))],
  ["the vendor's TDS", 'tds-rate-detail', ({ setContact }) => setContact({ ...contactNamed('Menon & Pillai Associates'), currencyCode: '' })],
  ["the location's address", 'dimension/location', ({ setCustomFields }) => setCustomFields([{ code: 'L', label: 'LOCATION', value: 'Depot' }])],
])('a line is begun with %s, however late that comes', async (_, request, choose) => {
  await signIn(suite, 'india');
  const rent = { accountCode: '5050', amount: 100, tdsInfoIndia: { incomePayment: 'Payments to contractors' } };
  const { presenter } = editor({ type: AppModules.PurchaseInvoiceExpense, document: { purchaseInvoiceAccounts: [rent] } });
  // Shadows the helper of the same name: this is the held response of the server. The test goes on
  // once the request has arrived, checks that the line isn't begun, and only then lets the
  // response through. Without the wait for its arrival, the check could pass before anything was
  // asked.
  const answer = suite.holdNext(request);
  choose(presenter);
  await answer.arrived;
  const begin = vi.fn();
  const begun = presenter.whenPriced(begin);
  expect(begin).not.toHaveBeenCalled();
  answer.release();
  await begun;
  expect(begin).toHaveBeenCalledOnce();
});

// 100 + 5 GST − 2 TDS = 103 for a vendor with deduction, and 105 for one without. The two totals
// must be worked out one after the other, as the second vendor takes the place of the first in the
// same editor.
test('the TDS of a line stays with vendors from whom it is deducted', async () => {
  await signIn(suite, 'india');
  const { presenter, state, atRest } = editor({ type: Bill });
  presenter.addLines([chai({ tdsInfoIndia: { tdsRate: 2, tdsAmount: 2 } })]);
  const totalFor = async (vendor: string) => {
    presenter.setContact(contactNamed(vendor));
    await atRest();
    return state().summary.totalAmount;
  };
  expect([await totalFor('Menon & Pillai Associates'), await totalFor('Wayanad Spice Growers')]).toEqual([103, 105]);
});

// Three rates exist for the same payment: 1 % for an individual, 5 % for a company, and 2 % for a
// company from 1 October 2024. The line is 22 × 60 = 1320 without GST. Changing to the company
// thus withholds 26.40 and leaves 1293.60. The account on the line, 7, must survive although the
// rates name another.
test('TDS is withheld at the rate of the vendor and of the date, also where these are chosen later', async () => {
  await signIn(suite, 'india');
  const vendorAs = (deducteeType: string, code: string) => ({
    ...contactNamed('Menon & Pillai Associates'),
    code,
    tdsInfoIndia: { deductionApplicable: true, deducteeType },
  });
  const nature = { natureOfPayment: 'Sewing', resident: true, tdsAccountPayable: '1', thresholdLimit: 0, applicableFromDate: '01-04-2020' };
  const rates = tdsRatesOf(suite.records, tenantId());
  rates.add({ ...nature, deducteeType: 'Individual', tdsRate: 1 });
  rates.add({ ...nature, deducteeType: 'Company', tdsRate: 5 });
  rates.add({ ...nature, deducteeType: 'Company', tdsRate: 2, applicableFromDate: '01-10-2024' });
  const { presenter, state, atRest } = editor({ type: Bill });
  presenter.setContact(vendorAs('Individual', 'selvi'));
  const tds = {
    deducteeType: 'Individual',
    incomePayment: 'Sewing',
    lineAmount: 1320,
    assessableAmount: 1320,
    tdsRate: 1,
    tdsAmount: 13.2,
    payableAccount: '7',
  };
  presenter.addLines([lineOf('Masala Chai Blend 250 g', { productQuantity: 22, unitPrice: 60, unitPriceInBaseCurrency: 60, tdsInfoIndia: tds })]);
  // The vendor is cleared before the next is chosen. The TDS has to get through this gap without a
  // contact, or there would be nothing left to work out anew for the company.
  presenter.setContact();
  presenter.setContact(vendorAs('Company', 'kpr'));
  await atRest();
  expect(state().lines[0]?.tdsInfoIndia).toMatchObject({ deducteeType: 'Company', tdsRate: 2, tdsAmount: 26.4, payableAccount: '7' });
  expect(state().summary.totalAmount).toBe(1293.6);

  const onDay = async (date: Date) => {
    presenter.setDocDate(date);
    await atRest();
    return state().summary.totalAmount;
  };
  // The last day of the old rate and the first of the new. On 30 September 5 % of 1320 is 66,
  // leaving 1254; a day later 2 % is 26.40, leaving 1293.60.
  const [before, after] = [new Date(2024, 8, 30), new Date(2024, 9, 1)];
  expect([await onDay(before), await onDay(after)]).toEqual([1254, 1293.6]);
  const [line = {}] = state().lines;
  // The source was priced on a day when 5 % applied, and the copy is made today, so it must
  // withhold 2 %. This correction is the editor's own and must not mark the copy as changed, or
  // leaving it would ask the user about changes never made.
  const source = { contact: vendorAs('Company', 'kpr'), pricedOn: '30-09-2024', purchaseInvoiceProducts: [{ ...line, tdsInfoIndia: { ...tds, tdsRate: 5 } }] };
  const copy = editor({ type: Bill, document: source });
  await copy.atRest();
  expect([copy.state().summary.totalAmount, copy.state().changed]).toEqual([1293.6, false]);
  // A rate typed on the line, here 1 %, differs from the one the tables give and must hold when
  // the date moves: 1320 − 13.20 = 1306.80, and not the 1254 of that day's rate.
  presenter.putLine({ ...line, tdsInfoIndia: { ...line.tdsInfoIndia, tdsRate: 1, tdsAmount: 13.2 } });
  expect(await onDay(before)).toBe(1306.8);

  // No rate exists for this kind of vendor. The user is told which line is concerned, and nothing
  // is withheld, so the whole 1320 is due.
  presenter.setContact(vendorAs('Trust', 'temple'));
  expect(await answer('OK')).toContain('Masala Chai');
  expect(state().summary.totalAmount).toBe(1320);
});

// 800 × 100 at 2 % is 1600. A vendor without deduction brings this to 0, yet the details must be
// kept somewhere, since the right vendor has to restore them without the user typing them again.
test('TDS that a mistaken vendor has taken off a line comes back with the right one, on what the line is by then', async () => {
  await signIn(suite, 'india');
  const vendor = contactNamed('Menon & Pillai Associates');
  const nature = { natureOfPayment: 'Sewing', resident: true, tdsAccountPayable: '1', thresholdLimit: 0, applicableFromDate: '01-04-2020' };
  tdsRatesOf(suite.records, tenantId()).add({ ...nature, deducteeType: 'Company', tdsRate: 2 });
  const right = { ...vendor, tdsInfoIndia: { deductionApplicable: true, deducteeType: 'Company' } };
  const tdsInfoIndia = { incomePayment: 'Sewing', lineAmount: 80000, assessableAmount: 80000, tdsRate: 2, tdsAmount: 1600 };
  const line = lineOf('Masala Chai Blend 250 g', { productQuantity: 800, tdsInfoIndia });
  const { presenter, state, atRest } = editor({ type: Bill, document: { contact: right, purchaseInvoiceProducts: [line] } });
  const withheldFrom = async (contact: Contact) => {
    presenter.setContact(contact);
    await atRest();
    return state().summary.totalTdsAmount;
  };
  expect([await withheldFrom(contactNamed('Wayanad Spice Growers')), await withheldFrom(right)]).toEqual([0, 1600]);

  const withoutRate = { ...right, code: 'temple', tdsInfoIndia: { deductionApplicable: true, deducteeType: 'Trust' } };
  expect(await withheldFrom(withoutRate)).toBe(0);
  await answer('OK');
  expect(await withheldFrom(withoutRate)).toBe(0);
  // The line is put back as an editor of lines would do it, from a copy of what the state holds.
  // What was taken off has to travel with that copy, and the amount must come from the new
  // quantity: 400 × 100 at 2 % is 800, not the former 1600.
  const [opened = {}] = state().lines;
  presenter.putLine({ ...opened, productQuantity: 400 });
  expect(await withheldFrom(right)).toBe(800);
});

// The list gives 299 for this product. It changes one of two equal lines and leaves the other at
// 100. The requests for prices are counted through the test: the contact makes the first and the
// new date the second, whatever the user answers.
test('a price list is offered, and changes the first line of its product', async () => {
  await signIn(suite, 'india');
  const { presenter, state, save, atRest } = editor();
  presenter.addLines([chai(), chai()]);
  presenter.setContact(contactNamed('Backwater Resorts'));
  await answer('Yes');
  await waitFor(() => expect(state().lines.map(({ subTotal }) => subTotal)).toEqual([299, 100]));
  // Another date can have another list, so it is offered anew.
  presenter.setDocDate(new Date());
  await answer('No');
  expect(state().lines.map(({ subTotal }) => subTotal)).toEqual([299, 100]);

  await atRest();
  // Without a connection neither the new date nor the location may hold up the next line: it
  // begins, and no price is asked for. The question isn't forgotten, though. The save after the
  // connection is back makes the third request.
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  presenter.setDocDate(new Date());
  presenter.setFieldDefinitions([]);
  presenter.setCustomFields([{ code: 'L', label: 'LOCATION', value: 'Depot' }]);
  await atRest();
  const begin = vi.fn();
  await presenter.whenPriced(begin);
  expect(begin).toHaveBeenCalledOnce();
  online.mockRestore();
  expect(suite.sent(/document-prices/)).toHaveLength(2);
  await save();
  expect(suite.sent(/document-prices/)).toHaveLength(3);

  // Who confirms the date as it stands has changed nothing but the price.
  const stored = editor({ document: { id: 9, contact: contactNamed('Backwater Resorts'), salesInvoiceItems: [{ ...chai(), id: 1 }] } });
  // The date is set to the value it already has. That leads to a new offer of prices, but the
  // document counts as changed only once the user has accepted one.
  stored.presenter.setDocDate(stored.state().docDate ?? new Date());
  expect(stored.state().changed).toBe(false);
  await answer('Yes');
  await waitFor(() => expect(stored.state().changed).toBe(true));
});

// The last column is what the product costs without a special price, when sold and when bought.
// The former contact has a price of 199 until the end of January 2026.
test.each([
  ['SELL', SalesInvoice, 'Fort Kochi Bakery', 'Bandra Book Cafe', 340],
  ['BUY', Bill, 'Nilgiri Tea Estates', 'Wayanad Spice Growers', 190],
] as const)("one contact's special price doesn't go to the next unasked, nor does it outlive its list (%s)", async (side, type, former, next, usual) => {
  await signIn(suite, 'india');
  const contact = contactNamed(former);
  const prices = suite.records.collection<ListPrice>('listPrices', tenantId());
  prices.add({ productId: chai().productCode ?? '', type: side, price: 199, contactCode: contact.code, validTill: '2026-01-31' });
  const priced = (unitPrice: number) => chai({ unitPrice, unitPriceInBaseCurrency: unitPrice });
  const { linesKey, dateKey, contactKey } = documentDesigns[type];
  // The second line costs 205, which isn't the price from the list, so somebody agreed on it. It
  // must stay when the 199 is replaced. The source is dated on the last day of the special price,
  // when 199 was still valid.
  const source = { [linesKey]: [priced(199), priced(205)], contact, [contactKey]: contact.code, [dateKey]: '31-01-2026' };

  const copy = editor({ type, document: DocumentConvertUtils.copy(source, type) });
  copy.presenter.setContact(contactNamed(next));
  const question = await answer('Yes');
  await copy.atRest();
  // The button's label follows directly after the first line's price. This shows that the message
  // ends there and that the line at 205 isn't offered a change.
  expect(question).toContain(`does not apply here. Replace them?\n\nMasala Chai Blend 250 g: ${usual}.00 (was 199.00)No`);
  expect(copy.state().lines.map(({ unitPrice }) => unitPrice)).toEqual([usual, 205]);

  const fresh = editor({ type });
  fresh.presenter.addLines([priced(usual)]);
  fresh.presenter.setContact(contact);
  await fresh.atRest();
  // In the middle of January the list is valid and gives 199. In the middle of February it has
  // ended, so the usual price is offered again. The second step starts from the 199 that the first
  // has left.
  for (const [month, price] of [
    [0, 199],
    [1, usual],
  ] as const) {
    fresh.presenter.setDocDate(new Date(2026, month, 15));
    await answer('Yes');
    await fresh.atRest();
    expect(fresh.state().lines).toMatchObject([{ unitPrice: price }]);
  }
});

// Three lines with three origins: 250 was entered by the user and stays, the first scanned line
// takes 299 from the customer's list, and the line of a partial invoice keeps its 100. The save
// starts while the question is open, so its body shows whether it waited.
test('scanned lines get the price of their customer, and a save waits for the answer', async () => {
  await signIn(suite, 'india');
  const { presenter, state, atRest, save } = editor();
  presenter.setContact(contactNamed('Backwater Resorts'));
  await atRest();
  presenter.addLines([chai({ unitPrice: 250 })]);
  presenter.addScannedLines([chai(), chai({ isPartialInvoice: true })]);
  await Promise.all([save(), answer('Yes')]);
  expect(bodies('POST v1/invoices/sales/in')).toMatchObject([{ salesInvoiceItems: [{ unitPrice: 250 }, { unitPrice: 299 }, { unitPrice: 100 }] }]);
  presenter.setDocDate(new Date());
  await answer('No');
  expect(state().lines[0]?.unitPrice).toBe(250);
});

// The stored total held 1 % of 105 as TCS. Taking it off has to remove the amount, the rate's id
// and the percentage together. A leftover in any of them would keep charging the 1.05 or point to
// a rate no longer used.
test('TCS that was taken off leaves a stored document with the next save', async () => {
  await signIn(suite, 'india');
  const salesInvoiceItems = [chai({ id: 1, taxAmount: 5, totalAmount: 105 })];
  const document = { id: 9999, contact: contactNamed('Fort Kochi Bakery'), salesInvoiceItems, tcsAmount: 1.05, tcsRateId: 1, tcsPercentage: 1 };
  const { presenter, save } = editor({ document });
  presenter.setTcsRate(undefined);
  await save();
  const [update] = bodies(/^PUT v1\/invoices\/sales/);
  expect([update?.totalAmount, update?.tcsAmount, update?.tcsRateId, update?.tcsPercentage]).toEqual([105, undefined, undefined, undefined]);
});

// The line to replace is the very object from the state, which tells it from its equal neighbour.
// The new line stands in the first place with a subtotal of 100; had the discount of 10 gone over
// to it, it would be 90.
test('another product takes the place of the line that was opened, and none of its discount', async () => {
  await signIn(suite, 'india');
  const { presenter, state, atRest } = editor();
  presenter.addLines([chai({ discount: 10 }), chai()]);
  presenter.replaceLine(state().lines[0] as DocumentLine, lineOf('Banana Chips 200 g'));
  await atRest();
  expect(state().lines).toMatchObject([{ productName: 'Banana Chips 200 g', subTotal: 100 }, { subTotal: 100 }]);
});

test('an American sale is not saved while the tax service fails, and only once when it answers', async () => {
  await signIn(suite, 'unitedStates');
  const { presenter, save, onSaved } = editor();
  presenter.setContact(contactNamed('Golden Gate Bike Tours'));
  // The failure is set for two requests: one when the line is added and one when the save tries
  // again. Each brings its own alert, and no invoice may be sent with an unknown tax.
  suite.failNext(/tax\/calculate/, { status: 500 }, 2);
  presenter.addLines([lineOf('Embarcadero City Bike', { productCode: 'P-unlisted', taxable: true })]);
  await readAlert();
  await save();
  await readAlert();
  expect(bodies(/^POST v1\/invoices\/sales/)).toEqual([]);

  presenter.putLine({ ...presenter.state.get().lines[0], ...lineOf('Embarcadero City Bike') });
  // Two saves at the same time, as from a double tap, must end in one request and one call of
  // onSaved.
  await Promise.all([save(), save()]);
  expect(onSaved).toHaveBeenCalledOnce();
  expect(bodies(/^POST v1\/invoices\/sales/).map(({ taxAmount = 0 }) => taxAmount > 0)).toEqual([true]);
});

// The code isn't among the organisation's products. The message has to name the product, so that
// the user can find the line, and both lines must still be there afterwards.
test('a product that a colleague has just deleted is named, and the document stays as it was typed', async () => {
  await signIn(suite, 'india');
  const { presenter, save, onSaved, state } = editor({ document: { contact: contactNamed('Fort Kochi Bakery') } });
  presenter.addLines([chai({ productCode: 'PRD99999', productName: 'Kettle' }), chai()]);
  await save();
  expect(await readAlert()).toContain('Kettle');
  expect([onSaved.mock.calls.length, state().lines.length]).toEqual([0, 2]);
});

// Each case builds a source whose embedded customer has the opposite exemption of the stored
// record. The taxed amount is 2 × 105.60 = 211.20, so 17.42 or nothing comes on top, according to
// the record. A copy and a converted document are saved, while the document with an id is only
// opened and must keep its 17.42.
test('a copy and a converted document bear the tax that their customer bears today, and a stored one keeps its own', async () => {
  await signIn(suite, 'unitedStates');
  const shipFrom = { address1: '1 Pier', state: 'California', postalCode: '94105' };
  const made = async (isExempt: boolean, taxAmount: number, document: BusinessDocument = {}) => {
    const contact = addContact(suite.records, tenantId(), { name: 'Lone Star Cyclery', taxExempted: isExempt }) as Contact;
    // As the customer was when the source was made.
    const former = { ...contact, taxExempted: !isExempt, taxExemptionNo: isExempt ? undefined : 'EX-1' };
    const line = lineOf('Embarcadero City Bike', { productQuantity: 2, unitPrice: 105.6, taxable: true, taxAmount, totalAmount: 211.2 + taxAmount });
    const shipTo = { address1: '1 Elm Street', state: 'Texas', postalCode: '78701' };
    const { save, atRest, state } = editor({
      document: { contact: former, contactCode: contact.code, shipFrom, shipTo, salesInvoiceItems: [line], ...document },
    });
    if (document.id) await atRest();
    else await save();
    return state().summary;
  };
  // 8.25 % of 211.20 in Texas.
  expect(await made(false, 0)).toMatchObject({ taxAmount: 17.42, totalAmount: 228.62 });
  expect(await made(true, 17.42, { linkedDocuments: [{ documentSequenceCode: 'QU-1' }] })).toMatchObject({ taxAmount: 0, totalAmount: 211.2 });
  expect(bodies(/^POST v1\/invoices\/sales/).map(({ taxAmount }) => taxAmount)).toEqual([17.42, 0]);
  expect(await made(true, 17.42, { id: 9999 })).toMatchObject({ taxAmount: 17.42 });
});

// The editor gets a clone of the customer, so changing the record afterwards is what a colleague's
// change looks like: the editor doesn't notice until it saves. The first save stops, tells the
// user and shows 228.62 in place of 211.20. The second one, made in knowledge of that, goes
// through.
test('an exemption that ends while an invoice is being written is told, and its tax seen, before it is saved', async () => {
  await signIn(suite, 'unitedStates');
  const stored = addContact(suite.records, tenantId(), { name: 'Lone Star Cyclery', taxExempted: true });
  const address = { address1: '1 Elm Street', state: 'Texas', postalCode: '78701' };
  const { save, atRest, state, onSaved } = editor({
    document: {
      contact: structuredClone(stored) as Contact,
      contactCode: stored.code,
      shipFrom: address,
      shipTo: address,
      salesInvoiceItems: [lineOf('Embarcadero City Bike', { productQuantity: 2, unitPrice: 105.6, taxable: true, totalAmount: 211.2 })],
    },
  });
  await atRest();
  expect(state().summary.totalAmount).toBe(211.2);
  Object.assign(contactsOf(suite.records, tenantId()).find(stored.id) ?? {}, { taxExempted: false });
  void save();
  expect(await answer('OK')).toContain('tax details of Lone Star Cyclery');
  expect([onSaved.mock.calls.length, state().summary.totalAmount]).toEqual([0, 228.62]);
  expect(await save()).toBe(true);
  expect(bodies(/^POST v1\/invoices\/sales/)).toMatchObject([{ taxAmount: 17.42 }]);
});

// The source was made without GST for an export. Today the customer's record gives no such reason,
// so the line of 100 bears 5 again.
test('an Indian copy bears GST again once its customer no longer exports without payment', async () => {
  await signIn(suite, 'india');
  const contact = contactNamed('Fort Kochi Bakery');
  const { state, atRest } = editor({ document: { contact, customerType: 'EXPORT_WO_PAY', salesInvoiceItems: [chai({ totalAmount: 100 })] } });
  await atRest();
  expect(state().summary).toMatchObject({ taxAmount: 5, totalAmount: 105 });
});

test.each([undefined, []])(
  'approval applies although the caller has handed over %s for rules, and nothing is saved before they are read',
  async (approvalConditions) => {
    // What the caller hands over, be it nothing or an empty list, isn't taken as proof that no
    // rules exist: the editor reads them itself. As long as this fails, neither an invoice nor a
    // draft may be sent.
    await signIn(suite, 'india');
    const approvalFor = TokenManager.shared().getZelkUser()?.email ?? '';
    setApprovalRules(suite.records, tenantId(), {
      field_type: 'SALES_INVOICE',
      approvalFor,
      approver: 'boss@example.com',
      logicalOperator: 'and',
      conditions: [],
    });
    const callBacks = { listCallBack: vi.fn(), callBackCreateNew: vi.fn(), callBackCreateNewWithId: vi.fn() };
    const { save } = editor({ ...callBacks, approvalConditions, document: { contact: contactNamed('Fort Kochi Bakery'), salesInvoiceItems: [chai()] } });
    suite.failNext('books_vexa_approval', { status: 500, body: { message: 'Out of order.' } });
    const failing = save();
    expect(await readAlert()).toMatch('Out of order.');
    await failing;
    expect(suite.sent(/^POST .*(invoices.sales|record$)/)).toEqual([]);
    await save();
    // On the second attempt the rules are known, and the document goes to the approver as one
    // record in the table of drafts, with no invoice. The list below follows the order in which
    // the callbacks were written: two are called once, and the one that expects an id isn't, as no
    // document was made.
    expect([bodies(/^POST v1\/invoices\/sales/).length, suite.sent(/^POST .*table\/.*\/record/).length]).toEqual([0, 1]);
    expect(Object.values(callBacks).map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
  },
);

test.each([
  ['none', 'NOT_REQUIRED', 'APPROVED'],
  ['none', 'PENDING_FOR_APPROVAL', 'PENDING_FOR_APPROVAL'],
  ['one over the user', 'NOT_REQUIRED', 'PENDING_FOR_APPROVAL'],
] as const)('while the rules of approval fail, those of last time count: by %s, what was %s is then %s', async (rules, approvalStatus, then) => {
  await signIn(suite, 'india');
  const approvalFor = TokenManager.shared().getZelkUser()?.email ?? '';
  setApprovalRules(suite.records, tenantId(), ...(rules === 'none' ? [] : [{ field_type: 'SALES_INVOICE', approvalFor, approver: 'boss@example.com' }]));
  // Reads the rules once while the server still answers, so that the editor has something to fall
  // back on when the next read fails. Without this step there would be no rules of last time.
  await new ApprovalRepository().getApprovalConditions();
  const contact = contactNamed('Fort Kochi Bakery');
  const document = { contact, contactCode: contact.code, salesInvoiceItems: [chai()] };
  const draftCells = cellsOfNewDraft(drafts().configuration, SalesInvoice, { ...document, approvalStatus });
  const { _id } = drafts().add(draftCells);
  suite.failNext('books_vexa_approval', { status: 500 });
  // Nor does the server tell what others have made of it.
  suite.failNext('paged-record', { status: 403 }, 9);
  // With no rules the draft becomes an invoice and its row is marked approved. If the draft
  // already waits for approval, or the remembered rules ask for it, it is left pending and no
  // invoice is sent, so a failure of the server can't be a way around the approver.
  await editor({ document, recordId: _id, draftCells, approvalStatus }).save();
  const cells = drafts().rows.find((row) => row._id === _id)?.cells;
  expect(decodeDraft(cells?.[drafts().columnId('payload')])?.approvalStatus).toBe(then);
  expect(bodies(/^POST v1\/invoices\/sales/)).toHaveLength(then === 'APPROVED' ? 1 : 0);
});

// The two counts are invoices and rows of drafts. Saving a draft gives 0 and 1 and doesn't even
// ask for the rules. The invoice then gives 1 and 1: a refusal with 403 is an answer, not a
// failure, so the save isn't held up.
test('a draft is saved without the rules of approval; a refusal counts as no rules', async () => {
  await signIn(suite, 'india');
  const approvalFor = TokenManager.shared().getZelkUser()?.email ?? '';
  setApprovalRules(suite.records, tenantId(), { field_type: 'SALES_INVOICE', approvalFor, approver: 'boss@example.com' });
  const document = { contact: contactNamed('Fort Kochi Bakery'), salesInvoiceItems: [chai()] };
  const sent = () => [/^POST v1\/invoices\/sales/, /^POST .*table\/.*\/record/].map((request) => suite.sent(request).length);
  await editor({ document }).save(true);
  expect([...sent(), suite.sent('books_vexa_approval').length]).toEqual([0, 1, 0]);
  suite.failNext('books_vexa_approval', { status: 403 });
  await editor({ document }).save();
  expect(sent()).toEqual([1, 1]);
});

// The line comes to 115.50, which the rule rounds by 0.50. A stored 0.50 therefore counts as the
// rule's and goes when a second line of 220.50 makes a whole 336. A stored -0.10 can't come from
// the rule, so somebody typed it and it stays.
test.each(['draft', undefined])('a draft or a copy keeps a typed round-off, and one by the rule still follows the lines (%s)', async (recordId) => {
  await signIn(suite, 'india');
  const salesInvoiceItems = [chai({ unitPrice: 110, taxAmount: 5.5, totalAmount: 115.5 })];
  const reopened = async (roundOffAmountInDocumentCurrency: number) => {
    const { presenter, state, atRest } = editor({ document: { salesInvoiceItems, roundOffAmountInDocumentCurrency }, recordId });
    presenter.addLines([chai({ unitPrice: 210 })]);
    await atRest();
    return state();
  };
  expect(await reopened(-0.1)).toMatchObject({ summary: { totalAmount: 336 }, roundOff: '-0.1' });
  expect(await reopened(0.5)).toMatchObject({ summary: { totalAmount: 336 }, roundOff: '' });
});

// A draft's payload isn't enough to calculate its tax; the tax is looked up by its code when the
// draft opens. The look-up fails twice, on opening and on saving, and both times the user is told
// instead of an invoice being saved without its 20 %.
test('a draft gets its tax back before it is calculated or saved, and says when its row was left behind', async () => {
  await signIn(suite, 'unitedKingdom');
  const contact = contactNamed('Crescent Hotels');
  const tax = taxesOf(suite.records, tenantId()).rows.find(({ percent }) => percent === 20);
  const first = editor({ document: { contact } });
  first.presenter.addLines([lineOf('Boston Fern', { taxCode: tax?.code, taxRate: 20 })]);
  await first.save(true);
  const [{ cells }] = suite.sent(/^POST .*table\/.*\/record/).map(({ body }) => body) as [{ cells: Record<string, string> }];
  const draft = decodeDraft(cells[drafts().columnId('payload')]) as BusinessDocument;

  suite.failNext('POST v1/taxes/codes', { status: 500 }, 2);
  const document = getFormattedDocumentForDraft(SalesInvoice, draft.items, { name: contact.name }, false, { ...draft, cells });
  const { save, onSaved } = editor({ document, recordId: drafts().rows.at(-1)?._id, draftCells: cells });
  await readAlert();
  await save();
  await readAlert();
  expect(onSaved).not.toHaveBeenCalled();

  // The invoice's request is held until the failure of the draft's row has been set up, so the
  // failure strikes the write that comes after the invoice was made. By then the invoice exists,
  // so onSaved must still be called, and the alert tells that the row remained.
  const creation = suite.holdNext(/^POST v1\/invoices/);
  const saving = save();
  await creation.arrived;
  suite.failNext(/^PUT .*record/, { status: 500 });
  creation.release();
  await saving;
  expect(newest()).toMatchObject({ taxAmount: 20, totalAmount: 120 });
  expect([onSaved.mock.calls.length, !!(await readAlert())]).toEqual([1, true]);
});

// The amounts don't fit today's rules on purpose: 5 % of 100 would be 5, but 7 is stored, and this
// customer would normally get a single IGST. A change to the memo alone must recalculate none of
// it. The total is 107 + 1.07 TCS = 108.07, and the round-off stays separate.
test('a stored document keeps its amounts and its TCS, also when the rate cannot be read', async () => {
  await signIn(suite, 'india');
  suite.failNext(/settings\/tcs/, { status: 500 });
  const salesInvoiceItems = [chai({ id: 1, taxAmount: 7, totalAmount: 107 })];
  const amounts = { tcsAmount: 1.07, tcsRateId: 9, tcsPercentage: 1, roundOffAmountInDocumentCurrency: -0.07 };
  const document = { id: 9999, contact: contactNamed('Bandra Book Cafe'), salesInvoiceItems, ...amounts };
  // Kept to show at the end that the editor works on its own copy and leaves the caller's document
  // as it was.
  const before = structuredClone(document);
  const { presenter, atRest, save } = editor({ document });
  await atRest();
  presenter.change({ memo: 'Thanks' });
  await save();
  expect(bodies(/^PUT v1\/invoices\/sales/)).toMatchObject([
    { ...amounts, memo: 'Thanks', taxAmount: 7, totalAmount: 108.07, salesInvoiceItems: [{ cgstRate: 2.5 }] },
  ]);
  expect(document).toEqual(before);
});

test.each([
  ['stay in the total of a stored document whose lines change', 9999, 249],
  ['are not in the total of a copy, which is saved without them', undefined, 210],
])('charges and a discount on the whole document %s', async (_, id, totalAmount) => {
  await signIn(suite, 'india');
  // Together these add 50 + 9 − 20 = 39. The stored document opens with 105 + 39 = 144 and has 249
  // after the second line. The copy leaves them out, so it opens with 105 and ends with 210, the
  // same figure the user sees before the save.
  const additionalCharges = { additionalChargeAmount: 50, additionalChargeTaxAmount: 9, globalDiscount: { amount: 20 } };
  const salesInvoiceItems = [chai({ id: 1, taxAmount: 5, totalAmount: 105 })];
  const { presenter, state, save } = editor({ document: { id, contact: contactNamed('Fort Kochi Bakery'), salesInvoiceItems, additionalCharges } });
  expect(state().summary.totalAmount).toBe(totalAmount - 105);
  presenter.addLines([chai()]);
  await save();
  expect(bodies(/^(PUT|POST) v1\/invoices\/sales/)).toMatchObject([{ totalAmount }]);
});

// 3000 × 100 with 5 % GST makes 315,000. The warning numbers what is exceeded, hence the search
// for "1. ". The budget was checked for both saves of the bill; the count is still 2 after the
// draft.
test('a bill over the budget is saved only on yes, and a draft is not asked about', async () => {
  await signIn(suite, 'india');
  const { presenter, save, onSaved } = editor({ type: Bill, document: { contact: contactNamed('Nilgiri Tea Estates') } });
  presenter.addLines([chai({ productQuantity: 3000 })]);
  const [, warning] = await Promise.all([save(), answer('No')]);
  expect([warning, onSaved.mock.calls]).toEqual([expect.stringContaining('1. '), []]);
  await Promise.all([save(), answer('Yes')]);
  expect(newest()).toMatchObject({ totalAmount: 315_000 });
  await save(true);
  expect(suite.sent(/check-budget/)).toHaveLength(2);
});

/**
 * An empty name finds no tax. The tables below use it for a contact or a line without one.
 */
const taxNamed = (name: string) => taxesOf(suite.records, tenantId()).rows.find((tax) => tax.name === name) as LineTax | undefined;
/**
 * Works out the tax from the rate of the reference data, so that source documents are consistent:
 * 1000 with 13 % gets 130. The product is added on first use and then found by its name, so two
 * lines in one document share it. It is a service, so no stock comes into play.
 */
function taxedLine(taxName: string, unitPrice: number): DocumentLine {
  const tax = taxNamed(taxName);
  const taxAmount = (unitPrice * (tax?.percent ?? 0)) / 100;
  const products = productsOf(suite.records, tenantId());
  const { productId: productCode } =
    products.rows.find(({ name }) => name === 'Pump') ??
    products.add({ code: 'P1', productId: 'P1', documentSequenceCode: 'P1', name: 'Pump', type: 'SERVICE', active: true, inventory: {} });
  return { productCode, productQuantity: 1, unitPrice, tax, taxCode: tax?.code, taxName, taxRate: tax?.percent ?? 0, taxAmount };
}
const [ontario, quebec, alberta, bothTaxes] = ['HST 13%', 'GST + QST 14.975%', 'GST 5%', 'GST + PST 12%'];

// The lines cost 1000 and 200.
test.each<[string, OpenedDocument, string[], today: string, answer: string | undefined, tax: number, next: string, nextTax: number]>([
  ['a copy for who has moved', {}, [quebec, quebec], ontario, 'Yes', 156, '', 0],
  ['a copy whose tax is kept', {}, [quebec, quebec], ontario, 'No', 179.7, '', 0],
  ['a copy for who is exempt by now', {}, [ontario, ontario], '', 'Yes', 0, quebec, 179.7],
  ['a partial invoice, one of whose lines got its tax by hand', { isPartialInvoice: true }, [quebec, alberta], ontario, 'Yes', 156, '', 0],
  ['a copy for who has stayed, with an untaxed line', {}, [ontario, ''], ontario, undefined, 130, quebec, 149.75],
  ['a draft', { cells: {} }, [quebec, quebec], alberta, 'Yes', 60, ontario, 156],
  ['a stored invoice', { id: 9 }, [quebec, quebec], ontario, undefined, 179.7, '', 0],
])('the Canadian tax of today: %s', async (_, more, [first = '', second = ''], today, reply, tax, next, nextTax) => {
  const canada = await signInFrom(suite, 'CA');
  const customer = (taxName: string) =>
    addContact(suite.records, canada, { name: 'Lavoie', canadianDefaultSalesTaxRate: taxNamed(taxName)?.code ?? undefined }) as Contact;
  // As the contact was when the source was made.
  const contact = { ...customer(today), canadianDefaultSalesTaxRate: taxNamed(first)?.code ?? undefined };
  // 13 % of 1200 is 156, 14.975 % is 179.70 and 5 % is 60. The partial invoice starts with 149.75
  // + 10 and ends with 156 for both lines. The copy with an untaxed line has 13 % of 1000 alone
  // and asks nothing: since another line bears today's tax, the bare one counts as chosen so.
  const lines = [taxedLine(first, 1000), taxedLine(second, 200)];
  const { presenter, state, save, atRest } = editor({ document: { contact, contactCode: contact.code, salesInvoiceItems: lines, ...more } });
  // Where a question is expected, the save has to wait for it, so the invoice that was made shows
  // the tax decided on. The other cases only load, and the check below makes sure that no question
  // was raised.
  if (reply) await Promise.all([save(), answer(reply)]);
  else await atRest();
  expect([state().summary.taxAmount, screen.queryByRole('alertdialog')]).toEqual([tax, null]);
  if (reply) expect(newest()).toMatchObject({ taxAmount: tax });
  if (more.id) return;
  // The next contact comes without a question. The lines that bear the usual tax of the one before
  // take the new one, while the untaxed line stays bare: 14.975 % of 1000 is 149.75.
  presenter.setContact(customer(next));
  await atRest();
  expect(state().summary.taxAmount).toBe(nextTax);
});

test('taxes and prices are asked about one after another, before the next line; a draft remembers a no, and agreed prices hold', async () => {
  const canada = await signInFrom(suite, 'CA');
  const contact = addContact(suite.records, canada, { name: 'Lavoie', canadianDefaultSalesTaxRate: taxNamed(ontario)?.code }) as Contact;
  const document = { contact, contactCode: contact.code, salesInvoiceItems: [taxedLine(quebec, 100)] };
  const { productCode } = document.salesInvoiceItems[0] ?? {};
  suite.records.collection<ListPrice>('listPrices', canada).add({ productId: String(productCode), type: 'SELL', price: 90 });
  const { presenter, state, save } = editor({ document });
  presenter.setDocDate(new Date());
  const begin = vi.fn(() => state().lines[0]?.unitPrice);
  const begun = presenter.whenPriced(begin);
  // Takes the questions in whichever order they come, and checks before each answer that the next
  // line hasn't begun. It declines the taxes and accepts the price. The two results are sorted as
  // the order isn't promised, but one of each must appear.
  const reply = async () => {
    const isOfTaxes = !!within(await screen.findByRole('alertdialog')).queryByText(/today’s taxes/);
    expect(begin).not.toHaveBeenCalled();
    await answer(isOfTaxes ? 'No' : 'Yes');
    return isOfTaxes;
  };
  expect([await reply(), await reply()].sort()).toEqual([false, true]);
  await begun;
  expect(begin).toHaveReturnedWith(90);
  await save(true);

  // The lines still bear another tax than the contact has today, and only the cells of the saved
  // draft can tell that the user wanted it so. The linked document makes this a converted one,
  // whose prices are agreed, so the new date raises no question about them.
  const draft = editor({ document: { ...document, cells: drafts().rows.at(-1)?.cells, linkedDocuments: [{}] } });
  draft.presenter.setDocDate(new Date());
  await draft.atRest();
  expect(screen.queryByRole('alertdialog')).toBeNull();
});

// For a purchase, a vendor without a tax of its own gives no reason to doubt the bill:
// hasOtherTaxes answers false, nothing is asked, and the 5 stays. A vendor that does have another
// tax leads to the question, and on yes 13 % of 100 applies.
test.each<[string, today: string, answer: string | undefined, tax: number]>([
  ['who has moved', ontario, 'Yes', 13],
  ['without a tax, whose bill had one', '', undefined, 5],
])('a copied Canadian bill of a vendor %s', async (_, today, reply, tax) => {
  const canada = await signInFrom(suite, 'CA');
  const contact = addContact(suite.records, canada, { name: 'Nord', canadianDefaultPurchaseTaxRate: taxNamed(today)?.code }) as Contact;
  const { atRest, state } = editor({ type: Bill, document: { contact, purchaseInvoiceProducts: [taxedLine(alberta, 100)] } });
  if (reply) expect(await answer(reply)).toContain('HST 13% (was GST 5%)');
  await atRest();
  expect(state().summary.taxAmount).toBe(tax);
});

test.each(['fails', 'comes late'])(
  'an exempt Canadian pays nothing where the look-up of the former contact %s, but for what is chosen by hand',
  async (how) => {
    const canada = await signInFrom(suite, 'CA');
    const customer = (code?: string | null) => addContact(suite.records, canada, { name: 'School', canadianDefaultSalesTaxRate: code ?? undefined }) as Contact;
    const former = customer(taxNamed(alberta)?.code);
    const held = how === 'fails' ? undefined : suite.holdNext('POST v1/taxes/codes');
    if (!held) suite.failNext('POST v1/taxes/codes', { status: 500 });
    const { presenter, state, save, atRest } = editor({
      document: { contact: former, salesInvoiceItems: [taxedLine(alberta, 1000), taxedLine(alberta, 200)] },
    });
    // While the look-up is held, the editor can't come to rest, so the test waits just for the
    // request to arrive. The next customer is then chosen before the answer comes. In either case
    // the former customer's taxes aren't known, and followsFormer falls back on whether a line's
    // tax was chosen by hand. Neither was, so both lose it.
    await (held?.arrived ?? atRest());
    presenter.setContact(customer());
    held?.release();
    await save();
    expect(newest()).toMatchObject({ taxAmount: 0, totalAmount: 1200 });

    const [line = {}] = state().lines;
    // From here on the first line has a tax of the user's own choice. The next contact moves the
    // second line without asking, but may change this one only on yes.
    presenter.putLine(changeLine(line, { tax: taxNamed(alberta) }, { side: 'SALES' }));
    presenter.setContact(customer(taxNamed(ontario)?.code));
    expect(await answer('No')).toContain('HST 13% (was GST 5%)');
    // 5 % of 1000 and 13 % of 200.
    expect(state().summary.taxAmount).toBe(76);
  },
);

// A shop's rent of 2300 bears GST alone in British Columbia, the laundry of 180.55 both taxes.
test.each<[string, contact: string, tax: number, next: string, answer: string | undefined, nextTax: number]>([
  ['for Ontario', bothTaxes, 136.67, ontario, 'Yes', 322.47],
  ['for Ontario, where the rent keeps its tax', bothTaxes, 136.67, ontario, 'No', 138.47],
  ['for Alberta', bothTaxes, 136.67, alberta, undefined, 124.03],
  ['for who is exempt', bothTaxes, 136.67, '', undefined, 0],
  ['of who has moved to Alberta', alberta, 124.03, ontario, undefined, 322.47],
])('a Canadian document with two taxes, %s', async (_, now, tax, next, reply, nextTax) => {
  const canada = await signInFrom(suite, 'CA');
  const customer = (taxName: string) => addContact(suite.records, canada, { name: 'Cora', canadianDefaultSalesTaxRate: taxNamed(taxName)?.code }) as Contact;
  // 12 % of 180.55 is 21.67 and 5 % of 2300 is 115, together 136.67. In Ontario all 2480.55 bear
  // 13 %, which is 322.47. If the rent keeps its 5 %, it is 23.47 + 115 = 138.47. In Alberta 5 %
  // of everything is 124.03, and there the rent already bears the right tax, so nothing is asked.
  const { presenter, state, atRest } = editor({
    document: { contact: customer(now), salesInvoiceItems: [taxedLine(bothTaxes, 180.55), taxedLine(alberta, 2300)] },
  });
  if (now === alberta) await answer('Yes');
  await atRest();
  const taxed = () => Math.round(state().summary.taxAmount * 100) / 100;
  expect([taxed(), screen.queryByRole('alertdialog')]).toEqual([tax, null]);
  presenter.setContact(customer(next));
  if (reply) await answer(reply);
  await atRest();
  expect(taxed()).toBe(nextTax);
});

// The change is made to the stored record after the editor took its clone, as if by a colleague.
// The first save compares the two, stops, and shows 13 in place of 5. Only the next one sends the
// invoice, so the user has seen the amount that is charged.
test("a Canadian customer's new province is told, and its tax seen, before an invoice is saved that was open meanwhile", async () => {
  const canada = await signInFrom(suite, 'CA');
  const stored = addContact(suite.records, canada, { name: 'Cora', canadianDefaultSalesTaxRate: taxNamed(alberta)?.code });
  const { presenter, save, atRest, state, onSaved } = editor();
  presenter.setContact(structuredClone(stored) as Contact);
  await atRest();
  presenter.addLines([taxedLine(alberta, 100)]);
  Object.assign(contactsOf(suite.records, canada).find(stored.id) ?? {}, { canadianDefaultSalesTaxRate: taxNamed(ontario)?.code });
  void save();
  expect(await answer('OK')).toContain('tax details of Cora');
  expect([onSaved.mock.calls.length, state().summary.taxAmount]).toEqual([0, 13]);
  await save();
  expect(newest()).toMatchObject({ taxAmount: 13 });
});

// 5,090 net. What is typed or chosen for a line, and what is stored, stays.
test.each<[string, country: string, before: string, today: string, more: OpenedDocument, answer: string | undefined, asked: string, tax: number]>([
  ['a rate and its code', 'IN', 'GST 5%', 'GST 12%', {}, 'Yes', 'Pump: 12%, HSN code 6206 (was 5%, HSN code 6205)', 610.8],
  ['what was agreed upon', 'IN', 'GST 5%', 'GST 12%', { isPartialInvoice: true }, 'No', 'Pump: 12%', 254.5],
  ['an exemption', 'IN', 'GST 5%', '', {}, 'Yes', 'Pump: Exempt from GST', 0],
  ['a draft', 'IN', 'GST 5%', 'GST 12%', { cells: {} }, 'Yes', 'Pump: 12%', 610.8],
  ['a stored invoice', 'IN', 'GST 5%', 'GST 12%', { id: 9 }, undefined, '', 254.5],
  ['nothing', 'IN', 'GST 5%', 'GST 5%', {}, undefined, '', 254.5],
  ['a tax group', 'AU', 'GST 10%', 'GST 0%', {}, 'Yes', 'Pump: GST 0% (was GST 10%)', 0],
  ['a marked product', 'MY', 'Sales Tax 5%', 'Sales Tax 10%', {}, 'Yes', 'Pump: Sales Tax 10% (was Sales Tax 5%)', 509],
  ['a tax beside an excise', 'AE', 'VAT 0%', 'VAT 5%', {}, 'Yes', 'Pump: VAT 5% (was VAT 0%)', 254.5],
  ['only the year of the rate', 'SG', 'SR 8%', 'SR 9%', {}, undefined, '', 458.1],
  ['a tax that has a year', 'SG', 'ZR 0%', 'SR 8%', {}, 'Yes', 'Pump: SR ', 458.1],
])("a product's tax has changed since the source of a new document: %s (%s)", async (_, country, before, today, more, reply, asked, tax) => {
  const tenant = await signInFrom(suite, country);
  const isExempt = !today;
  const line = { ...taxedLine(before, 5090), productName: 'Pump', exemptedMalaysia: true, hsnOrSacCode: '6205' };
  const { taxRate: rate = 0, productCode } = line;
  // An Indian line holds its rate as two halves and has no rate of its own, so 5 % is 2.5 and 2.5.
  // The comparison with the product's tax has to work with this form too.
  if (country === 'IN') Object.assign(line, { cgstRate: rate / 2, sgstRate: rate / 2, taxRate: undefined });
  const product = productsOf(suite.records, tenant).find(productCode);
  const hsnOrSacCode = before === today ? '6205' : '6206';
  // Changes the product after the line was made, which is the difference the editor has to find.
  // An exemption is expressed by the preference, not by a rate of 0. The HSN code changes along
  // with the tax, and where the tax is the same it stays too.
  Object.assign(product ?? {}, { salesTaxCode: taxNamed(today)?.code, exemptedMalaysia: true, taxPreference: !isExempt, hsnOrSacCode });
  const contact = addContact(suite.records, tenant, { name: 'Lavoie' }) as Contact;
  const { presenter, state, save, atRest } = editor({ document: { contact, contactCode: contact.code, salesInvoiceItems: [line], ...more } });
  if (reply) expect(await answer(reply)).toContain(asked);
  await atRest();
  // 5 % of 5090 is 254.50, 12 % is 610.80 and 10 % is 509. In Singapore the result is 458.10, so 9
  // %, even where the product is set to the 8 % tax: the date decides the rate, and a change of
  // year alone is made without asking.
  expect([state().summary.taxAmount, screen.queryByRole('alertdialog')]).toEqual([tax, null]);
  expect(suite.sent('POST v1/products').length).toBeLessThan(2);
  if (reply !== 'Yes' || isExempt) return;

  // Chosen by hand, it is no longer the product's.
  const [first = {}] = state().lines;
  presenter.putLine(changeLine(first, { tax: taxNamed(before) }, { side: 'SALES' }));
  await atRest();
  expect(state().summary.taxAmount).toBe((5090 * rate) / 100);
  await save(true);
  const cells = drafts().rows.at(-1)?.cells;
  // The mark of a choice by hand is taken off the line on purpose. That the reopened draft keeps
  // the tax and asks nothing must therefore come from its cells.
  const draft = editor({ document: { contact, contactCode: contact.code, salesInvoiceItems: [{ ...state().lines[0], taxChosen: undefined }], cells } });
  await draft.atRest();
  expect([draft.state().summary.taxAmount, screen.queryByRole('alertdialog')]).toEqual([(5090 * rate) / 100, null]);
});

// The rate of 9 % became 8 % when the date went back to the last day of 2023, so the line of 100
// bears 8. The copy goes the other way: its source bore 8 and it is dated today, so it gets 9. The
// document with an id isn't touched.
test("Singapore's rate follows the date, also that of a copy, but a stored document keeps its own", async () => {
  const taxes = taxesOf(suite.records, await signInFrom(suite, 'SG')).rows;
  const taxed = (taxRate: number) => {
    const tax = taxes.find(({ name }) => name === `SR ${taxRate}%`);
    return { productCode: 'P1', productQuantity: 1, unitPrice: 100, tax, taxCode: tax?.code, taxRate, taxAmount: taxRate } as DocumentLine;
  };
  const { presenter, state } = editor();
  presenter.addLines([taxed(9)]);
  presenter.setDocDate(new Date(2023, 11, 31));
  await waitFor(() => expect(state().lines).toMatchObject([{ taxName: 'SR 8%', taxAmount: 8 }]));

  const former = { salesInvoiceItems: [taxed(8)] };
  const [copy, stored] = [editor({ document: former }), editor({ document: { ...former, id: 1 } })];
  await Promise.all([copy.atRest(), stored.atRest()]);
  expect([copy, stored].map((one) => one.state().lines[0]?.taxAmount)).toEqual([9, 8]);
});

test("a British contact's tax takes the place of the products', until one without a tax is chosen", async () => {
  await signIn(suite, 'unitedKingdom');
  const spade = lineOf('Bypass Secateurs');
  const [exported, home] = [contactNamed('Maison Verte'), contactNamed('Crescent Hotels')];
  // The taxed line brings the code of another product, so that of the spade is put back last.
  // Without it, the 20 % expected below would not be looked up for the right product.
  const untaxed = { ...spade, ...taxedLine('VAT 0%', 100), productCode: spade.productCode };
  const { presenter, state, atRest } = editor({ document: { contact: exported, salesInvoiceItems: [untaxed] } });
  // The four contacts are chosen in one editor, so each starts from the tax the one before has
  // left. The two without a tax of their own bring back the product's 20 %. The currency is set to
  // pounds for all of them, or a conversion would change the amounts.
  for (const [contact, taxAmount] of [
    [home, 20],
    [exported, 0],
    [{ ...home, ukDefaultSalesTaxRate: taxNamed('VAT 5%')?.code ?? undefined }, 5],
    [home, 20],
  ] as const) {
    presenter.setContact({ ...contact, currencyCode: 'GBP' });
    await atRest();
    expect(state().summary.taxAmount).toBe(taxAmount);
  }
});

// The vendor's tax is 20 %. Where the lines already agree with the paper's tax, it is not brought,
// even if the total is off by 0.30. A paper with zeros for both doesn't speak against it: 120.
// With prices that include tax, the total stays 100 and the tax within it is 100 − 100 / 1.2 =
// 16.67, which differs from the 5 on the paper.
test.each([
  [{ total: 100, tax: 0 }, 'VAT 0%', false, 100, undefined],
  [{ total: 0, tax: 0 }, 'VAT 0%', false, 120, undefined],
  [{ total: 105, tax: 5 }, 'VAT 0%', false, 120, 'The paper says 105.00, but these lines come to 120.00.'],
  [{ total: 105, tax: 5 }, 'VAT 5%', false, 105, undefined],
  [{ total: 105.3, tax: 5 }, 'VAT 5%', false, 105, 'The paper says 105.30, but these lines come to 105.00.'],
  [{ total: 100, tax: 5 }, 'VAT 0%', true, 100, 'Tax amount: The paper says 5.00, but these lines come to 16.67.'],
])('the vendor of a scanned British bill of %o with %s brings its tax only where the paper has another', async (paper, taxName, inclusive, total, warning) => {
  await signIn(suite, 'unitedKingdom');
  const line = taxedLine(taxName, 100);
  // The due date was printed on the bill. It has to hold although both the bill's date and the
  // vendor, with a term of its own, are set afterwards.
  const [due, lines] = ['09-04-2031', [{ ...line, totalAmount: 100 + Number(line.taxAmount), printed: true }]];
  const document = { purchaseInvoiceDueDate: due, purchaseInvoiceProducts: lines, unitPriceGstInclusive: inclusive };
  const { presenter, state, atRest } = editor({ type: Bill, document, isFromDocumentScanner: true, paper: { ...paper, due } });
  presenter.setDocDate(new Date(2031, 2, 1));
  presenter.setContact({ ...contactNamed('Crescent Hotels'), currencyCode: 'GBP', ukDefaultPurchaseTaxRate: taxNamed('VAT 20%')?.code ?? undefined });
  if (warning) expect(await readAlert()).toContain(warning);
  await atRest();
  expect(state()).toMatchObject({ summary: { totalAmount: total }, dueDate: asDay(new Date(2031, 3, 9)) });
});

test.each<[string, Partial<Paper>, warnings: string[]]>([
  ['another total', { total: 210 }, ['The paper says 210.00, but these lines come to 105.00.']],
  ['a slightly higher total', { total: 105.1 }, ['The paper says 105.10, but these lines come to 105.00.']],
  ['a rounded total', { total: 104.94 }, []],
  ['a total in whole amounts', { total: 106 }, ['The paper says 106.00, but these lines come to 105.00.']],
  ['another tax', { tax: 18 }, ['Tax amount: The paper says 18.00, but these lines come to 5.00.']],
  ['another currency', { currency: 'USD' }, ['The paper is in USD, but this document is in INR. Check “Currency” below the lines']],
  ["a currency that isn't active yet", { currency: 'EUR' }, ['activate EUR in the settings under “Currency”']],
  ['another kind of GST', { gst: 'IGST' }, ['The paper has IGST, but this document has CGST + SGST.']],
  ['another total and kind of GST', { total: 210, gst: 'IGST' }, ['missing lines before you save.\n\nThe paper has IGST']],
  ['the same', { currency: 'INR', gst: 'CGST' }, []],
])('a bill whose paper has %s is saved once the user knows', async (_, other, warnings) => {
  await signIn(suite, 'india');
  const paper = { total: 105, tax: 5, ...other };
  const { onSaved, presenter, state, atRest, save } = editor({ type: Bill, paper });
  // With a paper but no lines yet, the opening itself tells that 0.00 isn't the paper's total.
  // This message is cleared away first, as those below concern the finished bill of 105.
  expect(await answer('OK')).toContain('but these lines come to 0.00.');
  presenter.addLines([chai()]);
  presenter.setContact(contactNamed('Fort Kochi Bakery'));
  await atRest();
  // Each warning stops one save and is then known, so the save after the last goes through. Two
  // findings at once come in a single message, which is why that case has one entry. A total 0.06
  // lower counts as rounding and is taken over as the round-off, while one 0.10 higher is told.
  for (const warning of warnings) {
    void save();
    expect(await answer('OK')).toContain(warning);
    expect(onSaved).not.toHaveBeenCalled();
  }
  await save();
  expect(onSaved).toHaveBeenCalled();
  // What is only rounded is rounded as on the paper.
  expect(state().roundOff).toBe(paper.total === 104.94 ? '-0.06' : '');
});

// Three steps: 105 against 210 is told on opening; three pieces make 315, which the user hasn't
// heard about, so the save stops; back at one piece the old difference of 105 stands again, and as
// it is known, the save isn't stopped a second time.
test('what the user was told as a scanned bill opened stops its save only after a line was changed', async () => {
  await signIn(suite, 'india');
  const document = { contact: contactNamed('Fort Kochi Bakery'), purchaseInvoiceProducts: [chai({ totalAmount: 105, taxAmount: 5 })] };
  const { onSaved, presenter, state, save } = editor({ type: Bill, document, paper: { total: 210, tax: 10 } });
  expect(await answer('OK')).toContain('The paper says 210.00, but these lines come to 105.00.');
  presenter.putLine({ ...state().lines[0], productQuantity: 3 });
  void save();
  expect(await answer('OK')).toContain('but these lines come to 315.00.');
  expect(onSaved).not.toHaveBeenCalled();
  presenter.putLine({ ...state().lines[0], productQuantity: 1 });
  await save();
  expect(onSaved).toHaveBeenCalled();
});

// Thirty lines add up to 104.10 with 5.10 tax, 0.14 more than the paper, which rounding line by
// line explains. A rupee bill may differ by 0.50 in total and tax alike, also when it is entered
// abroad. The same 0.50 on a British bill is told. In the American case the total agrees, and a
// tax that can't be entered isn't mentioned.
test.each([
  ['thirty lines have rounded', 'india', { total: 103.96, tax: 4.96 }, Array.from({ length: 30 }, () => ({ totalAmount: 3.47, taxAmount: 0.17 })), undefined],
  ['an Indian vendor rounds to whole rupees', 'india', { total: 95, tax: 5 }, [{ totalAmount: 94.5, taxAmount: 4.5 }], undefined],
  ['an Indian vendor rounds abroad', 'unitedKingdom', { total: 95, tax: 5, currency: 'INR' }, [{ totalAmount: 94.5, taxAmount: 4.5 }], undefined],
  ['a British vendor asks beyond the lines', 'unitedKingdom', { total: 95, tax: 4.5 }, [{ totalAmount: 94.5, taxAmount: 4.5 }], 'says 95.00'],
  ['an American vendor asks as tax, which no purchase can bear', 'unitedStates', { total: 95, tax: 5 }, [{ totalAmount: 95 }], undefined],
] as const)('what %s is told only where the user can do something about it', async (_, business, paper, lines, warning) => {
  await signIn(suite, business);
  const told = expect(otherTotal(paper, [...lines]));
  if (warning) told.toContain(warning);
  else told.toBeUndefined();
  // Rounded by hand, or by the organisation's rule, the total is the paper's.
  if (warning) expect(otherTotal(paper, [...lines], { roundOff: '0.5' })).toBeUndefined();
});

// A paper with negative amounts takes money off, so comparing it with lines of the same size
// wouldn't help. The message names the kind of document to make instead.
test('a credit note is told to be none of the bills', () => {
  expect(otherTotal({ total: -105, tax: -5 }, [{ totalAmount: 105, taxAmount: 5 }])).toContain('Record it as a debit note');
});

// The vendor ships from the organisation's own state, which gives CGST and SGST, while the paper
// has IGST. Handing the vendor back unchanged leaves the conflict, so the message returns. With a
// shipping address elsewhere the line bears 5 of IGST and the save goes through. The due date set
// by hand must survive both updates.
test('the message about another kind of GST leads to the vendor, whose new address changes it', async () => {
  await signIn(suite, 'india');
  const vendor = contactNamed('Fort Kochi Bakery');
  const document = { contact: vendor, purchaseInvoiceProducts: [chai({ totalAmount: 105, taxAmount: 5 })] };
  const { onSaved, presenter, state, save } = editor({ type: Bill, document, paper: { total: 105, tax: 5, gst: 'IGST' } });
  const dueDate = new Date(2031, 0, 1);
  presenter.change({ dueDate });
  void save();
  const first = await openContact('Edit contact');
  expect(first.contactCode).toBe(vendor.code);
  // Its billing address decides nothing.
  first.onContactUpdate?.(vendor as StoredContact);
  void save();
  const { onContactUpdate } = await openContact('Edit contact');
  onContactUpdate?.({ ...vendor, shippingAddress: contactNamed('Bandra Book Cafe').shippingAddress } as StoredContact);
  await save();
  expect(onSaved).toHaveBeenCalledOnce();
  expect(state()).toMatchObject({ lines: [{ igstAmount: 5 }], dueDate });
});

test("a save right after the choice of the vendor, whose tax and term come late, is stopped where the paper has another tax; the paper's term counts", async () => {
  await signIn(suite, 'unitedKingdom');
  const document = { purchaseInvoiceDate: '15-01-2026', purchaseInvoiceProducts: [{ ...taxedLine('VAT 0%', 100), totalAmount: 100, printed: true }] };
  // The paper gives a term of 10 days and no due date, so the due date is counted from the date
  // that the user sets, 20 January, and not from the one scanned. That makes 30 January, whatever
  // term the vendor has.
  const { presenter, state, onSaved, save } = editor({ type: Bill, document, isFromDocumentScanner: true, paper: { total: 105, tax: 5, termDays: 10 } });
  presenter.setDocDate(new Date(2026, 0, 20));
  presenter.setContact({ ...contactNamed('Crescent Hotels'), currencyCode: 'GBP', ukDefaultPurchaseTaxRate: taxNamed('VAT 20%')?.code ?? undefined });
  // Called while the vendor's tax is still on its way. Saving the lines as they stand would record
  // 100, so the save first lets the 20 % arrive, finds 120 against the paper's 105, and stops
  // once.
  await save();
  expect(await readAlert()).toContain('The paper says 105.00, but these lines come to 120.00.');
  expect(onSaved).not.toHaveBeenCalled();
  await save();
  expect(onSaved).toHaveBeenCalled();
  expect(state().dueDate).toEqual(getDatePlusDays(new Date(2026, 0, 20), 10));
});

// The prices include tax, so the totals stay and just the part that is tax moves: 3 − 3 / 1.2 =
// 0.50, and 11.50 − 11.50 / 1.15 = 1.50. At Ontario's 13 % the latter would be 1.32, a difference
// of 0.18 that might pass for rounding. The vendor must still bring its tax.
test.each([
  ['UK', 'VAT 0%', 'VAT 20%', 3, 0.5],
  ['CA', ontario, 'HST 15%', 11.5, 1.5],
])('in %s the vendor of a coffee with %s brings the %s of its receipt, however little that changes', async (country, taxName, due, total, tax) => {
  await signInFrom(suite, country);
  const line = { ...taxedLine(taxName, total), totalAmount: total, printed: true };
  const document = { purchaseInvoiceProducts: [line], unitPriceGstInclusive: true };
  const { presenter, state, atRest } = editor({ type: Bill, document, isFromDocumentScanner: true, paper: { total, tax } });
  const code = taxNamed(due)?.code ?? undefined;
  presenter.setContact({ code: 'V1', name: 'Luna', ukDefaultPurchaseTaxRate: code, canadianDefaultPurchaseTaxRate: code });
  await atRest();
  expect(state().summary).toMatchObject({ totalAmount: total, taxAmount: tax });
});

test('the vendor of a bill without tax that was scanned into a draft brings none either, and changes no printed price or day and no typed round-off; nothing is asked', async () => {
  await signIn(suite, 'unitedKingdom');
  const contact = { ...contactNamed('Severn Landscapes'), currencyCode: 'GBP' };
  const [due, lines] = ['09-04-2031', [{ ...taxedLine('VAT 0%', 100), totalAmount: 100 }]];
  const document = { contact, purchaseInvoiceDueDate: due, purchaseInvoiceProducts: lines };
  // In a draft the paper's figures come from the picture in its cells and not from a parameter.
  // They have to protect the printed amounts in the same way: the line stays at 100 although the
  // next vendor has another currency, and the due date ignores the new bill date.
  const draftCells = { picture: { relativePath: 'page', name: 'page.png', paper: { total: 100, tax: 0, due } } };
  const { presenter, state, atRest } = editor({ type: Bill, document, recordId: '1', draftCells });
  await atRest();
  presenter.setRoundOff('-0.4');
  presenter.setContact({ ...contact, code: contactNamed('Stoke Terracotta').code, currencyCode: 'USD' });
  presenter.setDocDate(new Date(2031, 2, 1));
  await atRest();
  expect(state()).toMatchObject({ summary: { totalAmount: 100 }, roundOff: '-0.4', dueDate: asDay(new Date(2031, 3, 9)) });
  const typed = new Date(2031, 4, 1);
  // A date typed by the user takes the place of the printed one, and changing the bill's date
  // again must move neither.
  presenter.setDueDate(typed);
  presenter.setDocDate(new Date(2031, 2, 2));
  await atRest();
  expect(state().dueDate).toBe(typed);
});

// The first two papers have a total that the lines nearly reach, so the price stays 100 in the new
// currency. The lines of 105 come to 105.10 with TCS; −0.05 gives the paper's 105.05, while 106 is
// too far away and the usual rounding gives 105. With a total of 0 nothing is printed to hold on
// to: the 100 rupees become 1.17 dollars, with tax 1.23, rounded to 1.
test.each([
  [105.05, 100, '-0.05'],
  [106, 100, '-0.1'],
  [0, 1.17, '-0.23'],
])(
  'with a total of %d on its page, the draft of a scan has a price of %d and is rounded by %s in the currency of another vendor',
  async (total, price, roundOff) => {
    await signIn(suite, 'india');
    const contact = { ...contactNamed('Fort Kochi Bakery'), currencyCode: 'INR' };
    const draftCells = { picture: { relativePath: 'page', name: 'page.png', paper: { total, tax: 0 } } };
    const { presenter, state, atRest } = editor({ type: Bill, document: { contact, purchaseInvoiceProducts: [chai()] }, recordId: '1', draftCells });
    // The paper's total holds it.
    presenter.setTcsRate({ id: 3, ratePercentage: 0.1 } as TcsRate);
    await atRest();
    presenter.setContact({ ...contact, code: contactNamed('Bandra Book Cafe').code, currencyCode: 'USD' });
    await atRest();
    expect(state()).toMatchObject({ lines: [{ unitPrice: price }], roundOff });
  },
);

test('a contact of which only the name is known starts with the mandatory fields too', async () => {
  await signIn(suite, 'india');
  const region = { code: 'region', label: 'Region', fieldType: 'TEXT', defaultValue: 'North', mandatory: true, modules: ['CONTACT'] };
  addCustomField(suite.records, tenantId(), region);
  // No form is shown for such a contact, so nobody could fill in a mandatory field. It is sent
  // with the field's default value instead.
  editor().presenter.addNewContact('Ann');
  await waitFor(() => expect(suite.sent(/^POST v1.contacts/).at(-1)?.body).toMatchObject({ name: 'Ann', customField: [{ code: 'region', value: 'North' }] }));
});

// The new contact has no tax and the line none either. The tax entered in the form comes back
// through onContactUpdate, and the open document must follow it at once: 13 % of 100.
test('a Canadian contact of which only the name is known gets its tax at once, in its form', async () => {
  await signInFrom(suite, 'CA');
  const { presenter, state, atRest } = editor({ document: { salesInvoiceItems: [taxedLine('', 100)] } });
  presenter.addNewContact('Jean Roy');
  const { message, contactCode, onContactUpdate } = await openContact('Yes');
  expect(message).toContain('Jean Roy has no tax yet');
  const contact = state().contact as StoredContact;
  expect(contactCode).toBe(contact.code);
  onContactUpdate?.({ ...contact, canadianDefaultSalesTaxRate: taxNamed(ontario)?.code ?? undefined });
  await atRest();
  expect(state().summary.taxAmount).toBe(13);
});

// The depot lies in another state than the customer, so its choice turns the two halves of GST
// into IGST. The stored document gets the same fields as it opens and must stay as it is. TCS is
// worked out on the amount with tax: 2 % of 105 is 2.10. Emptying the field brings back the former
// address and with it the two halves.
test('a location moves the organisation to its state until it is taken back, but not when a stored document opens; TCS comes on top', async () => {
  await signIn(suite, 'india');
  suite.failNext(/dimension\/location/, { status: 200, body: [{ label: 'Depot', locationDetails: { address: { state: 'Goa' } } }] });
  const fields = [{ code: 'L', label: 'LOCATION', value: 'Depot' }];
  const document = { contact: contactNamed('Fort Kochi Bakery'), shipTo: { state: 'Kerala' }, salesInvoiceItems: [chai()] };
  const [stored, fresh] = [editor({ document: { ...document, id: 1 } }), editor({ document })];
  for (const { presenter } of [stored, fresh]) presenter.setCustomFields(fields);
  fresh.presenter.setTcsRate({ id: 3, ratePercentage: 2 } as TcsRate);
  await fresh.save();
  expect(stored.state().lines).toMatchObject([{ cgstRate: 2.5 }]);
  expect(bodies(/^POST v1\/invoices\/sales/)).toMatchObject([
    { shipFrom: { state: 'Goa' }, tcsRateId: 3, tcsAmount: 2.1, salesInvoiceItems: [{ igstAmount: 5 }] },
  ]);

  fresh.presenter.setFieldDefinitions([]);
  fresh.presenter.setCustomFields([{ code: 'L', label: 'LOCATION', value: '' }]);
  await fresh.atRest();
  expect(fresh.state()).toMatchObject({ shippingAddressOrg: { state: 'Kerala' }, lines: [{ cgstRate: 2.5 }] });
});

// Here shipTo is the customer's address in Goa, and the organisation's own stands in billTo. Tax
// must be judged by billTo: the vendor is in the same state, so the IGST of the source becomes two
// halves. A reopened order has to draw the same distinction, and a location moves the billing
// address while the goods still go to Goa.
test('a drop-ship order goes to the customer, and is taxed where the organisation is, also when it is opened again', async () => {
  await signIn(suite, 'india');
  suite.failNext(/dimension\/location/, { status: 200, body: [{ label: 'Depot', locationDetails: { address: { state: 'Tamil Nadu' } } }] });
  const [shipTo, billTo] = [{ address1: '1 Beach Road', state: 'Goa' }, TokenManager.shared().getFirstBillingAddress()];
  const purchaseOrderItems = [chai({ igstRate: 5, cgstRate: undefined, sgstRate: undefined })];
  const type = AppModules.PurchaseOrder;
  const { presenter, save, atRest } = editor({ type, document: { shipTo, billTo, purchaseOrderItems, dropShip: true } });
  presenter.setContact(contactNamed('Fort Kochi Bakery'));
  await save();
  const [body] = bodies(/^POST v1\/orders\/purchase/);
  expect(body).toMatchObject({ shipTo, placeOfSupply: billTo?.state, purchaseOrderItems: [{ cgstRate: 2.5, sgstRate: 2.5 }] });
  expect(editor({ type, document: { ...body, id: 1 } }).presenter.lineParams().shippingAddressOrg).toEqual(billTo);

  presenter.setFieldDefinitions([]);
  presenter.setCustomFields([{ code: 'L', label: 'LOCATION', value: 'Depot' }]);
  await atRest();
  expect(presenter.state.get()).toMatchObject({ shippingAddressOrg: shipTo, billingAddressOrg: { state: 'Tamil Nadu' }, lines: [{ igstRate: 5 }] });
});

/**
 * Stands for a document made from another one. The rules look at these links to decide what is
 * bound to the source.
 */
const linkedDocuments = [{ documentSequenceCode: 'QU-1' }];
test.each<[string, BusinessDocument, boolean[]]>([
  ['a new document', {}, [true, true, true]],
  ['a stored one', { id: 1 }, [false, true, true]],
  ['a converted one', { linkedDocuments }, [false, false, false]],
  ['a partial one', { linkedDocuments, isPartialInvoice: true }, [false, true, false]],
  ['a drop shipment', { linkedDocuments, dropShip: true }, [true, false, true]],
])('contact, lines and currency of %s', (_, document, expected) => {
  // The three values are customer, lines and currency, in this order. A document bound to its
  // source allows none of them; a partial one lets the lines change, as not all of them need to be
  // invoiced. A drop shipment is the reverse: its lines are fixed, but the customer is still to be
  // chosen.
  const { canChangeCustomer, canChangeItems, canChangeCurrency } = rulesOf({ type: SalesInvoice, document });
  expect([canChangeCustomer, canChangeItems, canChangeCurrency]).toEqual(expected);
});

test('the bill of a drop shipment is bound to its order like any other', () => {
  expect(rulesOf({ type: Bill, document: { linkedDocuments, dropShip: true } })).toMatchObject({ isDropShip: false, canChangeCustomer: false });
});

test.each(Object.values(documentDesigns))(
  'the form of $linesKey asks for a contact and a line, and before it is left',
  async ({ type: documentType, draftText }) => {
    await signIn(suite, 'india');
    openPicker('AddDocumentScreen', { type: documentType });
    const save = async () => {
      await tap('actionsHeaderRightButtonAction');
      await screen.findByTestId('documentButtonAction');
      expect(!!screen.queryByTestId('draftButtonAction')).toBe(!!draftText);
      await tap('documentButtonAction');
      return readAlert();
    };
    // The number arrives after the form has been drawn. Saving before that could bring up a
    // message about the number instead of the one that is expected.
    await waitFor(() => expect(shown('textInputViewDocumentCode')).not.toBe(''));
    if (documentType === SalesInvoice) expect(await save()).toContain('contact');
    else {
      fireEvent.focus(screen.getByTestId('contactField'));
      await type('contactField', 'Fort');
      fireEvent.click(await screen.findByText('Kochi Bakery', { exact: false }));
      expect(await save()).toContain(draftText ? 'product' : 'account');
    }
    // Makes the form differ from what was opened, so that leaving it asks first. Without a change
    // it would close without a question, as the next test shows.
    await type('remarkTextInput', 'By Friday');
    await tap('actionsHeaderLeftButtonAction');
    await answer('Yes');
    await waitFor(() => expect(topRoute()).toBe('Home'));
  },
);

test.each(['typed', 'picked'])('a draft opens with its %s number, and is left without a question', async (how) => {
  await signIn(suite, 'india');
  // Gives MINE-1 as the first number: the prefix, its separator and a counter of one digit. The
  // typed and the picked draft thus show the same text, one from its own number and the other from
  // its format.
  const format = { module: 'SELL', application: 'ERP', prefix: 'MINE', prefixSeparator: '-', sequenceLength: 1 } as const;
  const { data } = await new CustomSequenceRepository().saveSequenceFormatSave(format);
  const document = how === 'typed' ? { documentSequenceCode: 'MINE-1' } : { sequenceFormat: (data as SequenceFormat).id };
  openPicker('AddDocumentScreen', { type: SalesInvoice, document, recordId: 'draft' });
  await waitFor(() => expect(shown('textInputViewDocumentCode')).toBe('MINE-1'));
  // Confirmed as it stands, a date is no change.
  await tap('inputItemClickableActionSelectDate', 'datePickerConfirm', 'actionsHeaderLeftButtonAction');
  await waitFor(() => expect(topRoute()).toBe('Home'));
});

test('no line is drawn again while the memo or the number is typed', async () => {
  await signIn(suite, 'india');
  // Counts the drawings of the lines indirectly: without a productName, a line has to read the
  // name from its product in order to show it. Any copying of the product would count too. The
  // counter is cleared after the first drawing, so a single read while typing fails the test.
  const nameRead = vi.fn(() => 'Tea');
  const product = Object.defineProperty({ ...chai().product }, 'name', { get: nameRead }) as DocumentLine['product'];
  const salesInvoiceItems = Array.from({ length: 3 }, () => chai({ product, productName: undefined }));
  openPicker('AddDocumentScreen', { type: SalesInvoice, document: { salesInvoiceItems } });
  await waitFor(() => expect(shown('textInputViewDocumentCode')).not.toBe(''));
  expect(screen.getAllByText('Tea')).toHaveLength(3);
  nameRead.mockClear();
  await type('remarkTextInput', 'By Friday');
  await type('textInputViewDocumentCode', 'A-1');
  expect([shown('remarkTextInput'), nameRead.mock.calls]).toEqual(['By Friday', []]);
});
