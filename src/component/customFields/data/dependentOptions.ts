import { isNotEmptyWithTrim } from '@/core/format/text';
import type { CustomFieldAttribute, CustomFieldInput } from './records';

const optionsOf = (input: CustomFieldInput) => input.attributes ?? [];
const optionCalled = (input: CustomFieldInput, text?: string | null) => optionsOf(input).find(({ value }) => value === text);
const isDropDown = ({ fieldType }: CustomFieldInput) => fieldType === 'DROPDOWN';

/** Ids come as numbers and as texts. */
const liesUnder = ({ parentIdList }: CustomFieldAttribute, parent: CustomFieldAttribute) => !!parentIdList?.some((id) => String(id) === String(parent.id));

/** The options that belong to what is chosen in the field that this one depends on; all of them where that tells nothing. */
export function getOfferedOptions(input: CustomFieldInput, shown: readonly CustomFieldInput[]): CustomFieldAttribute[] {
  const options = optionsOf(input);
  const parentId = options.find(({ parentIdList }) => parentIdList?.length)?.parentIdList?.[0];
  if (parentId === undefined) return options;
  const parent = shown.find((other) => isDropDown(other) && optionsOf(other).some(({ id }) => String(id) === String(parentId)));
  const chosen = parent && isNotEmptyWithTrim(parent.value) && optionCalled(parent, parent.value);
  const linked = chosen ? options.filter((option) => liesUnder(option, chosen)) : [];
  return linked.length ? linked : options;
}

/** The list once the drop-downs that depend on a field have followed its pick; nothing when none depends on it. */
export function followPick(parent: CustomFieldInput, picked: string, shown: readonly CustomFieldInput[]): CustomFieldInput[] | undefined {
  const depends = (input: CustomFieldInput) =>
    isDropDown(input) && optionsOf(input).some((option) => optionsOf(parent).some((above) => liesUnder(option, above)));
  const chosen = optionCalled(parent, picked);
  if (!chosen || !shown.some(depends)) return undefined;
  return shown.map((input) => {
    const first = isDropDown(input) && optionsOf(input).find((option) => liesUnder(option, chosen));
    return first ? { ...input, value: first.value } : input;
  });
}
