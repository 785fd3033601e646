/*
 * Checks which container operation `actOnMessage` calls for a posted text, and that foreign
 * origins and malformed texts lead to none. `post` hands the text to a recording container and
 * returns the calls as lists of name and arguments, which the two tables compare with what they
 * expect.
 */
import { expect, test } from 'vitest';
import { AppModules } from '@/core/constants/AppModules';
import { settings } from '@/core/settings';
import { originOf } from '@/platform/originOf';
import { actOnMessage, type Container } from './actOnMessage';

const suite = originOf(settings.ERP_WEB_UI_URL) as string;

/** Posts the text, and answers what the page has had done. */
async function post(text: string, origin = suite) {
  const done: unknown[][] = [];
  // Answers any property with a function that records its call, so an operation that a test didn't
  // expect shows up too instead of failing as undefined.
  const container = new Proxy({} as Container, {
    get:
      (_, operation: string) =>
      (...values: unknown[]) =>
        void done.push([operation, ...values]),
  });
  actOnMessage(container, text, origin);
  await new Promise((resolve) => setTimeout(resolve)); // the device is asked about the camera first
  return done;
}

const callback = expect.any(Function);
/**
 * The text's first colon ends the action's name; the later ones belong to the JSON. That is why
 * the code `SI:1` below must come through whole.
 */
const print = (row: object) => `MOBILE_PRINT:${JSON.stringify({ contactDto: { documentSequenceCode: 'C-7' }, ...row })}`;
const printed = (type: string, code: string) => ['printDocument', { type, code, contactCode: 'C-7' }];

test.each([
  ['HOME', ['goBack']],
  ['SCANNER', ['open', 'BusinessCardScreen', { contactCallback: callback }]],
  ['ATTENDANCE', ['open', 'AttendanceStack']],
  ['CYCLE_COUNT', ['open', 'StockManagementList', { moduleName: 'INVENTORY_AUDIT' }]],
  ['DOC_BARCODE_SCANNER', ['push', 'BarcodeScannerScreen', { onBarcodeRead: callback }]],
  ['APP_BARCODE_SCANNER', ['push', 'GlobalBarcodeScannerScreen', { onBarcodeRead: callback }]],
  ['MRP', ['open', 'MRPStack', {}]],
  ['APP_SETTINGS', ['open', 'TabletSettingsScreen']],
  ['SWITCH_TENANT:204', ['switchTenant', 204]],
  ['please SWITCH_TENANT:204', ['switchTenant', 204]],
  [print({ rowType: 'BILL', purchaseInvoiceCode: 'B/1' }), printed(AppModules.PurchaseInvoiceProduct, 'B/1')],
  [print({ rowType: 'INVOICE', salesInvoiceCode: 'SI:1' }), printed(AppModules.SalesInvoice, 'SI:1')],
  [print({ rowType: 'SALES_ORDER', salesOrderCode: 'SO-1' }), printed(AppModules.SalesOrder, 'SO-1')],
  [print({ rowType: 'PURCHASEORDER', poCode: 'PO-1' }), printed(AppModules.PurchaseOrder, 'PO-1')],
  [print({ rowType: 'QUOTATION', quotationCode: 'Q-1' }), printed(AppModules.Quotation, 'Q-1')],
])('a page of the suite posts %s', async (text, expected) => {
  // Comparing with a list of one also proves that nothing else was called. The second origin below
  // begins with the suite's own but names another host, so a mere prefix check would fail here.
  expect(await post(text)).toEqual([expected]);
  for (const origin of ['https://elsewhere.example', `${suite}.elsewhere.example`, 'null', '']) expect(await post(text, origin)).toEqual([]);
});

// Near misses: names must match exactly unless they take an argument, a tenant must be digits, and
// a row needs the code field of its own type. In the last one `SWITCH_TENANT` inside the JSON wins
// over `MOBILE_PRINT`, and the JSON then fails as a tenant number.
test.each([
  'LOGOUT',
  'PRINT_DOC',
  'home',
  'SCANNER ',
  'SWITCH_TENANT',
  'SWITCH_TENANT:',
  'SWITCH_TENANT:me',
  'MOBILE_PRINT:',
  'MOBILE_PRINT:{',
  'MOBILE_PRINT:null',
  print({ rowType: 'PAYSLIP', code: '1' }),
  print({ rowType: 'BILL', salesInvoiceCode: 'SI-1' }),
  print({ rowType: 'INVOICE', salesInvoiceCode: 'SWITCH_TENANT' }),
])('%s counts for nothing', async (text) => {
  expect(await post(text)).toEqual([]);
});
