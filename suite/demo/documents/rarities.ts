/*
 * Adds a handful of one-off documents to the Indian and British demo businesses, beside the
 * regular history. Each goes through `write`, which builds a deal, asks a callback for its lines
 * and hands the merged body to the clerk's documents. The custom fields, products and contacts
 * named here are looked up by their text, so they have to exist under the same names before this
 * runs.
 */
import { customFieldsOf } from '../../engines/customFields';
import type { DocumentKindName, Line, SentDocument } from '../../engines/documentKinds';
import type { Files } from '../../engines/files';
import { pdfOf } from '../../engines/pdf';
import { found } from '../../engines/refusal';
import { ownerOf } from '../../services/core';
import type { Clerk, Deal } from './Clerk';
import type { trades } from './trades';
import { soldLines } from './trading';

/** Their numbers were typed, so they take none from those of the history. */
export function write(
  clerk: Clerk,
  number: string,
  [kind, contact, age]: [DocumentKindName, string, number],
  linesOf: (deal: Deal) => Line[],
  more: SentDocument,
) {
  // `linesOf` gets the finished deal, because the clerk's line builders need its kind, age and
  // contact.
  const deal = { kind, age, contact: clerk.contact(contact) };
  const linesKey = more.purchaseInvoiceType === 'EXPENSE' ? 'purchaseInvoiceAccounts' : undefined;
  // `more` is spread last, so its fields win over those of the body and even over the typed
  // number.
  return clerk.documents.create(kind, { ...clerk.body(deal, linesOf(deal), linesKey), documentSequenceCode: number, ...more });
}

/**
 * The withheld tax is written out, not calculated: 10% of 40,000 is 4,000, and `totalTdsAmount`
 * has to repeat the line's amount.
 */
function inIndia(clerk: Clerk) {
  const incomePayment = 'Rent of land, buildings or furniture';
  const tdsInfoIndia = { deducteeType: 'Company', incomePayment, lineAmount: 40_000, assessableAmount: 40_000, tdsRate: 10, tdsAmount: 4000 };
  const rent = (deal: Deal) => [{ ...clerk.accountLine(deal, 'Rent', 40_000), tdsInfoIndia, isTdsApplicableContact: true, isTdsApplicableAccount: true }];
  write(clerk, 'RENT-114', ['PURCHASE_INVOICE', 'Menon & Pillai Associates', 27], rent, { purchaseInvoiceType: 'EXPENSE', totalTdsAmount: 4000 });

  // Forty lines go round the eight products India sells, so each product appears five times.
  write(clerk, 'TENDER-40', ['QUOTATION', 'Munnar Hill Stays', 28], (deal) => soldLines(clerk, deal, 1, 40), { memo: 'For all forty cottages.' });

  // The charge's tax is split into two halves of 45, which add up to the 90 given both in the
  // details and in the total.
  const additionalCharges = {
    additionalChargeAmount: 500,
    additionalChargeTaxAmount: 90,
    additionalChargesDetails: [{ additionalCharge: 'Freight', isPercent: false, chargeAmount: 500, sgst: 45, cgst: 45, taxAmount: 90 }],
    globalDiscount: { amount: 100, isSubTotalOnly: false },
  };
  write(clerk, 'FREIGHT-7', ['QUOTATION', 'Fort Kochi Bakery', 25], (deal) => soldLines(clerk, deal, 1), { additionalCharges });
}

function inBritain(clerk: Clerk, files: Files) {
  // With no lines to add up, the total has to be given outright.
  write(clerk, 'OPENING-1', ['SALES_INVOICE', 'Severn Landscapes', 425], () => [], { openingInvoice: true, totalAmount: 640 });

  const values = { 'Delivery note': 'Side gate, ask for Priya', 'Account manager': 'Tom Ashworth' };
  const customField = Object.entries(values).map(([label, value]) => {
    const { id, code } = found(customFieldsOf(clerk.records, clerk.tenantId).rows.find((field) => field.label === label));
    return { id, code, label, value };
  });
  const more = { customField, memo: 'Planted as drawn on the attached plan.' };
  // Turn 2 gives three lines, the first with a discount of 10. The invoice must exist before the
  // files, as they are attached under its id.
  const { id } = write(clerk, 'TERRACE-2', ['SALES_INVOICE', 'Crescent Hotels', 21], (deal) => soldLines(clerk, deal, 2), more);
  for (const title of ['Planting plan', 'Signed delivery note']) {
    files.attach(ownerOf('INVOICE', String(id), clerk.tenantId), { name: `${title}.pdf`, type: 'application/pdf', bytes: pdfOf([title]) });
  }
}

/** What the usual trade doesn't show: withheld tax, forty lines, additional charges, an opening invoice, attachments and custom fields. */
export function writeRarities(business: keyof typeof trades, clerk: Clerk, files: Files) {
  if (business === 'india') inIndia(clerk);
  if (business === 'unitedKingdom') inBritain(clerk, files);
}
