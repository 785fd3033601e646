import { strings } from '@/core/localisation/strings';
import { answered, noneIfRefused, type Result } from '@/core/network/result';
import { ownTaxes } from '@/core/session/ownTaxes';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import type { DocumentContact, LineTax } from '@/features/documents/data/embeddedRecords';
import { isSale, type LineContext } from '@/features/documents/data/lines/LineContext';
import { toNumber } from '@/features/documents/data/tax/amounts';
import { TaxesRepository } from '@/features/documents/data/tax/TaxesRepository';
import { appendTaxInfo } from '@/features/documents/data/tax/taxBreakdown';
import { contactTaxApplies } from '@/features/product/data/productTaxes';
import { loadProductTaxes } from './productTaxes';

// Canada and the United Kingdom, where the lines follow the contact's tax.

/** How the contact is taxed today. Where it has no tax of its own and a British product then bears its own, these are there by the products' codes. */
export interface UsualTaxes {
  ofContact: LineTax;
  /** The contact has a tax that the user may not read. It counts as none for what is new. */
  isHidden: boolean;
  ofProducts: Map<string | undefined, LineTax>;
}

const noTax = { percent: null, code: null, name: null };

export async function loadUsualTaxes(contact: DocumentContact, lines: DocumentLine[], { side }: LineContext): Promise<Result<UsualTaxes>> {
  const fields = ownTaxes().ofContact;
  const code = fields && contact[fields[side]]?.trim();
  const answer = code ? noneIfRefused(await new TaxesRepository().getTaxDetailsForCodes([code]), []) : answered([]);
  if (!answer.success) return answer;
  const ofContact = answer.data[0] ?? noTax;
  const isHidden = !!code && !ofContact.code;
  const ofProducts: UsualTaxes['ofProducts'] = new Map();
  if (contactTaxApplies(ofContact)) return answered({ ofContact, isHidden, ofProducts });

  const products = await loadProductTaxes(lines, { side });
  if (!products.success) return products;
  for (const [productCode, { tax }] of products.data) if (tax) ofProducts.set(productCode, tax);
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

const bears = ({ taxCode }: DocumentLine, { code }: LineTax) => (taxCode || '') === (code || '');

/** The lines with the taxes of today, or those of them that follow. */
export function followingContact(lines: DocumentLine[], usual: UsualTaxes, follows: (line: DocumentLine) => boolean): DocumentLine[] {
  return lines.map((line) => {
    const tax = usualTaxOf(line, usual);
    if (!tax || bears(line, tax) || !follows(line)) return line;
    const changed = { ...line, taxDetails: null };
    appendTaxInfo([changed], tax);
    return changed;
  });
}

/** Also those that stand out, but for what is exempt whoever buys it. */
export const followingOnRequest = (lines: DocumentLine[], usual: UsualTaxes) =>
  followingContact(lines, usual, (line) => !isExemptLine(line, lines, usual.ofContact));

/** In Canada a line that alone bears no tax, such as zero-rated food, got none by hand, whoever buys it. So did one with its account's own tax. */
function isExemptLine(line: DocumentLine, lines: DocumentLine[], { percent }: LineTax) {
  if (!ownTaxes().ofContact?.always || !toNumber(percent)) return false;
  const isTaxed = ({ taxRate }: DocumentLine) => toNumber(taxRate) > 0;
  return isTaxed(line) ? !!line.account && bears(line, { code: line.account.taxCode }) : lines.some(isTaxed);
}

/** Whether a line bears what the contact before would give it, and so takes that of the next one unasked. */
export function followsFormer(line: DocumentLine, former?: UsualTaxes) {
  if (!former) return !line.taxChosen;
  const tax = usualTaxOf(line, former);
  return !tax || bears(line, tax);
}

const nameOf = ({ taxName, taxCode }: DocumentLine) => taxName || taxCode || strings('no_tax');

/** What the user is asked before the lines take other taxes, which may have been agreed upon or chosen. Nothing where none changes. */
export function taxQuestion(contact: DocumentContact | undefined, lines: DocumentLine[], usual: UsualTaxes): string | undefined {
  const changes = followingOnRequest(lines, usual).flatMap((line, place) => {
    const before = lines[place];
    return !before || before === line ? [] : strings('value_was', { now: nameOf(line), before: nameOf(before) });
  });
  return changes.length ? strings('update_taxes_msg', { contact: contact?.name ?? '', changes: [...new Set(changes)].join('\n') }) : undefined;
}

/**
 * Whether the contact seems to have had another tax when the source of a copy, the next document or a draft was made. If one of its lines bears
 * that of today, the others got theirs by hand, unless it is more: nobody charges more than what is due. A vendor without a tax says nothing of
 * what stands on its bills.
 */
export function hasOtherTaxes(lines: DocumentLine[], { ofContact, isHidden }: UsualTaxes, context: LineContext) {
  if (isHidden || (!ofContact.code && !isSale(context))) return false;
  if (!contactTaxApplies(ofContact)) return true;
  const isMore = ({ taxRate }: DocumentLine) => isSale(context) && toNumber(taxRate) > toNumber(ofContact.percent);
  return lines.some(isMore) || !lines.some((line) => bears(line, ofContact));
}
