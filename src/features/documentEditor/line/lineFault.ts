/*
 * Checks a line in a fixed order and returns the text of the first fault, or undefined if it may
 * go to its document. Custom fields of a product come before the choice itself, and the limit of a
 * partial line comes last.
 */
import { validateCustomFieldInput } from '@/component/customFields/data/validation';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { isPartialLine } from '@/features/documents/data/lines/partsOfLines';
import { isBeyond } from '@/features/documents/data/lines/sourceRest';
import type { AddProductParams } from '../data/editorParams';
import type { LineState } from './AddProductPresenter';

/** The first thing that keeps a line from its document. */
export function lineFault({ line, price, quantity, customField }: LineState, { type, documentItem: opened }: AddProductParams): string | undefined {
  const isProduct = type !== AppModules.Accounts;
  const missing = isProduct && validateCustomFieldInput(customField);
  if (missing) return missing;
  if (!line?.productCode && !line?.accountCode) return strings(isProduct ? 'msg_select_product' : 'please_add_account');
  // Accounts have neither quantity nor unit price, so the remaining checks are for products.
  if (!isProduct) return;
  // Written as a negation so that text which is no number, giving NaN, is refused like 0 or an
  // empty entry.
  if (!(Number(quantity) > 0)) return strings('msg_enter_quantity');
  if (Number(price) < 0) return strings('msg_enter_unit_price');
  if ((line.totalAmount ?? 0) < 0) return strings('msg_total_amount_error');
  if (opened && isPartialLine(opened) && isBeyond(line, opened.pendingQuantity)) return strings('invalid_partial_invoice_item_quantity_msg');
}
