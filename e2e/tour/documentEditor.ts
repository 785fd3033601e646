/*
 * Opens the document form in many states, as a map from the name of a stop to the way that leads
 * there. A way starts with a signed-in account, opens a screen with parameters and goes on with
 * taps and typing. The `invoice`, `stored` and `rent` ways are continued by several entries, so a
 * change to one of them moves its followers too. Parameters that need demo records are functions
 * of the demo, not plain objects.
 */
import { AppModules } from '@/core/constants/AppModules';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import type { Demo } from '../guide/Demo';
import { signedIn } from '../guide/way';

const save = 'actionsHeaderRightButtonAction';

/**
 * Two requests are needed: a list cut to one row gives the code, and the details request gives the
 * invoice with its lines. `country` is a path segment with its own slash, so '/in' asks
 * `v1/invoices/sales/in?limit=1&page=0` and the default leaves the segment out.
 */
async function newestInvoice({ ask }: Demo, country = '') {
  const { content } = await ask<{ content: BusinessDocument[] }>(`v1/invoices/sales${country}?limit=1&page=0`);
  // The list must hold at least one invoice, since its code goes into this path.
  const invoice = await ask<BusinessDocument>(`v1/invoices/sales/code/${content[0]?.salesInvoiceCode}/details`);
  // As the repository hands it on.
  return { ...invoice, salesInvoiceItems: invoice.salesInvoiceItems?.map((line) => ({ ...line, taxRate: line.tax?.percent ?? undefined })) };
}

const invoice = signedIn().open('AddDocumentScreen', { type: AppModules.SalesInvoice });
const stored = signedIn().open('AddDocumentScreen', async (demo) => ({ type: AppModules.SalesInvoice, document: await newestInvoice(demo, '/in') }));

/**
 * The line carries the account both as a record and as separate code and name, taken from the same
 * lookup so that they agree. With no tax, 250,000 + 0 gives the total of 250,000.
 */
const rent = signedIn().open('AddDocumentScreen', ({ first }) => {
  const account = first<{ code: string; name: string }>('accounts', { name: 'Rent' });
  const line = { account, accountCode: account.code, accountName: account.name, amount: 250_000, taxAmount: 0, totalAmount: 250_000 };
  const contact = first<{ code: string }>('contacts', { name: 'Menon & Pillai Associates' });
  return { type: AppModules.PurchaseInvoiceExpense, document: { contact, purchaseInvoiceAccounts: [line] } };
});

export default {
  'new invoice': invoice,
  'new invoice, contacts found': invoice.type('contactField', 'Ba'),
  'new invoice, no contact found': invoice.type('contactField', 'Zanzibar Spices'),
  'new invoice, contact chosen': invoice.type('contactField', 'Backwater').tap(/^Backwater Resorts/),
  'new invoice, date': invoice.tap('inputItemClickableActionSelectDate'),
  'new invoice, number formats': invoice.tap('documentNumberFormats'),
  'new invoice, save options': invoice.tap(save),
  'new invoice, contact missing': invoice.tap(save).tap('documentButtonAction'),
  'new invoice, leaving': invoice
    .do((form) => form.getByTestId('remarkTextInput').fill('By Friday'))
    .tap('actionsHeaderLeftButtonAction')
    .allow('staying'),
  'stored invoice': stored,
  'stored invoice, totals': stored.scroll(),
  'stored invoice, with TCS': stored.tap(/^TCS/, 'TCS on scrap').scroll(),
  'stored invoice, tax details': stored.tap(/Tax details/),
  'stored invoice, with charges': signedIn('unitedKingdom')
    .open('AddDocumentScreen', async (demo) => {
      // Placed after the spread, these charges replace any that the stored invoice brings along.
      const additionalCharges = { additionalChargeAmount: 50, additionalChargeTaxAmount: 10, globalDiscount: { amount: 20 } };
      return { type: AppModules.SalesInvoice, document: { ...(await newestInvoice(demo)), additionalCharges } };
    })
    .scroll(),
  'Indonesian bill': signedIn('unitedKingdom')
    .given(({ moveTo }) => moveTo('ID'))
    .open('AddDocumentScreen', { type: AppModules.PurchaseInvoiceProduct }),
  'new quotation': signedIn().open('AddDocumentScreen', { type: AppModules.Quotation }),
  'invoice from a quotation': signedIn('unitedStates').open('AddDocumentStack', async (demo) => {
    // `as const` keeps the literal type 'QUOTATION', which would otherwise widen to string.
    const linkedDocuments = [{ documentType: 'QUOTATION' as const, documentSequenceCode: 'QU-0000012' }];
    // The order matters: `id: undefined` after the spread hides the stored invoice's id, while its
    // other fields still fill the form.
    return { type: AppModules.SalesInvoice, document: { ...(await newestInvoice(demo)), id: undefined, linkedDocuments } };
  }),
  'scanned order': signedIn('unitedKingdom').open('AddDocumentScreen', {
    type: AppModules.PurchaseOrder,
    document: { scanDocSeqNumber: 'A-1077' },
    isFromDocumentScanner: true,
  }),
  'expense bill': rent,
  'expense bill, line with TDS': rent.tap('documentItemClick'),
  'expense bill, over the budget': rent.tap(save).tap('documentButtonAction'),
};
