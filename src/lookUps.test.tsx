/*
 * Sends a table of cases through one test, where a row names the user, the request to fail, the
 * way to fill the form, the taps that save it and the body that must go out. The failure is set up
 * after the sign-in and before `fill`, so it strikes while the form opens and, unless the row is
 * marked `awaited`, once more at the first save. The fill functions put their own taxes, fields,
 * contacts or products into the suite's records for the signed-in tenant, which is why they run
 * inside the test. Many rows are built so that a guess would show, with old values that differ
 * from the ones to be looked up.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { type DemoPersonName, people } from '@/../suite/demo/demo';
import { productNamed } from '@/../suite/demo/products';
import { addContact, contactsOf } from '@/../suite/engines/contacts';
import { addCustomField, locationsOf } from '@/../suite/engines/customFields';
import { productsOf } from '@/../suite/engines/products';
import { found } from '@/../suite/engines/refusal';
import { requestsEnd } from '@/../suite/openRequests';
import { taxNamed } from '@/../suite/reference/taxes';
import { answer, isAt, opener, pause, rightButton, tap, type } from '@/../suite/steps';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import { TokenManager } from '@/core/session/TokenManager';
import { journalStackScreens } from '@/features/accounting/routes';
import type { Contact } from '@/features/contacts/data/Contact';
import { crmContactScreens, formScreens } from '@/features/crm/routes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { claimScreens } from '@/features/expenseClaims/routes';
import { paymentScreens } from '@/features/payments/routes';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import { productFormScreens } from '@/features/product/routes';
import { shopScreens } from '@/features/shop/routes';

const { suite } = useSuite();
const open = await opener({
  ...claimScreens,
  ...crmContactScreens,
  ...formScreens,
  ...journalStackScreens,
  ...paymentScreens,
  ...productFormScreens,
  ...documentEditorScreens,
  // An empty screen in place of the viewer, so a form that moves on to it draws nothing there and
  // causes no further requests.
  ViewDocumentScreen: () => null,
  ...shopScreens,
});
/**
 * A function, because the tenant is known only after the sign-in of the test that is running.
 */
const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);
const rowsOf = (collection: string) => suite.records.collection(collection, tenantId()).rows;

/**
 * Opens the deal form with a callback that does nothing and fills in a name and a person. `start`
 * can preset a pipeline and a stage.
 */
async function openDeal(start: object = {}) {
  open('CreateNewDeal', { ...start, onDealUpdate() {} });
  await act(() => requestsEnd());
  // The alert is answered if the failed request has already brought it up by now. The requests
  // must have ended first, or an alert could still appear after this look.
  if (screen.queryByText('Out of order.')) await answer('Out of order.');
  await type('dealName', 'Tea van');
  await tap('person', 'Divya Rao');
}

const checkBudget = 'POST v1/account/budgeting/check-budget-limit-exceed';

/** A drop-down that budgets are kept by, and what a record holds of it. */
function branchOf(module: string) {
  // Registers the definition with the suite as a side effect and returns the matching value for a
  // record. It has to run before the form opens. The record holds a list of fields, while the
  // budget check is expected to send them by code, as in { branch: 'Kochi' }.
  addCustomField(suite.records, tenantId(), { code: 'branch', label: 'Branch', fieldType: 'DROPDOWN', modules: [module], attributes: [{ value: 'Kochi' }] });
  return { customField: [{ code: 'branch', label: 'Branch', value: 'Kochi', module }] };
}

/**
 * Saving a document takes two taps: the button, then the choice to save it as a document and not
 * as a draft.
 */
const asDocument = [rightButton, 'documentButtonAction'];
/**
 * The dots stand in for slashes, which would need escaping in a pattern.
 */
const invoicing = /^POST v1.invoices.sales/;

/**
 * Opens the editor with a single line of 1 × 100, so a tax amount equals its percentage: 9% gives
 * 9. The line shares the document's id, which is undefined for a new invoice or a copy. Fields in
 * `line` override the defaults.
 */
async function openInvoice(document: BusinessDocument, line: object = {}) {
  const salesInvoiceItems = [{ id: document.id, productCode: 'P1', productQuantity: 1, unitPrice: 100, ...line }];
  open('AddDocumentScreen', { type: AppModules.SalesInvoice, document: { ...document, salesInvoiceItems } });
  await isAt('AddDocumentScreen');
}

/**
 * Gives the tax in each form that a line carries it: the object, its code, its rate, and once more
 * on the product. Spread into a line, it makes an invoice that was written with this tax.
 */
function taxedBy(name: string) {
  const tax = taxNamed(suite.records, tenantId(), name);
  return { tax, taxCode: tax.code, taxRate: tax.percent, product: { tax } };
}

const keralan = () => contactsOf(suite.records, tenantId()).rows.find(({ name }) => name === 'Fort Kochi Bakery') as Contact;

/** An invoice within Kerala, whose organisation sells from a depot in Goa unless another place is chosen. */
async function openInvoiceFromDepot() {
  const location = { code: 'location', label: 'LOCATION', fieldType: 'DROPDOWN', defaultValue: 'Depot', attributes: [{ value: 'Depot' }] };
  addCustomField(suite.records, tenantId(), { ...location, modules: ['INVOICE'] });
  // The label equals the field's default value. The definitions supply 'Depot' and the locations
  // supply its state, so the invoice needs both lookups to arrive at Goa.
  locationsOf(suite.records, tenantId()).add({ label: 'Depot', locationDetails: { address: { state: 'Goa' } } });
  // The line comes in split for a sale within one state, 2.5 + 2.5. From Goa to Kerala the same 5%
  // has to become one IGST amount, which is 5 on 100.
  await openInvoice({ contact: keralan(), shipTo: { state: 'Kerala' } }, { ...taxedBy('GST 5%'), cgstRate: 2.5, sgstRate: 2.5 });
}
const soldFromDepot = { shipFrom: { state: 'Goa' }, salesInvoiceItems: [{ igstAmount: 5 }] };

interface Case {
  /** One of the demo, or the owner of a new organisation in a country. */
  as: DemoPersonName | 'SG' | 'AU';
  /** The one request that fails, at first and at the first save. */
  fails: string | RegExp;
  /** The save can do without it, so it fails only at first. */
  awaited?: true;
  /** Opens the form, and fills it in. */
  fill(): Promise<unknown>;
  /** What is tapped to save it, one after the other. */
  save?: string | string[];
  /** Only this may go out, and only once the request has succeeded. */
  /** The question that its answer brings up beside the save; yes. */
  asks?: string;
  /**
   * Used twice: nothing matching it may have been sent after the failed save, and the last match
   * after the next save must carry `body`.
   */
  sends: string | RegExp;
  /**
   * Matched in part, so the request may hold further fields. Matchers such as expect.any stand
   * where the value depends on the suite's records.
   */
  body: object;
}

const cases: Record<string, Case> = {
  "the custom fields' definitions, behind an expense with a budget by branch": {
    as: 'india',
    fails: /module=EXPENSE/,
    async fill() {
      // Object.assign writes the custom field into the stored row itself, so the details screen
      // finds it when it loads the expense by its code.
      const expense = Object.assign(rowsOf('payments/make').find(({ memo }) => memo === 'Printer ink') ?? { code: '' }, branchOf('EXPENSE'));
      open('ExpenseDetailsScreen', { documentCode: String(expense.code) });
      await isAt('ExpenseDetailsScreen');
      // The details screen and the form use the same button id. This tap opens the form, and the
      // test's later taps save it.
      await tap(rightButton);
      await isAt('AddExpenseDepositStack');
    },
    sends: checkBudget,
    body: { customField: { branch: 'Kochi' } },
  },
  "the custom fields' definitions, behind a journal with a budget by branch": {
    as: 'india',
    fails: /module=JOURNAL/,
    async fill() {
      // One debit and one credit of 5 keep the journal balanced, so the budget check is what the
      // save gets to.
      const lineItems = ['DEBIT', 'CREDIT'].map((cdType) => ({ accountCode: cdType, accountName: cdType, amount: 5, cdType }));
      open('CreateJournalScreen', { journalEntryToDisplay: { id: 1, lineItems, ...branchOf('JOURNAL') } as never });
      await isAt('CreateJournalScreen');
    },
    sends: checkBudget,
    body: { customField: { branch: 'Kochi' } },
  },
  "the employer's currency, behind a claim": {
    as: 'employee',
    fails: 'people/tenants',
    async fill() {
      const session = TokenManager.shared();
      // Drops the employer's record that the session holds, so the form has to ask for it. The
      // currency is changed after the sign-in, so a value remembered from before would show up in
      // the claim as something other than SGD.
      session.setPeopleTenant(undefined);
      suite.organisations.get(Number(session.getSelectedTenant()?.id)).currency = 'SGD';
      open('MultipleManualEntryScreen', { isAdmin: false, submitted() {} });
      await type('textInputViewClaimMerchant0', 'Cabs');
      await type('textInputViewClaimAmount0', '12');
    },
    sends: 'POST v1/expenses/multi',
    body: { expneses: [{ merchant: 'Cabs', currency: 'SGD' }] },
  },
  "the shop's categories, behind a new product that was given none": {
    as: 'india',
    fails: 'shop/categories',
    async fill() {
      // No category is chosen on the form, yet the body must contain exactly one code, which can
      // come only from the lookup.
      open('SaveShopProductStack', { image: { uri: 'data:image/png,100x100', fileName: 'cup.png', fileSize: 10, width: 100, height: 100 } });
      await type('textInputViewProductName', 'Kulhad');
      await type('textInputViewPrice', '90');
    },
    sends: 'POST v1/shop/products',
    body: { product: { name: 'Kulhad', categoryCodes: [expect.any(String)] } },
  },
  'the colleagues, behind a new deal that belongs to an administrator': {
    as: 'india',
    fails: 'crm/users',
    awaited: true,
    fill: () => openDeal(),
    sends: 'POST v1/crm/deals',
    body: { name: 'Tea van', owner_id: expect.any(Number) },
  },
  "a pipeline's stages, behind a deal that begins as won": {
    as: 'india',
    fails: /GET v1.crm.deals.pipelines.1/,
    // The stage is found by pipeline as well as by name, since other pipelines may have a stage
    // called 'Won' too. The form is given just its id and title, so the status of 1 has to come
    // from the stages looked up.
    async fill() {
      const { id } = rowsOf('stages').find((stage) => 'pipeline_id' in stage && stage.pipeline_id === 1 && stage.name === 'Won') ?? {};
      await openDeal({ pipelineToConsider: { id: 1, title: 'Events' }, pipelineStageToConsider: { id: Number(id), title: 'Won' } });
    },
    sends: 'POST v1/crm/deals',
    body: { name: 'Tea van', status: 1 },
  },
  'the lists, behind a new CRM contact with its owner and label': {
    as: 'india',
    fails: 'contacts/labels',
    awaited: true,
    async fill() {
      open('CreateContactScreen');
      // The failure shows as soon as the form opens. As the row is `awaited`, the request succeeds
      // when it is next made, and the save can fill in the owner and the label.
      await answer('Out of order.');
      await type('contactName', 'Ravi');
    },
    sends: 'POST v1/crm/contacts',
    body: { name: 'Ravi', owner_id: expect.any(Number), label_id: expect.any(Number) },
  },
  'the usual accounts of an adjustment of the input tax credit': {
    as: 'india',
    fails: /query=name=ITC/,
    async fill() {
      const { productId } = productNamed(suite.records, tenantId(), 'Banana Chips 200 g');
      // Loads the product through the repository, so the screen receives it in the shape that the
      // repository delivers.
      const { data } = await new ProductRepository().getProductsWithTaxAndAccount(productId);
      open('ProductDetailScreen', { viewType: 'VIEW', product: data ?? undefined });
      // The header button first turns the view into a form. The same button saves it later, which
      // is why `save` names it again.
      await tap('productDetailScreenActionsHeaderRightButtonAction', 'itcAdjustmentSelectTextAction', 'ITC is blocked');
    },
    save: 'productDetailScreenActionsHeaderRightButtonAction',
    sends: /PUT v1.products/,
    body: { itcAdjustment: 'ITC_IS_BLOCKED', glAccountCode: expect.any(String) },
  },
  "the contact's tax, behind an invoice to a zero-rated customer": {
    as: 'unitedKingdom',
    fails: 'POST v1/taxes/codes',
    async fill() {
      // The contact's own tax is 0%, while the line opens with 20%. An amount of 0 shows that the
      // contact's tax was applied, where keeping the line's would give 20.
      addContact(suite.records, tenantId(), { name: 'Hospice', ukDefaultSalesTaxRate: taxedBy('VAT 0%').taxCode });
      await openInvoice({}, taxedBy('VAT 20%'));
      fireEvent.focus(screen.getByTestId('contactField'));
      await type('contactField', 'Hospice');
      fireEvent.click(await screen.findByText('Hospice'));
    },
    save: asDocument,
    sends: invoicing,
    body: { taxAmount: 0 },
  },
  "Singapore's taxes, behind the copy of an old invoice": {
    as: 'SG',
    fails: /^GET v1.taxes/,
    // The copied line still has 8%. The expected 9 on 100 is the rate in Singapore's current
    // taxes, so keeping the old line would be noticed.
    fill: () => openInvoice({ contact: addContact(suite.records, tenantId(), { name: 'Raffles' }) as Contact }, taxedBy('SR 8%')),
    save: asDocument,
    sends: invoicing,
    body: { taxAmount: 9 },
  },
  "the product's tax, behind the copy of an old invoice": {
    as: 'AU',
    fails: /^POST v1.products.*details/,
    async fill() {
      const { code: salesTaxCode } = taxNamed(suite.records, tenantId(), 'GST 0%');
      // The code P1 is the one that openInvoice puts on the line, which ties the line to this
      // product. The product now has 0% while the line says 10%, hence the question before the
      // amount may drop from 10 to 0.
      productsOf(suite.records, tenantId()).add({ code: 'P1', productId: 'P1', name: 'Milk', salesTaxCode } as never);
      await openInvoice({ contact: addContact(suite.records, tenantId(), { name: 'Coles' }) as Contact }, taxedBy('GST 10%'));
    },
    save: asDocument,
    asks: 'GST 0% (was GST 10%)',
    sends: invoicing,
    body: { taxAmount: 0 },
  },
  "the custom fields' definitions, behind an invoice that is sent from another state": {
    as: 'india',
    fails: /module=INVOICE/,
    fill: openInvoiceFromDepot,
    save: asDocument,
    sends: invoicing,
    body: soldFromDepot,
  },
  'the locations, behind an invoice that is sent from another state': {
    as: 'india',
    fails: 'dimension/location',
    fill: openInvoiceFromDepot,
    save: asDocument,
    sends: invoicing,
    body: soldFromDepot,
  },
  "the customer's payment term, behind a stored invoice whose date is changed": {
    as: 'india',
    fails: 'contacts/paymentTerms',
    async fill() {
      // An id makes this a stored invoice, so it is saved with PUT. The due date must follow the
      // typed date by 15 days, 1 May to 16 May, and that span has to come from the payment term
      // looked up by its code.
      await openInvoice({ id: 9, contact: { ...keralan(), paymentTermCode: '3' } });
      await tap('inputItemClickableActionSelectDate');
      await type('datePickerInput', '2026-05-01');
      await tap('Confirm');
    },
    sends: /^PUT v1.invoices.sales/,
    body: { salesInvoiceDueDate: '16-05-2026' },
  },
  "the organisation's currencies, behind a payment in dollars": {
    as: 'india',
    fails: 'getCurrencyConfigurations',
    async fill() {
      // Empties the currencies that the manager holds, so the form has to request them.
      CurrencyManager.getCurrencyInstance().setCurrencyConfig([]);
      // The invoice's own rate of 0.02 is far from the 85.4 expected in the body, so reusing it
      // would fail. The matcher accepts a difference below 0.05.
      const due = { currency: 'USD', exchangeRate: 0.02, dueAmount: 100 };
      const invoice = Object.assign(found(rowsOf('documents').find(({ documentType }) => documentType === 'SALES_INVOICE')), due);
      open('ReceivePaymentScreen', { invoiceData: { ...due, salesInvoiceCode: invoice.code }, callbackPayment() {} });
      fireEvent.click(await screen.findByText(/^Deposited to/));
      await tap('Current Account');
      await isAt('ReceivePaymentScreen');
    },
    sends: 'POST v1/payments/receive',
    body: { currency: 'USD', amount: 100, exchangeRate: expect.closeTo(85.4, 1) },
  },
  'the warehouses, behind a new product with stock': {
    as: 'unitedKingdom',
    fails: 'inventories/warehouses/search',
    async fill() {
      open('ProductDetailScreen', { viewType: 'CREATE' });
      await screen.findByTestId('productBanner');
      await type('textInputViewProductName', 'Bell');
    },
    save: 'productDetailScreenActionsHeaderRightButtonAction',
    sends: /POST v1.products/,
    body: { name: 'Bell', inventory: { warehouseCode: expect.any(String) } },
  },
};

// One request behind a form fails, everything else answers: nothing is saved on a guess, and the next try sends what the form would have sent from the start.
test.each(Object.entries(cases))('%s', async (_, { as, fails, awaited, fill, save = rightButton, asks, sends, body }) => {
  // A name found among the demo's people signs in as that person. Other values are countries, for
  // which a new organisation is made.
  await (as in people ? signIn(suite, as as DemoPersonName) : signInFrom(suite, as));
  // Set up after the sign-in, so that none of the failures is used up there. Two failures cover
  // the opening and the first save, one covers the opening alone.
  suite.failNext(fails, { status: 500, body: { message: 'Out of order.' } }, awaited ? 1 : 2);
  await fill();
  // The first failure has to be spent on the opening. Tapping earlier could let the save meet it
  // instead, and the second one would then hit the retry.
  await act(() => requestsEnd());
  await pause();
  if (!awaited) {
    // flat() turns a single target and a list of targets into the same list of taps.
    await tap(...[save].flat());
    await answer('Out of order.');
    expect(suite.sent(sends)).toEqual([]);
    await pause();
  }
  await tap(...[save].flat());
  if (asks) await answer(asks, 'Yes');
  // Until the request goes out there is no last entry, and the comparison with undefined fails and
  // is tried again.
  await waitFor(() => expect(suite.sent(sends).at(-1)?.body).toMatchObject(body));
});
