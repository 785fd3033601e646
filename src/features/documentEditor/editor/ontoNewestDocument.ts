import type { CustomFieldInput } from '@/component/customFields/data/records';
import { isSameInput } from '@/core/screen/isSameInput';
import { ontoNewest } from '@/core/screen/ontoNewest';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { chosenAddress } from '@/features/documents/data/lines/LineContext';
import { prepareAfterExchangeRateChange } from '@/features/documents/data/lines/prepareItems';
import { pick } from '../data/bodies/DocumentBody';
import { type EditorState, roundOffOf } from './EditorState';

interface Versions {
  /** As the document was when the user began to change it. */
  opened: EditorState;
  /** What went out in a save that hasn't ended well. */
  sent?: EditorState;
  changed: EditorState;
  /** As it is now: a colleague may have changed it too. */
  newest: EditorState;
}

/** The location moves the organisation to another state, and so to other taxes. */
export const isLocation = ({ label }: CustomFieldInput) => label === 'LOCATION';

const valuesOf = (fields: readonly CustomFieldInput[] = []) => Object.fromEntries(fields.map(({ code, value }) => [code, value]));

/** What people enter on a line. All else is worked out, or tells how far its goods have come. */
function enteredOnLine(line: DocumentLine) {
  const price = line.accountCode ? line.amount : line.unitPrice;
  return [
    pick(
      line,
      'productCode',
      'accountCode',
      'productDescription',
      'accountDescription',
      'productQuantity',
      'documentUom',
      'taxCode',
      'taxName',
      'tdsInfoIndia',
    ),
    [price, line.discount, !!line.discount && line.discountInPercent, line.userSetTaxes && line.taxAmount, valuesOf(line.customField ?? [])],
  ];
}

/** The lines and all that their amounts depend on. They count as one. */
const amountKeys = [
  ...(['contact', 'currencyCode', 'currencySymbol', 'exchangeRate', 'inclusive', 'lines', 'summary', 'roundOff', 'tcs', 'tcsAmount'] as const),
  ...(['shippingAddressOrg', 'billingAddressOrg'] as const),
] as const;

/** By the names that the user reads where both have changed them. */
const amountsByName = (state: EditorState) => ({
  contact: [state.contact?.code, chosenAddress(state.contact?.shippingAddress), chosenAddress(state.contact?.billingAddress)],
  currencyCode: state.currencyCode,
  exchangeRate: state.exchangeRate,
  inclusive: state.inclusive,
  location: [pick(state, 'shippingAddressOrg', 'billingAddressOrg'), state.customField?.find(isLocation)?.value],
  lines: state.lines.map(enteredOnLine),
  tcs: state.tcs?.id,
  roundOff: roundOffOf(state),
});

const amountNames = ['contact', 'currencyCode', 'exchangeRate', 'inclusive', 'location', 'lines', 'tcs', 'roundOff'] as const;

const headerOf = (state: EditorState) => pick(state, 'docDate', 'dueDate', 'memo', 'taxInvoiceNo');
const fieldsOf = (state: EditorState) => valuesOf(state.customField?.filter((field) => !isLocation(field)));

/**
 * What the user has changed, on the newest version of the document; nothing where no colleague has changed it. `clashes` are what
 * both have changed; the user's own then stand in `merged`. `ownAmounts` tells whose lines these are.
 */
export function ontoNewestDocument({ opened, sent, changed, newest }: Versions) {
  const known = sent ? [opened, sent] : [opened];
  const isKnown = (state: EditorState) =>
    isSameInput([headerOf(state), fieldsOf(state), amountsByName(state)], [headerOf(newest), fieldsOf(newest), amountsByName(newest)]);
  if (known.some(isKnown)) return undefined;

  const merge = <Part extends object>(partOf: (state: EditorState) => Part, together?: (keyof Part)[]) =>
    ontoNewest({ known: known.map(partOf), changed: partOf(changed), newest: partOf(newest), together });
  const header = merge(headerOf);
  const fields = merge(fieldsOf);
  // Where nobody has chosen another currency, a corrected rate changes no amount.
  const isRateApart = [...known, changed].every(({ currencyCode }) => currencyCode === newest.currencyCode);
  const together = amountNames.filter((name) => name !== 'exchangeRate' || !isRateApart);
  const amounts = merge(amountsByName, together);
  const { exchangeRate } = amounts.merged;
  const ownAmounts = !isSameInput(amounts.merged, { ...amountsByName(newest), exchangeRate });
  const source = ownAmounts ? changed : newest;
  const location = source.customField?.find(isLocation);
  const values: Record<string, unknown> = { ...fields.merged, ...(location && valuesOf([location])) };
  const shown = changed.customField ?? [];
  const isNew = ({ code }: CustomFieldInput) => !shown.some((field) => field.code === code);
  const customField = [...shown, ...(newest.customField ?? []).filter(isNew)].map((field) => ({
    ...field,
    value: values[field.code] as CustomFieldInput['value'],
  }));
  return {
    merged: {
      ...changed,
      ...pick(source, ...amountKeys),
      exchangeRate,
      lines: exchangeRate === source.exchangeRate ? source.lines : prepareAfterExchangeRateChange(source.lines, source, { ...source, exchangeRate }),
      // It is worked out anew for other lines, so it outlasts them.
      tcs: known.every(({ tcs }) => tcs?.id === changed.tcs?.id) ? newest.tcs : changed.tcs,
      extras: newest.extras,
      ...header.merged,
      customField,
      takenFields: customField,
    } satisfies EditorState,
    ownAmounts,
    clashes: [...header.clashes, ...fields.clashes, ...amounts.clashes],
  };
}
