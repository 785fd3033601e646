/*
 * Wraps the general form components into the rows that the product sections share. `PickRow`,
 * `InputRow` and `SwitchRow` turn `locked` into whatever makes their component read-only, so
 * sections needn't handle that themselves. `AccountRow` builds on `PickRow` and needs only a field
 * name, from which it finds the label, the groups and the value to write.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { beforeArrows } from '@/component/form/typedRow';
import { textTones } from '@/component/text/AppText';
import { AppModules } from '@/core/constants/AppModules';
import { currencyFormat } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { AppFonts } from '@/core/theme/ThemeConstants';
import type { Named } from './formValues';
import { type AccountName, accountUses } from './productAccounts';
import type { SectionProps } from './useProductForm';

// What the form's sections are written out from. While a product is only viewed, they are `locked`.

interface PickRowProps {
  label: string;
  value?: string | null;
  required?: boolean;
  locked: boolean;
  /** A sheet opens, not a screen. */
  sheet?: boolean;
  onPress?(): void;
  testID: string;
}

/**
 * A locked row loses its press handler and its required mark, so callers can pass both without
 * regard to the mode.
 */
export function PickRow({ label, value, required, locked, sheet, onPress, testID }: PickRowProps) {
  return (
    <SelectTextView
      label={label}
      value={value}
      required={required && !locked}
      onClick={locked ? undefined : onPress}
      disableIcon={locked}
      iconName={sheet ? 'expand-more' : 'chevron-right'}
      style={styles.row}
      testIdPrefix={testID}
    />
  );
}

/**
 * `name` serves as form field, key into `accountUses` and test id at once. The groups are worked
 * out from the product type held by the form, so the picker follows a changed type.
 */
export function AccountRow({ detail: { form, isViewMode, search }, name }: SectionProps & { name: AccountName }) {
  const { label, groups, optional } = accountUses[name];
  // Keeps only code and name of the chosen account, the two parts a `Named` has.
  const choose = (account: Named) => form.change({ [name]: { code: account.code, name: account.name } });
  return (
    <View {...form.place(name)}>
      <PickRow
        label={strings(label)}
        value={form.values[name]?.name}
        required={!optional}
        locked={isViewMode}
        onPress={() => search(AppModules.AccountByGroups, choose, groups(form.values.productType))}
        testID={name}
      />
    </View>
  );
}

type InputRowProps = ComponentProps<typeof SelectTextInputView> & {
  locked: boolean;
  /** Is written like all amounts while it can't be changed. */
  isAmount?: boolean;
};

/** For a decimal, unless another keyboard is named. */
export function InputRow({ locked, isAmount, ...input }: InputRowProps) {
  // Formats only while locked, since in an open field the formatted text would stand where the
  // user types. Below, `value` comes after the spread so that this result wins, while the props
  // before the spread are defaults a caller can replace, as the barcode row does with its
  // keyboard.
  const value = locked && isAmount ? currencyFormat(input.value) : input.value;
  return (
    <SelectTextInputView
      keyboardType="decimal-pad"
      isSingleLine
      editable={!locked}
      style={styles.row}
      inputFieldStyle={[textTones.primary, !locked && !input.rightText && beforeArrows.inputFieldStyle]}
      {...input}
      value={value}
    />
  );
}

/**
 * The spread comes last, so a `disabled`, `style` or `textStyle` from the caller replaces the one
 * set here.
 */
export function SwitchRow({ locked, ...row }: ComponentProps<typeof SingleTextSwitchView> & { locked: boolean }) {
  return <SingleTextSwitchView disabled={locked} style={styles.row} textStyle={[textTones.primary, styles.label]} {...row} />;
}

const styles = StyleSheet.create({
  row: { minHeight: 48 },
  label: { fontWeight: AppFonts.InterMedium },
});
