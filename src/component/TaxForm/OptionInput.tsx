/*
 * Draws a row that opens a sheet of options and writes the picked value under the field's key. Two
 * pieces of local state steer it: whether the sheet is open, and which value still waits for the
 * user's consent. A pick goes straight to `change`, or through the acknowledgement first if the
 * field has one.
 */
import { useState } from 'react';
import { Caption } from '@/component/form/Caption';
import { ChoiceRow } from '@/component/form/ChoiceRow';
import { PickerRow } from '@/component/form/PickerRow';
import { SelectTextView } from '@/component/form/SelectTextView';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { strings } from '@/core/localisation/strings';
import { Acknowledgement } from './Acknowledgement';
import type { TaxInput } from './TaxLayout';
import { textOf } from './taxValues';

/** One of the few options that the layout names, chosen in a sheet. */
export function OptionInput<Values>({ field, values, change, error, disabled }: TaxInput<Values>) {
  const { key, label, labelStays, captioned, placeholder, optionsTitle = 'select_option', acknowledgement } = field;
  // `optionsFor` wins even when it returns an empty list; only null or undefined falls through to
  // `options`.
  const options = field.optionsFor?.(values) ?? field.options ?? [];
  const [open, setOpen] = useState(false);
  const [awaiting, setAwaiting] = useState<string>();
  const chosen = options.find(({ value }) => value === values[key]);
  // A value that matches no option leaves the words to `shownAs`. A null from there becomes
  // undefined, like a field without a choice.
  const shown = (chosen ? textOf(chosen) : field.shownAs?.(values)) ?? undefined;
  const row = { label: strings(label), error, disabled };

  const take = (value: string) => change({ [key]: value } as Partial<Values>);
  const pick = (value: string) => {
    setOpen(false);
    // Picking the current option again only closes the sheet, so it neither asks for consent nor
    // reports a change.
    if (value === chosen?.value) return;
    if (acknowledgement) setAwaiting(value);
    else take(value);
  };

  return (
    <>
      {captioned && <Caption text={row.label} shown={!!chosen} />}
      {placeholder ? (
        <PickerRow {...row} value={shown} placeholder={strings(placeholder)} icon="expand-more" onPress={() => setOpen(true)} testID={key} />
      ) : labelStays ? (
        <SelectTextView {...row} value={shown} onClick={() => setOpen(true)} iconName="expand-more" testIdPrefix={key} />
      ) : (
        <ChoiceRow {...row} chosen={shown} onPress={() => setOpen(true)} testID={key} />
      )}
      <BottomActionView
        visibility={open}
        title={strings(optionsTitle)}
        dataSource={options.map((option) => ({ name: option.row ?? textOf(option), value: option.value }))}
        onItemClicked={({ value }) => pick(value)}
        onPickerClosed={() => setOpen(false)}
        testID={key}
      />
      {acknowledgement && awaiting !== undefined && (
        <Acknowledgement
          title={strings(acknowledgement.title)}
          text={strings(acknowledgement.text)}
          tick={strings(acknowledgement.tick)}
          onConfirm={() => {
            // `awaiting` is the value this render captured, so clearing the state first does not
            // lose it for `take`.
            setAwaiting(undefined);
            take(awaiting);
          }}
          onCancel={() => setAwaiting(undefined)}
        />
      )}
    </>
  );
}
