/*
 * Works out the request for a sale or purchase document from a contact, an age in days and a list
 * of lines. A caller builds a Deal, makes its lines with productLine or accountLine, and hands
 * both to body, which sums the lines' taxAmount and totalAmount. The same deal should go to both
 * steps, because its kind and contact settle price, exchange rate and tax. Body returns the
 * request and leaves saving it to the caller.
 */
import { type Contact, contactsOf } from '../../engines/contacts';
import { currenciesOf } from '../../engines/currencies';
import { daysAgo, turned } from '../../engines/days';
import { type DocumentKindName, documentKinds, type Line, type SentDocument } from '../../engines/documentKinds';
import { Documents } from '../../engines/documents';
import { type Organisation, organisationsIn } from '../../engines/organisations';
import { found } from '../../engines/refusal';
import type { Fields, Row, Store } from '../../engines/store';
import { taxesOf, taxNamed } from '../../reference/taxes';
import { salesTax } from '../../services/taxCalculation';
import { productNamed } from '../products';
import type { Trade } from './trades';

type Address = { state?: string; preferred?: boolean };

/** One document that is being written: its kind, its contact, and how many days ago. */
export interface Deal {
  kind: DocumentKindName;
  contact: Row<Contact>;
  /**
   * Days before today. A negative age is a day still to come.
   */
  age: number;
}

/**
 * Gives undefined when no address is marked as preferred, so callers read the state with a
 * question mark. The cast checks nothing: the value has to be an array.
 */
const preferred = (addresses: unknown) => (addresses as Address[]).find((address) => address.preferred);

/** Writes the requests of one demo business, as its people would have had them calculated. */
export class Clerk {
  readonly documents: Documents;
  readonly organisation: Organisation;

  constructor(
    readonly records: Store,
    readonly tenantId: number,
    readonly trade: Trade,
  ) {
    this.documents = new Documents(records, tenantId);
    // Looked up once, so the organisation's row must exist before a clerk is made for the tenant.
    this.organisation = found(organisationsIn(records).find(tenantId));
  }

  contact(name: string) {
    const contact = contactsOf(this.records, this.tenantId).rows.find((known) => known.name === name);
    return found(contact, `There is no contact "${name}".`);
  }

  accountCode(name: string) {
    const account = this.records.collection('accounts', this.tenantId).rows.find((known) => known.name === name);
    return found(account, `There is no account "${name}".`).code;
  }

  get usualTax() {
    return this.trade.usualTax ? taxNamed(this.records, this.tenantId, this.trade.usualTax) : undefined;
  }

  /** Everything is due, or valid, for thirty days. */
  body(deal: Deal, lines: Line[], linesKey = documentKinds[deal.kind].linesKey): SentDocument {
    const { contactKey, currencyKey, dateKey, dueDateKey, isSale } = documentKinds[deal.kind];
    const { contact, age } = deal;
    // Both parties' shipping addresses are picked once, and isSale then decides which of them is
    // shipFrom and which is shipTo.
    const [own, theirs] = [preferred(this.organisation.shippingAddresses), preferred(contact.shippingAddress)];
    const total = lines.reduce((sum, { totalAmount = 0 }) => sum + totalAmount, 0);
    const inIndia = this.organisation.country === 'IN';
    // Rounding off is for Indian businesses dealing in their own currency, and not for bills whose
    // lines are booked on accounts.
    const rounds = inIndia && this.rateOf(contact) === 1 && linesKey !== 'purchaseInvoiceAccounts';
    // The difference to the nearest whole amount: a total of 1234.56 gives 0.44, and 1234.40 gives
    // -0.4. It is reported beside totalAmount, which stays the sum of the lines.
    const roundOff = rounds ? this.documents.round(Math.round(total) - total) : 0;
    const { gstTreatment, customerType, vendorType } = contact;
    // The keys in brackets differ by kind of document. A due date is daysAgo(age - 30), so a
    // document of 10 days ago falls due 20 days from now. Line numbers start at 1, while
    // accountOrder and productOrder start at 0.
    return {
      [contactKey]: contact.code,
      contact: { name: contact.name, paymentTermCode: contact.paymentTermCode },
      shipFrom: isSale ? own : theirs,
      shipTo: isSale ? theirs : own,
      billTo: preferred(isSale ? contact.billingAddress : this.organisation.billingAddresses),
      [currencyKey]: contact.currencyCode,
      exchangeRate: this.rateOf(contact),
      gstExchangeRate: this.rateOf(contact),
      [dateKey]: turned(daysAgo(age)),
      [dueDateKey]: turned(daysAgo(age - 30)),
      memo: '',
      unitPriceGstInclusive: false,
      taxAmount: this.documents.round(lines.reduce((sum, { taxAmount = 0 }) => sum + taxAmount, 0)),
      roundOffAmountInDocumentCurrency: roundOff,
      totalAmount: this.documents.round(total),
      [linesKey]: lines.map((line, index) => ({ ...line, lineNumber: index + 1, [line.accountCode ? 'accountOrder' : 'productOrder']: index })),
      ...(inIndia && { placeOfSupply: own?.state, gstin: this.organisation.gstin, gstTreatment, customerType, vendorType }),
    };
  }

  productLine(deal: Deal, name: string, quantity: number, discount = 0): Line {
    const { isSale } = documentKinds[deal.kind];
    const product = productNamed(this.records, this.tenantId, name);
    // The price is converted and rounded before it is multiplied, so that the line agrees with the
    // unit price it shows. A product without a price counts as 0.
    const unitPrice = this.documents.round(((isSale ? product.salesPrice : product.purchasePrice) ?? 0) * this.rateOf(deal.contact));
    // The discount is a percentage: 4 pieces at 100 with a discount of 10 give 360.
    const net = this.documents.round(unitPrice * quantity * (1 - discount / 100));
    return {
      productCode: product.productId,
      productName: product.name,
      productDescription: product.description,
      documentUom: product.stockUom,
      productQuantity: quantity,
      uomQuantity: quantity,
      unitPrice,
      discount,
      discountInPercent: discount > 0,
      ...this.taxed(deal, net, product, isSale ? product.salesTaxCode : product.purchaseTaxCode),
    };
  }

  accountLine(deal: Deal, accountName: string, amount: number): Line {
    // With no product, the line is untaxed in the US and gets no CGST, SGST or IGST parts in
    // India. Elsewhere than in the US a tax must be found, from the contact, the trade's usual tax
    // or its export tax.
    const taxed = this.taxed(deal, amount, undefined, this.usualTax?.code);
    // The accountCode is also what makes body number this line by accountOrder instead of
    // productOrder.
    return { accountCode: this.accountCode(accountName), accountName, accountDescription: '', amount, discount: 0, discountInPercent: false, ...taxed };
  }

  private rateOf({ currencyCode }: Contact) {
    // The factor from the organisation's currency to the contact's, as productLine multiplies by
    // it. A foreign currency has to be among the tenant's currencies.
    return currencyCode === this.organisation.currency ? 1 : found(currenciesOf(this.records, this.tenantId).find(currencyCode)).currencyExchangeRate;
  }

  private taxed({ kind, contact }: Deal, net: number, product: Fields | undefined, taxCode: string | undefined): Line {
    // Called without its object from here on, so round must not depend on "this".
    const { round } = this.documents;
    const { country, shippingAddresses } = this.organisation;
    const state = preferred(contact.shippingAddress)?.state;
    // Tax is added on top of net, and both results are rounded. A net of 1000 with 180 of tax
    // gives a totalAmount of 1180.
    const amounts = (taxAmount: number) => ({ taxAmount: round(taxAmount), totalAmount: round(net + taxAmount) });
    if (country === 'US') {
      // Tax is owed on sales of taxable products to contacts who are not exempt. The rate is a
      // percentage, so net times rate is already in cents: 200 at 8.5 gives 1700, which is 17.00.
      // A state missing from the table counts as 0.
      const owed = documentKinds[kind].isSale && product?.taxable && !contact.taxExempted;
      return amounts(owed ? Math.round(net * (salesTax[state ?? ''] ?? 0)) / 100 : 0);
    }

    const { exportTax, abroad } = this.trade;
    // A trade without a contact abroad has undefined here, which equals no contact's name.
    const exported = contact.name === abroad;
    // A British contact's own tax takes the place of the products'.
    const own = documentKinds[kind].isSale ? contact.ukDefaultSalesTaxRate : contact.ukDefaultPurchaseTaxRate;
    const usual = taxesOf(this.records, this.tenantId).find(String(own ?? taxCode));
    // An export takes the trade's export tax if there is one, and otherwise keeps the usual tax's
    // code and name.
    const tax = found(exported && exportTax ? taxNamed(this.records, this.tenantId, exportTax) : usual);
    // Exports are charged nothing, whatever percentage their tax carries.
    const amount = exported ? 0 : round((net * tax.percent) / 100);
    const named = { taxCode: tax.code, taxName: tax.name };
    if (country !== 'IN' || !product) return { ...named, ...amounts(amount) };

    const { hsnOrSacCode, cessRule } = product;
    // Reads the percentage out of a rule such as "amount*12/100", which gives 12. A missing rule,
    // or one of another form, gives 0.
    const cessPercent = Number(String(cessRule).match(/^amount\*(\d+)\/100$/)?.[1] ?? 0);
    // The cess is reckoned on net, not on net plus tax. For 1000 at 18% within one state, CGST and
    // SGST are 90 each; a cess of 12% adds 120, so taxAmount is 300. Between states the 180 is
    // IGST instead.
    const cessAmount = round((net * cessPercent) / 100);
    const parts =
      state === preferred(shippingAddresses)?.state
        ? { cgstRate: tax.percent / 2, sgstRate: tax.percent / 2, cgstAmount: amount / 2, sgstAmount: amount / 2, igstAmount: 0 }
        : { igstRate: tax.percent, igstAmount: amount, cgstAmount: 0, sgstAmount: 0 };
    return { ...named, ...parts, hsnOrSacCode, taxPreference: true, cessRule, cessAmount, ...amounts(amount + cessAmount) };
  }
}
