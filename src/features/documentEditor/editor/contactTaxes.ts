import { isSalesDocument } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentContact, LineTax } from '@/features/documents/data/embeddedRecords';
import { isSale, type LineContext } from '@/features/documents/data/lines/LineContext';
import { toNumber } from '@/features/documents/data/tax/amounts';
import { TaxesRepository } from '@/features/documents/data/tax/TaxesRepository';
import { appendTaxInfo } from '@/features/documents/data/tax/taxBreakdown';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import { contactTaxApplies } from '@/features/product/data/productTaxes';
import type { AddDocumentParams } from '../data/editorParams';

// Canada and the United Kingdom, where the lines follow the contact's tax.

/** How the contact is taxed today. Where it has no tax of its own and a British product then bears its own, these are there by the products' codes. */
export interface UsualTaxes {
  ofContact: LineTax;
  /** The contact has a tax that the user may not read. It counts as none for what is new. */
  isHidden: boolean;
  ofProducts: Map<string | undefined, LineTax>;
}

const noTax = { percent: null, code: null, name: null };
const taxesOf = (codes: string[]) => new TaxesRepository().getTaxDetailsForCodes(codes);

export async function loadUsualTaxes(contact: DocumentContact, lines: DocumentLine[], { side }: LineContext): Promise<Result<UsualTaxes>> {
  const fields = ownTaxes().ofContact;
  const code = fields && contact[fields[side]]?.trim();
  const answer = code ? noneIfRefused(await taxesOf([code]), []) : answered([]);
  if (!answer.success) return answer;
  const ofContact = answer.data[0] ?? noTax;
  const isHidden = !!code && !ofContact.code;
  const ofProducts: UsualTaxes['ofProducts'] = new Map();
  const codes = [...new Set(lines.flatMap(({ productCode }) => productCode ?? []))];
  if (contactTaxApplies(ofContact) || !codes.length) return answered({ ofContact, isHidden, ofProducts });

  const products = noneIfRefused(await new ProductApiClient().getProductDetails(codes), []);
  if (!products.success) return products;
  const taxCodeOf = new Map(products.data.map((product) => [product.productId, product[side === 'SALES' ? 'salesTaxCode' : 'purchaseTaxCode']?.trim()]));
  const taxCodes = [...new Set([...taxCodeOf.values()].flatMap((taxCode) => taxCode || []))];
  const taxes = taxCodes.length ? noneIfRefused(await taxesOf(taxCodes), []) : answered([]);
  if (!taxes.success) return taxes;
  for (const [productCode, taxCode] of taxCodeOf) {
    const tax = taxes.data.find((other) => other.code === taxCode);
    if (tax) ofProducts.set(productCode, tax);
  }
  return answered({ ofContact, isHidden, ofProducts });
}

/** Nothing where it isn't known. */
function usualTaxOf({ account, product, productCode }: DocumentLine, { ofContact, ofProducts }: UsualTaxes): LineTax | undefined {
  if (!ofContact.code && account?.taxCode) {
    const { taxCode: code, taxName: name, taxRate: percent } = account;
    return percent == null ? undefined : { code, name, percent };
  }
  return contactTaxApplies(ofContact) ? ofContact : (ofProducts.get(productCode) ?? product?.tax ?? undefined);
}

/**
 * The lines with the taxes of today. One that was chosen for its line stays; one that only seems to have been chosen, in the source
 * of a copy, gives way where no tax is due.
 */
export function followingContact(lines: DocumentLine[], usual: UsualTaxes): DocumentLine[] {
  return lines.map((line) => {
    const tax = usualTaxOf(line, usual);
    const staysAsItIs = line.taxChosen === 'here' || (line.taxChosen === 'before' && toNumber(tax?.percent) > 0);
    if (!tax || staysAsItIs || (line.taxCode || '') === (tax.code || '')) return line;
    const changed = { ...line, taxDetails: null };
    appendTaxInfo([changed], tax);
    return changed;
  });
}

/**
 * Nothing tells why a line of a copy, of the next document or of a draft bears its tax. It may be its account's. In Canada most of the tax
 * was the contact's, and a line with another one, such as zero-rated food, got that by hand; a British one may have its product's.
 */
export function withTaxesChosenBefore(lines: DocumentLine[], { type, document, isFromDocumentScanner }: AddDocumentParams): DocumentLine[] {
  const isOwn = document?.id || isFromDocumentScanner || (document?.dropShip && !isSalesDocument(type));
  const { ofContact } = ownTaxes();
  if (isOwn || !ofContact) return lines;
  const amounts = new Map<string, number>();
  for (const { taxCode, taxAmount } of lines) amounts.set(taxCode || '', (amounts.get(taxCode || '') ?? 0) + toNumber(taxAmount));
  const most = Math.max(...amounts.values());
  const standsOut = ({ taxCode }: DocumentLine) => ofContact.always && most > 0 && amounts.get(taxCode || '') !== most;
  const isOfAccount = ({ account, taxCode }: DocumentLine) => !!account && (account.taxCode || '') === (taxCode || '');
  return lines.map((line) => (standsOut(line) || isOfAccount(line) ? { ...line, taxChosen: 'before' } : line));
}

/**
 * What the user is asked before a copy or the next document takes other taxes than its source: they may have been agreed upon.
 * Nothing where all is as it was. A vendor without a tax says nothing of what stands on its bills.
 */
export function taxQuestion(contact: DocumentContact | undefined, lines: DocumentLine[], usual: UsualTaxes, context: LineContext): string | undefined {
  if (usual.isHidden || (!usual.ofContact.code && !isSale(context))) return undefined;
  const nameOf = ({ taxName, taxCode }: DocumentLine) => taxName || taxCode || strings('no_tax');
  const changes = followingContact(lines, usual).flatMap((line, place) => {
    const before = lines[place];
    return !before || before === line ? [] : strings('value_was', { now: nameOf(line), before: nameOf(before) });
  });
  return changes.length ? strings('update_taxes_msg', { contact: contact?.name ?? '', changes: [...new Set(changes)].join('\n') }) : undefined;
}
