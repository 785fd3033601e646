/*
 * Sends documents and forms through the preferences and checks what comes back. A document is
 * stored for the designer, taken out again and turned into rows of totals; a form is changed
 * through an editor, stored and read. Expected amounts are written out by hand, so the rows are
 * held against the source document and not against the code's own sums. Forms are looked at both
 * as raw JSON and as `readTemplate` returns them, because the two differ in line breaks and number
 * formats.
 */
import { expect, test } from 'vitest';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { sumOf } from '@/core/format/quantity';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { preferences } from '@/platform/preferences';
import { DesignerEditor } from './DesignerEditor';
import { DocTemplateManager, getTenantInfo } from './DocTemplateManager';
import { totalRows } from './pageRows';
import { storeDesignerSelection, takeDesignerSelection } from './selection';
import { type PageElement, readTemplate, storeTemplate } from './template';

const { suite } = useSuite();

/**
 * Tenant and designer type together name a form; the saving test varies one at a time to show that
 * both count.
 */
const owner = { tenantId: 1, designerType: 'Invoice' };
/**
 * The default fields and the editor get the same page width, 400, and the drop test reckons with
 * it.
 */
const newEditor = () => new DesignerEditor({ banner: 0, elements: new DocTemplateManager('Invoice').getDefaultTemplateFields(400) }, 400);
/**
 * Expects additions at the end of the list. The tests look the element up again before each change
 * instead of holding on to an earlier object.
 */
const newest = (editor: DesignerEditor) => editor.state.get().template.elements.at(-1) as PageElement;
/**
 * Goes round `readTemplate`, so that the stored shape itself can be checked.
 */
const storedForms = async () => JSON.parse((await preferences.get('DOCUMENT_TEMPLATE')) ?? '');

// The total follows from 20000000 + 500 + 90 + 33.04 - 0.25 - 190 = 20000432.79. The discount of
// 190 is printed without a minus sign, so here the rows themselves don't add up to the total.
test('a converted quotation keeps its sub-total and all its digits, and leaves the preferences once it is read', async () => {
  await signIn(suite, 'india');
  const quotation = {
    currency: 'INR',
    totalAmount: 20000432.79,
    tcsAmount: 33.04,
    roundOffAmountInDocumentCurrency: -0.25,
    quotationItemDtoList: [{ unitPrice: 10000000, productQuantity: 2, pendingQuantity: 0, pendingAmount: 0, totalAmount: 20000000 }],
    additionalCharges: {
      globalDiscount: { amount: 190, isSubTotalOnly: true },
      additionalChargesDetails: [{ additionalCharge: 'Freight', addtionalChargeTax: 'GST 18', chargeAmount: 500, igst: 90 }],
    },
  };
  // The option travels with the type in one preference and the document in another, which is why
  // the two are checked separately below.
  await storeDesignerSelection(AppModules.Quotation, quotation as unknown as BusinessDocument, 'SHARE');
  const { designerType, output } = await takeDesignerSelection();

  expect([designerType, output?.option]).toEqual(['Quotation', 'SHARE']);
  expect(totalRows(output?.record, 'Discount').map(({ title, value }) => `${title}: ${value}`)).toEqual([
    'Global Discount (Pre-Tax): ₹ 190.00',
    'Subtotal: ₹ 2,00,00,000.00',
    'Discount: ₹ 0.00',
    'Freight (GST 18): ₹ 500.00',
    'Freight (IGST): ₹ 90.00',
    'Tax: ₹ 0.00',
    'TCS: ₹ 33.04',
    'Rounding Off: ₹ -0.25',
    'Total: ₹ 2,00,00,432.79',
  ]);
  // The document must be gone after one reading. The type stays, so a second reading still finds
  // 'Quotation' but has no output; `toEqual` treats an undefined `output` as absent.
  expect(await preferences.get('DOCUMENT_DESIGNER_MODULE_DATA')).toBeFalsy();
  expect(await takeDesignerSelection()).toEqual({ designerType: 'Quotation' });
});

const freight = { additionalCharge: 'Freight', addtionalChargeTax: 'VAT 20%', chargeAmount: 50, taxAmount: 10 };
// Each line has a quantity of 1, so the sums are easy to follow: 100 + 50 + 7.5 = 157.5 with the
// excise, 100 + 12 = 112 with the cess, and 120 + 50 + 10 = 180 with the taxed charge. In the
// first case the tax of 0.97 lies within the price of 20.3 and must not be added to it again.
test.each([
  ['prices with tax', 'UK', { unitPrice: 20.3, taxRate: 5, totalAmount: 20.3, taxAmount: 0.97 }, { unitPriceGstInclusive: true, totalAmount: 20.3 }],
  ['an excise', 'AE', { unitPrice: 100, exciseAmount: 50, taxAmount: 7.5, totalAmount: 157.5 }, { totalAmount: 157.5 }],
  ['a cess alone', 'IN', { unitPrice: 100, cessAmount: 12, taxAmount: 12, totalAmount: 112 }, { totalAmount: 112 }],
  [
    'a taxed charge',
    'UK',
    { unitPrice: 100, taxAmount: 20, totalAmount: 120 },
    { totalAmount: 180, additionalCharges: { additionalChargesDetails: [freight] } },
  ],
])('the printed totals add up with %s', async (_, country, line, invoice) => {
  await signInFrom(suite, country);
  const document = { ...invoice, currency: 'USD', salesInvoiceItems: [{ ...line, productQuantity: 1 }] };
  await storeDesignerSelection(AppModules.SalesInvoice, document as unknown as BusinessDocument, 'PRINT');
  const { output } = await takeDesignerSelection();
  // Stripping the sign is enough for `Number`, as amounts below 1000 have no grouping commas.
  const amounts = totalRows(output?.record, 'Discount').map(({ value }) => Number(value.replace('$', '')));
  // `pop` also takes the total out of the list, so that the next line adds up just the rows above
  // it.
  expect(amounts.pop()).toBe(invoice.totalAmount);
  // Adding fractions can leave a tiny binary error, so the sum is compared closely, while the
  // total has to match exactly.
  expect(sumOf(amounts, (amount) => amount)).toBeCloseTo(invoice.totalAmount);
});

// The first box would end at 285 + 120 = 405 on a page 400 wide. It is kept at 265, which leaves
// 400 - 265 - 120 = 15 at the right, and its text is aligned to that side. The second is brought
// in from beyond the left to the same margin of 15.
test.each([
  [
    { x: 285, y: 5 },
    { x: 265, y: 15, textAlignment: 'right' },
  ],
  [
    { x: -40, y: 700 },
    { x: 15, y: 510, textAlignment: 'left' },
  ],
])('a system field dropped at %o stays on the page', (place, kept) => {
  const editor = newEditor();
  editor.addLabel('#Tax#', '#Tax#');
  editor.drop(newest(editor), { ...place, width: 120, height: 30 });
  expect(newest(editor)).toMatchObject(kept);
});

// The country chooses the field that is printed. The last case has a number under a field of
// another country, and must still come out empty.
test.each([
  [{ country: 'CA', gstNumber: '12345 RT0001' }, {}, '12345 RT0001'],
  [{ country: 'UK', vatIdentificationNumberUK: 'GB 123' }, {}, 'GB 123'],
  [{ country: 'IN', gstin: '27AAAAA' }, { gstin: '27AAAAA' }, '27AAAAA'],
  [{ country: 'US', gstNo: '9' }, {}, ''],
])('the tax number of %j stands on its forms', (organisation, record, number) => {
  expect(new DocTemplateManager('Invoice').getMappingData('#gstin#', { record, tenant: getTenantInfo(organisation) })).toBe(number);
});

// The first label is added and removed to leave a gap: its number isn't given again, so the
// elements read back end in 112, 114 and 115.
test('a saved form comes back as it was left, and replaces only that of its organisation and type', async () => {
  const others = [
    { ...owner, designerType: 'PO' },
    { ...owner, tenantId: 2 },
  ];
  // The owner's old entry stands first. The new one is expected last, and since `toMatchObject`
  // also compares the length of arrays, a leftover old entry would fail the test.
  await preferences.set('DOCUMENT_TEMPLATE', JSON.stringify([owner, ...others]));
  const editor = newEditor();
  editor.addLabel('Text');
  editor.remove(newest(editor));
  editor.addLabel('Text');
  editor.change(newest(editor), { text: 'Thank\nyou', textFontColor: 'blue' });
  for (let times = 0; times < 3; times++) editor.resize(newest(editor), -1);
  editor.addPicture(true);
  editor.setBanner(4);
  editor.switchSignature();
  await storeTemplate(owner, editor.state.get().template);

  const forms = await storedForms();
  expect(forms).toMatchObject([...others, owner]);
  // The picture was added last, so the label is the last item but one. Its line break is stored as
  // a marker, and its position as text with two decimals.
  expect(forms[2].documentItemList.at(-2)).toMatchObject({ documentType: 'ZKLabel', newDocumentText: 'Thank##$##you', xPosition: '160.00' });
  const form = await readTemplate(owner);
  expect(form).toMatchObject({ banner: 4, signature: 1 });
  expect(form?.elements.slice(-3)).toMatchObject([
    { id: 112, systemField: '#Tenant Billing Address#', x: 10, y: 49 },
    { id: 114, text: 'Thank\nyou', textFontColor: 'blue', textFontSize: 6 },
    { id: 115, isWaterMark: true, imgOpacity: 0.3, width: 70 },
  ]);
});

// Reading and storing part ways on broken JSON: a reader can go on without a form, but a writer
// would wipe out the forms of other owners, so it has to reject and leave the text as it was.
test('forms that cannot be read count as none, and are not written over', async () => {
  await preferences.set('DOCUMENT_TEMPLATE', '[{');
  expect(await readTemplate(owner)).toBeUndefined();
  await expect(storeTemplate(owner, newEditor().state.get().template)).rejects.toThrow();
  expect(await preferences.get('DOCUMENT_TEMPLATE')).toBe('[{');
});
