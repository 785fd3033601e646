import { useState } from 'react';
import { ChoiceRow } from '@/component/form/ChoiceRow';
import { SelectTextView } from '@/component/form/SelectTextView';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { strings } from '@/core/localisation/strings';
import { Acknowledgement } from './Acknowledgement';
import { Caption } from './Caption';
import type { TaxInput } from './TaxLayout';

/** One of the few options that the layout names, chosen in a sheet. */
export function OptionInput<Values>({ field, values, change, error, disabled }: TaxInput<Values>) {
  const { key, label, labelStays, captioned, options = [], optionsTitle = 'select_option', acknowledgement } = field;
  const [open, setOpen] = useState(false);
  const [awaiting, setAwaiting] = useState<string>();
  const chosen = options.find(({ value }) => value === values[key]);
  const row = { label: strings(label), error, disabled };

  const take = (value: string) => change({ [key]: value } as Partial<Values>);
  const pick = (value: string) => {
    setOpen(false);
    if (value === chosen?.value) return;
    if (acknowledgement) setAwaiting(value);
    else take(value);
  };

  return (
    <>
      {captioned && <Caption text={row.label} shown={!!chosen} />}
      {labelStays ? (
        <SelectTextView {...row} value={chosen && strings(chosen.label)} onClick={() => setOpen(true)} iconName="expand-more" testIdPrefix={key} />
      ) : (
        <ChoiceRow {...row} chosen={chosen && strings(chosen.label)} onPress={() => setOpen(true)} testID={key} />
      )}
      <BottomActionView
        visibility={open}
        title={strings(optionsTitle)}
        dataSource={options.map((option) => ({ name: option.row ?? strings(option.label), value: option.value }))}
        onItemClicked={({ value }) => pick(value)}
        onPickerClosed={() => setOpen(false)}
        testID={key}
      />
      {acknowledgement && awaiting !== undefined && (
        <Acknowledgement
          title={strings(acknowledgement.title)}
          text={strings(acknowledgement.text)}
          tick={acknowledgement.tick}
          onConfirm={() => {
            setAwaiting(undefined);
            take(awaiting);
          }}
          onCancel={() => setAwaiting(undefined)}
        />
      )}
    </>
  );
}
