/*
 * Leads to the document designer and to the thermal receipt printer. Designer stops start either
 * from the designer itself or from a viewed document's print action. Receipt stops share one set
 * of parameters and differ in whether printers are paired with the device.
 */
import type { Demo } from '../guide/Demo';
import { signedIn } from '../guide/way';

/**
 * The stored module is set ahead of opening the stack; the stop 'designer, which type' goes
 * through the tile without it.
 */
const designer = signedIn().stored({ DOCUMENT_DESIGNER_MODULE: 'PO' }).open('DocumentDesignerStack');
const edited = designer.allow('staying');

const invoice = (demo: Demo) => demo.first('documents', { documentType: 'SALES_INVOICE' }) as { code: string };
const viewer = signedIn().open('ViewDocumentScreen', (demo) => ({ type: '01-002' as const, code: invoice(demo).code }));

const order = (demo: Demo) => demo.first('documents', { documentType: 'PURCHASE_ORDER' }) as { code: string };
const longAddress = { address1: 'Third Floor, Marine Drive Trade Centre', address2: 'Opposite the Old Harbour Gate', city: 'Kochi', state: 'Kerala' };
/**
 * Assigned onto the invoice record to give it a long address, a TCS amount and a negative
 * round-off of -0.25.
 */
const inFull = { billTo: longAddress, tcsAmount: 33.04, roundOffAmountInDocumentCurrency: -0.25 };

/**
 * `docPrintSequence` joins tenant and document code with an underscore: tenant 'T1' and code 'C5'
 * give 'T1_C5'. The code is looked up by the same filter in both places, so the two fields name
 * the same invoice.
 */
const receipt = signedIn().open('ThermalPrinter', (demo) => ({
  type: '01-002' as const,
  code: invoice(demo).code,
  docPrintSequence: `${demo.tenantId}_${invoice(demo).code}`,
  itemCount: 1,
  dataSource: [
    { name: 'Default Thermal Template', data: { appName: '', templateName: 'Default Thermal Template' } },
    { name: 'Label 4 x 6', data: { id: 12, appName: '', templateName: 'Label 4 x 6' } },
  ],
}));
/**
 * `as never` lets these partial printer objects through the type check, so the compiler won't
 * report a field that is absent here.
 */
const withPrinters = receipt.device({ receiptPrinters: [{ kind: 'ble', name: 'Counter printer' } as never, { kind: 'ble', name: 'Van printer' } as never] });

/**
 * The `given` steps write into the record that `first` finds, and `open` looks it up again with
 * the same filter, so the viewed document is the one that was changed.
 */
export default {
  'designer, which type': signedIn().tile('Document designer'),
  designer,
  'designer, a new text': edited.tap('designerTab_Text'),
  'designer, typing': edited.tap('designerTab_Text', 'designerOption_keyboard').type('designerText', 'Thank you'),
  'designer, pictures and signature': edited.tap('designerTab_Signature', 'designerTab_Watermark'),
  'designer, banners': edited.tap('designerTab_Banner', 'Banner 2'),
  'designer, system fields': designer.tap('designerTab_Sys-Fields'),
  'designer, an invoice': viewer.given((demo) => Object.assign(invoice(demo), inFull)).tap('invoiceViewPrint', 'Print with the document designer'),
  'designer, a purchase order': signedIn()
    .given((demo) => Object.assign(order(demo), { billTo: longAddress }))
    .open('ViewDocumentScreen', (demo) => ({ type: '01-003' as const, code: order(demo).code }))
    .tap('Print', 'Print with the document designer'),
  'receipt, no printer': receipt,
  receipt: withPrinters,
  'receipt, kinds': receipt.tap('Select Printer Type'),
  'receipt, printers': withPrinters.tap('Select Printer'),
  'receipt, templates': receipt.tap('receiptTemplate'),
};
