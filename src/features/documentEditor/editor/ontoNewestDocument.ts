import type { CustomFieldInput } from '@/component/customFields/data/records';
import { countedFrom } from '@/core/screen/countedFrom';
import { isSameInput } from '@/core/screen/isSameInput';
import { ontoNewest } from '@/core/screen/ontoNewest';
import type { Clash } from '@/core/screen/replaceQuestion';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { chosenAddress } from '@/features/documents/data/lines/LineContext';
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

/** A list, since it is merged as one. */
const amountsEntered = (state: EditorState): [name: string, value: unknown][] => Object.entries(amountsByName(state));
type AmountsEntered = ReturnType<typeof amountsEntered>;

/** What a colleague has changed there and the user's own would undo. `before` is no list where nobody knows how it was. */
function undoneBy(own: AmountsEntered, newest: AmountsEntered, before: unknown): Clash[] {
  const isUndone = (place: number) => !isSameInput(own[place], newest[place]) && !(Array.isArray(before) && isSameInput(before[place], newest[place]));
  return newest.flatMap(([name, value], place) => (isUndone(place) ? { name, value } : []));
}

const fieldsEntered = (state: EditorState) => ({
  header: pick(state, 'docDate', 'dueDate', 'memo', 'taxInvoiceNo'),
  customField: valuesOf(state.customField?.filter((field) => !isLocation(field))),
  tcsRateId: state.tcs?.id,
});

/**
 * What the user has changed, on the newest version of the document; nothing where no colleague has changed it. `clashes` are what
 * both have changed; the user's own then stand in `merged`. `ownAmounts` tells whose lines these are.
 */
export function ontoNewestDocument({ opened, sent, changed, newest }: Versions) {
  const enteredIn = (state: EditorState) => ({ ...fieldsEntered(state), amounts: amountsEntered(state) });
  const { amounts: before, ...start } = sent
    ? countedFrom({ opened: enteredIn(opened), changed: enteredIn(sent), newest: enteredIn(newest) })
    : enteredIn(opened);
  const [own, other] = [amountsEntered(changed), amountsEntered(newest)];
  const ownAmounts = !isSameInput(own, before) && !isSameInput(own, other);
  const source = ownAmounts ? changed : newest;

  const stored = fieldsEntered(newest);
  // The form starts with more fields than the document holds.
  const latest = { ...stored, customField: { ...start.customField, ...stored.customField } };
  if (isSameInput([start, before], [latest, other])) return undefined;
  const { merged, clashes: all } = ontoNewest({ opened: start, changed: fieldsEntered(changed), newest: latest });
  // Two rates of TCS clash as amounts.
  const clashes = all.filter(({ name }) => name !== 'tcsRateId');
  const location = source.customField?.find(isLocation);
  const values = { ...latest.customField, ...merged.customField, ...(location && valuesOf([location])) };
  const shown = changed.customField ?? [];
  const isNew = ({ code }: CustomFieldInput) => !shown.some((field) => field.code === code);
  const customField = [...shown, ...(newest.customField ?? []).filter(isNew)].map((field) => ({ ...field, value: values[field.code] }));
  return {
    merged: {
      ...changed,
      ...pick(source, ...amountKeys),
      // It is worked out anew for other lines, so it outlasts them.
      tcs: merged.tcsRateId === newest.tcs?.id ? newest.tcs : changed.tcs,
      extras: newest.extras,
      ...merged.header,
      customField,
      takenFields: customField,
    } satisfies EditorState,
    ownAmounts,
    clashes: [...clashes, ...(ownAmounts ? undoneBy(own, other, before) : [])],
  };
}
