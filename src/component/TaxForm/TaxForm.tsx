/*
 * Holds the entered values of a tax layout, draws its visible fields and checks them when the
 * owner asks for the result. Each field gets its values from here and reports back through
 * `change`, which merges the input, adds what the field derives and drops outdated faults. The
 * owner reaches the form through the ref: `validateAndGet` checks first, then asks for
 * confirmation, and only then builds the result. Faults appear only after such a call, not while
 * the user types.
 */
import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RequiredMark } from '@/component/form/RequiredMark';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { AppDivider } from '@/component/frame/AppDivider';
import { strings } from '@/core/localisation/strings';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { isSameInput } from '@/core/screen/isSameInput';
import { useScreenState } from '@/core/screen/useScreenState';
import { actionOpacityDefault, dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { AppText } from '../text/AppText';
import { DateInput } from './DateInput';
import { OptionInput } from './OptionInput';
import { PickerInput } from './PickerInput';
import { ResidencyInput } from './ResidencyInput';
import type { Fault, SpecialKind, Stored, TaxField, TaxInput, TaxLayout } from './TaxLayout';
import { TextInput } from './TextInput';
import { check, type Faults, read, result, visibleFields } from './taxValues';

export interface TaxFormHandle<Values, Result = Partial<Values>> {
  /** What a save sends; nothing once the user has been told what is wrong, or has thought better of it. */
  validateAndGet(): Promise<Result | undefined>;
  /** Whether the user has changed anything. */
  isChanged(): boolean;
}

interface TaxFormProps<Values extends object, Result> {
  ref?: Ref<TaxFormHandle<Values, Result>>;
  layout: TaxLayout<Values, Result>;
  /** The stored record. The form starts from it, and from then on changes by the user's hand only. */
  record: Stored<Values>;
  allowEdit: boolean;
  /** Told of each change at once, for what else depends on it. */
  onChange?(changed: Partial<Values>): void;
  /** Draws the kinds of fields that only the owner of the layout knows. */
  special?: Partial<Record<SpecialKind, (input: TaxInput<Values>) => ReactNode>>;
}

/** The tax registration of one country. */
export function TaxForm<Values extends object, Result = Partial<Values>>({
  ref,
  layout,
  record,
  allowEdit,
  onChange,
  special = {},
}: TaxFormProps<Values, Result>) {
  const [{ values, faults }, update] = useScreenState(() => ({ values: read(layout, record), faults: {} as Faults<Values> }));
  // Keeps the values of the first render as the basis for comparison. The initial value of
  // `useState` is ignored on later renders, so this does not follow the input.
  const [stored] = useState(values);
  // Compares contents instead of remembering that something was touched. Values that a field
  // derived count as changes too.
  const isChanged = () => !isSameInput(values, stored);
  useUnsaved(isChanged);
  const operable = allowEdit || !!layout.alwaysOperable;

  // Without a list of dependencies the handle is renewed after each render, so the owner's calls
  // see the latest values and not those of the first render.
  useImperativeHandle(ref, () => ({
    isChanged,
    async validateAndGet() {
      const found = check(layout, values, record);
      const told = Object.values(found) as Fault[];
      // One fault of either sort stops the save. All of them are stored, but only the texts appear
      // under their fields; those with a title are raised as alerts. With two texts and three
      // alerts, `firstAlertOnly` still marks both fields but raises one alert.
      if (told.length) {
        update({ faults: found });
        const alerts = told.filter((fault) => typeof fault === 'object');
        for (const { title, message } of layout.firstAlertOnly ? alerts.slice(0, 1) : alerts) alert(title, message);
        return undefined;
      }
      // The question comes after the checks, so the user is not asked to confirm faulty input. The
      // result is built from the same `values` that were checked, even if the form renders again
      // while the answer is awaited.
      if (layout.confirm && !(await layout.confirm(values, record))) return undefined;
      return result(layout, values, record);
    },
  }));

  const change = (field: TaxField<Values>, typed: Partial<Values>) => {
    // Works on the latest state, not on the values of this render, so that two changes in quick
    // succession do not overwrite each other.
    update((latest) => {
      // `derive` already sees the new input, and what it returns is spread last, so it wins over
      // the typed value if both name the same key.
      const changed = { ...typed, ...field.derive?.({ ...latest.values, ...typed }, record) };
      const left = { ...latest.faults };
      // Derived fields lose their faults as well. If typing in A also sets B, the messages of both
      // go, and that of C stays until C changes or the next check.
      for (const key in changed) delete left[key];
      return { values: { ...latest.values, ...changed }, faults: left };
    });
    // Passes on what the field reported, without the derived values.
    onChange?.(typed);
  };

  const draw = (field: TaxField<Values>) => {
    const fault = faults[field.key];
    // A field is disabled if the whole form is not operable or if its own `lockedWhen` says so. An
    // object fault is not passed as an error, as it has already been shown as an alert.
    const input: TaxInput<Values> = {
      field,
      values,
      record,
      change: (typed) => change(field, typed),
      error: typeof fault === 'string' ? fault : undefined,
      disabled: !operable || !!field.lockedWhen?.(values),
    };
    switch (field.kind) {
      case 'text':
        return <TextInput {...input} />;
      case 'date':
        return <DateInput {...input} />;
      case 'option':
        return <OptionInput {...input} />;
      case 'picker':
        return <PickerInput {...input} />;
      case 'residency':
        return <ResidencyInput {...input} />;
      case 'switch':
        return <SwitchInput {...input} />;
      default:
        // The remaining kinds come from the owner's `special`; a kind without an entry there draws
        // nothing.
        return special[field.kind]?.(input);
    }
  };

  // Visibility is worked out anew on each render, so a change in one field can show or hide
  // others. A locked field is faded by its wrapper, except for a switch; a form that is merely
  // read-only disables its fields without this fading.
  return (
    <View style={styles.fields}>
      {layout.title && (
        <View style={styles.whole}>
          <View style={styles.title}>
            <AppText kind="heading" role="heading">
              {strings(layout.title)}
              {layout.required && <RequiredMark />}
            </AppText>
          </View>
          <AppDivider />
        </View>
      )}
      {visibleFields(layout, values, record).map((field) => (
        <View key={field.key} style={[field.half ? styles.half : styles.whole, field.kind !== 'switch' && field.lockedWhen?.(values) && styles.locked]}>
          {field.heading && (
            <AppText kind="label" role="heading" style={styles.heading}>
              {strings(field.heading)}
            </AppText>
          )}
          {draw(field)}
        </View>
      ))}
    </View>
  );
}

/** A switch fades by itself when it is locked. */
function SwitchInput<Values>({ field: { key, label, description, lockedWhen }, values, change, disabled }: TaxInput<Values>) {
  // Null and undefined show as off, and nothing is written until the user flips the switch.
  return (
    <SingleTextSwitchView
      text={strings(label)}
      description={description && strings(description)}
      isSwitched={!!values[key]}
      onValueChange={(on) => change({ [key]: on } as Partial<Values>)}
      disabled={disabled}
      textStyle={lockedWhen?.(values) && styles.locked}
      testIdPrefix={key}
    />
  );
}

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  whole: { width: '100%' },
  half: { width: '47%' },
  /** Like the heads of the form's other blocks. */
  title: { minHeight: 48, justifyContent: 'center' },
  heading: { marginTop: dimension.verticalLarge },
  locked: { opacity: actionOpacityDefault },
});
