/*
 * Drives the document editor through saving, reopening, copying and changing currency, and checks
 * that the money comes out as it went in. The tests share one suite, which holds the records and
 * the requests sent: each signs in, puts lines into an AddDocumentPresenter, and then reads its
 * state or what was sent. Amounts are recalculated asynchronously, so a test has to wait for the
 * presenter to settle before it compares recalculated figures.
 */
import { expect, test } from 'vitest';
import { addContact } from '@/../suite/engines/contacts';
import { documentsOf } from '@/../suite/engines/documents';
import { productsOf } from '@/../suite/engines/products';
import { taxesOf, taxNamed } from '@/../suite/reference/taxes';
import { signIn, signInFrom, useSuite } from '@/../suite/testing';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { roundToScale } from '@/core/format/money';
import type { Contact } from '@/features/contacts/data/Contact';
import { documentDesigns } from '@/features/documents/data/DocumentDesign';
import { newLine, recompute } from '@/features/documents/data/lines/lines';
import { getAddDocumentRepository } from '@/features/documents/data/services/documentRepositories';
import { DocumentConvertUtils } from '@/features/documentViewer/data/conversion/DocumentConvertUtils';
import type { ChosenCurrency } from '@/features/settings/data/ChosenCurrency';
import type { OpenedDocument } from '../data/editorParams';
import { AddDocumentPresenter } from './AddDocumentPresenter';

const { suite } = useSuite();

/**
 * With a document the presenter opens that one; without it, it starts a new one of the type.
 * Saving calls back to nothing, so the tests look at the state and the suite instead.
 */
function editor(type: DocumentType, document?: OpenedDocument) {
  const presenter = new AddDocumentPresenter({ onSaved() {} }, { type, document });
  // Polls until refreshing is false. The promise must be awaited, or amounts are read before the
  // recalculation has ended.
  const atRest = () => expect.poll(() => presenter.work.get().refreshing).toBe(false);
  // The four totals come first, then the total of each line, so a lost or extra line changes the
  // length and fails the comparison too.
  const amounts = () => {
    const { lines, summary } = presenter.state.get();
    const { totalDiscount, subTotal, taxAmount, totalAmount } = summary;
    return [totalDiscount, subTotal, taxAmount, totalAmount, ...lines.map((line) => line.totalAmount ?? 0)].map(roundToScale);
  };
  return { presenter, atRest, amounts };
}

/** A discount is read back from rounded amounts. */
const nearly = (amounts: number[]) => amounts.map((amount) => expect.closeTo(amount, 1));

const countries = ['IN', 'US', 'MY', 'AE', 'PH', 'ID', 'SG', 'CA', 'AU', 'NZ', 'UK'];
/**
 * Malaysia runs twice, with the product's exemptedMalaysia on and off, which makes twelve cases.
 */
const goods = [...countries.map((country) => [country, true] as const), ['MY', false] as const];
test.each(goods)('in %s a document opens, is calculated again and is copied with the amounts that it was saved with', async (country, exemptedMalaysia) => {
  const tenantId = await signInFrom(suite, country);
  const taxes = taxesOf(suite.records, tenantId).rows;
  // Prefers a tax made up of several parts, otherwise takes the first of at least 5%. If there is
  // neither, the product and the contact get no tax code.
  const tax = taxes.find(({ taxGroupDetails }) => taxGroupDetails?.length) ?? taxes.find(({ percent }) => percent >= 5);
  const defaultTax = { canadianDefaultSalesTaxRate: tax?.code, canadianDefaultPurchaseTaxRate: tax?.code };
  const contact = addContact(suite.records, tenantId, { name: 'Asha', ...defaultTax }) as Contact;
  const product = productsOf(suite.records, tenantId).add({
    ...{
      code: 'P9',
      productId: 'P9',
      documentSequenceCode: 'P9',
      name: 'Tea',
      salesPrice: 100,
      purchasePrice: 60,
      salesTaxCode: tax?.code,
      purchaseTaxCode: tax?.code,
    },
    ...{ exemptedMalaysia, cessRule: 'amount*12/100', exciseApplicable: true, exciseType: 'PERCENT', exciseRate: 50 },
  } as never);

  for (const type of [AppModules.SalesInvoice, AppModules.PurchaseInvoiceProduct]) {
    const { presenter, atRest, amounts } = editor(type);
    presenter.setContact(contact);
    presenter.setInclusive(country !== 'US');
    await atRest();
    // These lines are calculated outside the presenter, so the context has to agree with what it
    // holds; inclusive is therefore read back from its state.
    const context = { side: type === AppModules.SalesInvoice ? 'SALES' : 'PURCHASE', inclusive: presenter.state.get().inclusive, contactTax: tax } as const;
    const line = await newLine(product as never, context);
    const discounted = await recompute(line, { quantity: 3, price: 33.33, discount: 7, discountInPercent: true }, context);
    const given = await recompute(line, { price: 33.33, discount: 100, discountInPercent: true }, context);
    // Four kinds of line: 3 × 33.33 = 99.99 less 7%, a fractional quantity with a discount not
    // marked as a percentage, one discounted by 100%, and one left as the product gives it.
    presenter.addLines([discounted, await recompute(line, { quantity: 2.5, discount: 1.5 }, context), given, line]);
    await presenter.save(false, () => ({ code: '', source: 'default' }));

    // One digit of closeness accepts a difference below 0.05: 99.99 passes for 100.00, 99.90 does
    // not.
    const saved = nearly(amounts());
    const code = documentsOf(suite.records, tenantId).rows[0]?.[documentDesigns[type].codeKey];
    const { data: stored } = await getAddDocumentRepository(type).getDocumentData(String(code));
    if (!stored) throw new Error('The document was not read back.');
    for (const document of [stored, DocumentConvertUtils.copy(stored, type)]) {
      const again = editor(type, document);
      expect(again.amounts()).toEqual(saved);
      // The same first line as a new object sets off a recalculation without changing any input,
      // so a difference afterwards comes from the calculation alone.
      again.presenter.putLine({ ...again.presenter.state.get().lines[0] });
      await again.atRest();
      expect(again.amounts()).toEqual(saved);
    }
  }
});

test('a price that was changed stays in every currency, and whatever was entered is the same after a change there and back', async () => {
  await signIn(suite, 'india');
  const gst = { productCode: 'P1', cgstRate: 9, sgstRate: 9 };
  const opened = { contact: { code: 'C1' }, salesInvoiceItems: [{ id: 1, ...gst, productQuantity: 2, unitPrice: 100, unitPriceInBaseCurrency: 100 }] };
  const { presenter } = editor(AppModules.SalesInvoice, { id: 9999, ...opened });
  // Only unitPrice changes here; the line still carries its base price of 100. The request must
  // hold 150 in both.
  presenter.putLine({ ...presenter.state.get().lines[0], unitPrice: 150 });
  await presenter.save(false, () => ({ code: '', source: 'default' }));
  const [update] = suite.sent(/^PUT v1\/invoices\/sales/).map(({ body }) => body as OpenedDocument);
  expect(update?.salesInvoiceItems).toMatchObject([{ unitPrice: 150, unitPriceInBaseCurrency: 150 }]);

  // The base price of 100 disagrees with the unit price of each line. Converted from it, the first
  // price would be 100 / 80 = 1.25 instead of 150 / 80 = 1.875.
  const stored = { ...gst, unitPriceInBaseCurrency: 100 };
  const box = { sinkUOM: 9, sourceConversionFactor: 12, sinkConversionFactor: 1 };
  // A typed tax is converted as an amount, 30 / 80 = 0.375 and so 0.38, and is not worked out from
  // the 9% rates.
  const typed = { userSetTaxes: true, cgstAmount: 15, sgstAmount: 15, taxAmount: 30 };
  const lines = [
    { ...stored, productQuantity: 2, unitPrice: 150, offeredPrice: 120 },
    { ...stored, productQuantity: 1, unitPrice: 230, discount: 30 },
    { ...stored, ...typed, productQuantity: 12, unitPrice: 83.33, documentUOMSchemaDefinition: box, uomQuantity: 1, uomUnitPrice: 1000 },
  ];
  const again = editor(AppModules.SalesInvoice);
  const into = async (currencyCode: string, exchangeRate: number) => {
    again.presenter.currencyChooserParams().onSetCurrency({ currencyCode, exchangeRate } as ChosenCurrency);
    await again.atRest();
    const { lines: now, roundOff } = again.presenter.state.get();
    return [now.map(({ totalAmount = 0 }) => roundToScale(totalAmount)), now[1]?.discount, now[2]?.uomUnitPrice, now[2]?.taxAmount, roundOff];
  };
  again.presenter.addLines(lines);
  await again.atRest();
  again.presenter.setRoundOff('-0.60');
  // First line: 150 / 80 rounds to 1.88, two make 3.76, and 18% tax brings 4.4368, so 4.44.
  // Second: 2.88 − 0.38 = 2.50, with tax 2.95. Third: 12.50 + 0.38 = 12.88. The round-off becomes
  // −0.0075, so −0.01.
  expect(await into('USD', 1 / 80)).toEqual([[4.44, 2.95, 12.88], 0.38, 12.5, 0.38, '-0.01']);
  expect(again.presenter.state.get().lines[0]?.offeredPrice).toBe(1.5);
  // Figures rounded on the way can't restore what was entered: −0.01 × 80 is −0.80, not −0.6.
  await into('EUR', 1 / 90);
  expect(await into('INR', 1)).toEqual([[354, 236, 1029.96], 30, 1000, 30, '-0.6']);
});

test('an American bill is taxed at the rate of the tax that it names, also in a copy, and at that of its amounts where it was another', async () => {
  const tenantId = await signInFrom(suite, 'US');
  // 8.625% of 10 is stored as 0.86. Working back from that gives 8.6%, and 86.00 on a hundred
  // pieces; only the named tax's own rate gives 86.25. The third line's 0.50 contradicts the name,
  // so its 5% stands and gives 50.
  const { code, name } = taxNamed(suite.records, tenantId, 'Purchase Tax 8.625%');
  const line = { productCode: 'P1', productQuantity: 1, unitPrice: 10, taxName: name };
  const lines = [
    { ...line, id: 1, taxAmount: 0.86, totalAmount: 10.86, product: { purchaseTaxCode: code } },
    { ...line, id: 2, taxAmount: 0.86, totalAmount: 10.86 },
    { ...line, id: 3, taxAmount: 0.5, totalAmount: 10.5 },
  ];
  for (const id of [7, undefined]) {
    const { presenter, atRest } = editor(AppModules.PurchaseInvoiceProduct, { id, purchaseInvoiceProducts: lines });
    // The loop runs over the lines as first read, so newestOf fetches the current one before it is
    // changed, and each change is priced before the next begins.
    for (const opened of presenter.state.get().lines) {
      await presenter.whenPriced(() => presenter.putLine({ ...presenter.newestOf(opened), productQuantity: 100 }));
    }
    await atRest();
    expect(presenter.state.get().lines.map(({ taxAmount }) => taxAmount)).toEqual([86.25, 86.25, 50]);
  }
});
