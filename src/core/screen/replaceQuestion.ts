/*
 * Builds the question that asks the user whether to overwrite a colleague's changes. Each clash
 * goes through told, which looks its name up in two tables: one for fields whose value can be
 * shown, one for fields that get only a label. What comes back is a line of text, or nothing for a
 * name in neither table. The lines are then gathered without repeats, and how many there are
 * decides between a general question and one that lists them.
 */
import { setNumberFormat } from '@/core/format/money';
import { getHtmlTagRemoved } from '@/core/format/text';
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
  referenceNumber: 'reference_number',
  currency: 'currency',
  currencyCode: 'currency',
  salesPrice: 'sales_price',
  purchasePrice: 'purchase_price',
  amount: 'amount',
  openingBalance: 'opening_balance',
};

/** Their values are codes, dates or lists. */
const otherFields: Partial<Record<string, TextKey>> = {
  docDate: 'date',
  documentDate: 'date',
  jeDate: 'date',
  cnDate: 'date',
  transferDate: 'date',
  dueDate: 'Due Date',
  closing_date: 'closing_date',
  paymentTermCode: 'payment_terms',
  paymentType: 'payment_type',
  accountCodePayFrom: 'account',
  accountCodePayTo: 'account',
  exchangeRate: 'exchange_rate',
  exchangerate: 'exchange_rate',
  currencyExchangeRate: 'exchange_rate',
  unitPriceGstInclusive: 'account_amount_inclusive_tax',
  openingBalanceCdType: 'opening_balance',
  address: 'address',
  billingAddress: 'billing_address',
  billingAddresses: 'billing_address',
  shippingAddress: 'shipping_address',
  shippingAddresses: 'shipping_address',
  lines: 'scan_line_items',
  lineItems: 'scan_line_items',
  makePaymentItemDtoList: 'scan_line_items',
  receivePaymentItemDtoList: 'scan_line_items',
  customField: 'label_title_custom_field_list',
  custom_field: 'label_title_custom_field_list',
  contact: 'filter_contact',
  party: 'person',
  inclusive: 'product_price_inclusive_tax',
  location: 'location',
  tcs: 'tcs',
  roundOff: 'rounding_off',
  status: 'status',
  active: 'status',
  start: 'schedule',
  end: 'schedule',
  notes: 'NOTES',
  assignee_ids: 'assign_to',
  owner_id: 'owner',
  pipeline_id: 'Pipeline',
  stage_id: 'Pipeline',
};

/**
 * Undefined for a name in neither table; replaceQuestion needs that to notice fields it has no
 * words for.
 */
function told({ name, value }: Clash) {
  const [typed, other] = [typedFields[name], otherFields[name]];
  if (!typed) return other && strings(other);
  // Null counts as an object here, so an emptied field shows its label alone. The number 0 passes
  // and is shown.
  if (value === undefined || value === '' || typeof value === 'object') return strings(typed);
  const text = name === 'note' ? getHtmlTagRemoved(String(value)) : value;
  // A barcode '0041' is a text and stays as it is after the label and a colon; only real numbers
  // are formatted.
  return `${strings(typed)}: ${typeof text === 'number' ? setNumberFormat(text) : text}`;
}

/** Whether the user's values go in place of the colleague's. It names what clashes, as far as there are words for it. */
export function replaceQuestion(clashes: Clash[]) {
  const fields = clashes.map(told);
  // Several names share a label: clashes in both start and end give the schedule line once.
  const named = new Set(fields.filter(Boolean));
  if (!named.size) return strings('replace_colleagues_change');
  // Looks at fields, since named has already lost the undefined ones. A phone and an unknown name
  // give the phone's line, then the one for other details.
  if (!fields.every(Boolean)) named.add(strings('other_details'));
  return strings('replace_colleagues_fields', { fields: [...named].join('\n') });
}
