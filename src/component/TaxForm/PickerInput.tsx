/*
 * Draws a row that shows a value but does not edit it. A tap hands the navigation, the current
 * values, the record and `change` to the field's own `open`, and whatever that opens reports back
 * through `change`. A `shownAs` replaces the raw value altogether, even when it returns nothing.
 */
import { useNavigation } from '@react-navigation/native';
import { PickerRow } from '@/component/form/PickerRow';
import { strings } from '@/core/localisation/strings';
import type { PickerContext, TaxInput } from './TaxLayout';

/** A row that opens a screen, which answers with a change of the values. */
export function PickerInput<Values>({ field, values, record, change, error, disabled }: TaxInput<Values>) {
  const navigation = useNavigation<PickerContext<Values>['navigation']>();
  const { key, label, placeholder, shownAs, open } = field;
  return (
    <PickerRow
      label={strings(label)}
      value={shownAs ? shownAs(values) : (values[key] as string | undefined)}
      placeholder={placeholder && strings(placeholder)}
      error={error}
      disabled={disabled}
      onPress={() => open?.({ navigation, values, record, change })}
      testID={key}
    />
  );
}
