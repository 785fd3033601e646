import { setNumberFormat } from '@/core/format/money';
import { strings, type TextKey } from '@/core/localisation/strings';

/** A field that both the user and a colleague have changed. */
export interface Clash {
  name: string;
  /** The colleague's. */
  value: unknown;
}

/** What people enter as it is shown, by the fields' names in the records. */
const typedFields: Partial<Record<string, TextKey>> = {
  name: 'name',
  firstName: 'first_name',
  lastName: 'last_name',
  email: 'email',
  emailId: 'email',
  phone: 'phone',
  contactNumber: 'phone',
  memo: 'memo',
  note: 'Notes',
  description: 'description',
  barcode: 'barcode',
  salesPrice: 'sales_price',
  purchasePrice: 'purchase_price',
  amount: 'amount',
};

/** Their values are codes, dates or lists. */
const otherFields: Partial<Record<string, TextKey>> = {
  docDate: 'date',
  documentDate: 'date',
  dueDate: 'Due Date',
  paymentTermCode: 'payment_terms',
  billingAddress: 'billing_address',
  billingAddresses: 'billing_address',
  shippingAddress: 'shipping_address',
  shippingAddresses: 'shipping_address',
  lines: 'scan_line_items',
  lineItems: 'scan_line_items',
  makePaymentItemDtoList: 'scan_line_items',
  receivePaymentItemDtoList: 'scan_line_items',
  members: 'members',
  notes: 'Notes',
};

/** What a field is called that has no word of its own, such as the quantity of a product. */
export type NameOfField = (name: string) => string | null | undefined;

function told({ name, value }: Clash, nameOf?: NameOfField) {
  const [typed, other] = [typedFields[name], otherFields[name]];
  const called = nameOf?.(name) || (typed && strings(typed));
  if (!called) return other && strings(other);
  if (value === undefined || value === '' || typeof value === 'object') return called;
  return `${called}: ${typeof value === 'number' ? setNumberFormat(value) : value}`;
}

/** Whether the user's values go in place of the colleague's. It names what clashes, where there are words for all of it. */
export function replaceQuestion(clashes: Clash[], nameOf?: NameOfField) {
  const fields = clashes.map((clash) => told(clash, nameOf));
  if (!fields.every(Boolean)) return strings('replace_colleagues_change');
  return strings('replace_colleagues_fields', { fields: [...new Set(fields)].join('\n') });
}
