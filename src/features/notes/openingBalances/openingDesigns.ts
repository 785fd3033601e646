/*
 * Describes the two kinds of opening document to the screen that creates them: texts, repository
 * and the way from form to request body. The form begins with `startValues`, keeps its amounts as
 * typed texts, and has them turned into numbers by `totalOf` and `body`. Both bodies build on
 * `commonBody` and add the names that their kind of document uses.
 */
import { getDatePlusDays, getMaxOfTodayOrBBDate, toServerFormat } from '@/core/format/dates';
import { getCurrencyCode, roundToScale } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import type { TextKey } from '@/core/localisation/strings';
import type { Contact } from '@/features/contacts/data/Contact';
import { usualTermDays } from '@/features/documents/data/DocumentDesign';
import { InvoiceRepository, PurchaseInvoiceRepository } from '@/features/documents/data/services/documentRepositories';

export interface OpeningDocumentForm {
  contact?: Contact;
  currencyCode: string;
  /** Units of the document's currency for one of the organisation's own. The field shows it the other way round, as `rateText`. */
  exchangeRate: number;
  /**
   * Kept beside `exchangeRate` because a text that is empty or half typed has no rate of its own.
   * A rate of 0.8 belongs to the text 1.25. The request carries only the number.
   */
  rateText: string;
  date: Date;
  dueDate: Date;
  documentNumber: string;
  reference: string;
  amount: string;
  taxAmount: string;
  memo: string;
}

export interface OpeningDesign {
  title: TextKey;
  reference: TextKey;
  Repository: typeof InvoiceRepository | typeof PurchaseInvoiceRepository;
  body(form: OpeningDocumentForm): object;
}

/**
 * A function, so that today's date and the organisation's currency are read when it is called and
 * not when the module loads. The rate 1 and its text belong together, as the document starts in
 * the organisation's own currency.
 */
export function startValues(): OpeningDocumentForm {
  const date = getMaxOfTodayOrBBDate();
  const texts = { documentNumber: '', reference: '', amount: '', taxAmount: '', memo: '' };
  return { currencyCode: getCurrencyCode(), exchangeRate: 1, rateText: '1', date, dueDate: getDatePlusDays(date, usualTermDays), ...texts };
}

/**
 * Serves both the total on the screen and the one in the request, so that the two agree: texts of
 * 100 and 20 give 120.
 */
export const totalOf = ({ amount, taxAmount }: OpeningDocumentForm) => roundToScale(toAmount(amount) + toAmount(taxAmount));

/**
 * Takes the first billing address only and leaves out the pieces that are undefined, so a street
 * and a country without a city are joined by one space. Without a contact or an address the result
 * is an empty text.
 */
function getAddressString(contact?: Contact) {
  const { address1, city, state, country, postalCode } = contact?.billingAddress?.[0] ?? {};
  return [address1, city, state, country, postalCode].filter((piece) => piece !== undefined).join(' ');
}

/**
 * `accountKey` names the contact's account that the document is booked to, and also the field that
 * carries it inside `contact`. The amount due equals the whole total.
 */
function commonBody(form: OpeningDocumentForm, accountKey: 'receivableAccountCode' | 'payableAccountCode') {
  const { contact } = form;
  return {
    contact: { address: getAddressString(contact), name: contact?.name, [accountKey]: contact?.[accountKey] },
    contactCode: contact?.code,
    currency: form.currencyCode,
    documentSequenceCode: form.documentNumber,
    dueAmount: totalOf(form),
    exchangeRate: form.exchangeRate,
    memo: form.memo,
    openingInvoice: true,
    // The server takes an invoice's receivable account under this name too.
    payableAccountCode: contact?.[accountKey],
    recurringActivated: false,
    taxAmount: toAmount(form.taxAmount),
    totalAmount: totalOf(form),
  };
}

/**
 * `satisfies` checks each design yet keeps the exact keys, from which the screen derives the
 * routes it accepts. The keys must therefore stay the same as the route names.
 */
export const openingDesigns = {
  CreateOpeningInvoiceScreen: {
    title: 'create_opening_sales_invoice_title',
    reference: 'create_opening_sales_invoice_order_reference_placeholder',
    Repository: InvoiceRepository,
    // The one reference and the one date of the form are each sent under two names.
    body: (form) => ({
      ...commonBody(form, 'receivableAccountCode'),
      customerPoRefNo: form.reference,
      documentDate: toServerFormat(form.date),
      knockoffInfo: [],
      purchaseOrderRefNo: form.reference,
      salesInvoiceDate: toServerFormat(form.date),
      salesInvoiceDueDate: toServerFormat(form.dueDate),
    }),
  },
  CreateOpeningBillScreen: {
    title: 'create_opening_bill_title',
    reference: 'create_opening_bill_invoice_num_placeholder',
    Repository: PurchaseInvoiceRepository,
    // A bill also sends its amount before tax: 100 with a tax of 20 goes out as 100, 20 and a
    // total of 120.
    body: (form) => ({
      ...commonBody(form, 'payableAccountCode'),
      excludingGstAmount: toAmount(form.amount),
      purchaseInvoiceDate: toServerFormat(form.date),
      purchaseInvoiceDueDate: toServerFormat(form.dueDate),
      purchaseInvoiceType: 'EXPENSE',
      supplierInvoiceNo: form.reference,
    }),
  },
} satisfies Record<string, OpeningDesign>;
