/*
 * Draws a form of one row that collects a tax name and a percentage and hands both to its owner as
 * raw text. The exported view mounts the inner form only while it is visible, so what was typed
 * lives exactly as long as one showing. Both fields write into a single state object, which the
 * add button passes on as it stands. Nothing here parses the rate or hides the form: that is left
 * to the owner.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { TextInputView } from '@/component/form/TextInputView';
import { useFirstField } from '@/component/form/useFirstField';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { BottomForm } from './BottomForm';

/** As typed, and unchecked; what was never touched is absent. */
export interface CustomTaxInput {
  name?: string;
  /**
   * Text, not a number; the percent sign is drawn beside the field and is no part of it.
   */
  percent?: string;
}

interface CustomTaxInputViewProps {
  visibility: boolean;
  onAddTaxClicked(tax: CustomTaxInput): void;
  onCancelTaxClicked(): void;
  /** A tap beside the form; without it that cancels. */
  onPickerClosed?(): void;
}

/** Asks for the name and the rate of a new tax. Each showing starts empty. */
export function CustomTaxInputView({ visibility, ...form }: CustomTaxInputViewProps) {
  // Unmounting is what empties the form. Hiding it by a style instead would keep the last tax in
  // state.
  return visibility ? <CustomTaxForm {...form} /> : null;
}

/**
 * The default applies when onPickerClosed is absent: the tap beside the form and the back key then
 * run the same callback as the cancel button.
 */
function CustomTaxForm({ onAddTaxClicked, onCancelTaxClicked, onPickerClosed = onCancelTaxClicked }: Omit<CustomTaxInputViewProps, 'visibility'>) {
  // Each change copies the object first, or typing in one field would drop the other. With only
  // 7.5 typed as the rate, the owner gets { percent: '7.5' } and no name.
  const [newCustomTax, setTax] = useState<CustomTaxInput>({});
  // Spread into the rate field ahead of that field's own props, so those win if both set the same
  // one.
  const firstField = useFirstField();
  return (
    <BottomForm
      title={strings('new_custom_tax')}
      onClose={() => onPickerClosed()}
      actions={[
        { text: strings('cancel'), quiet: true, onPress: () => onCancelTaxClicked(), testID: 'customTaxCancelTaxAction' },
        { text: strings('add'), onPress: () => onAddTaxClicked(newCustomTax), testID: 'customTaxAddTaxAction' },
      ]}
    >
      <TextInputView
        value={newCustomTax.name}
        onChange={(name) => setTax({ ...newCustomTax, name })}
        placeholder={strings('tax_name')}
        autoCapitalize="words"
        autoCorrect={false}
        isSingleLine
        hideDivider
        style={styles.name}
        testID="CustomTaxName"
      />
      <TextInputView
        {...firstField}
        value={newCustomTax.percent}
        onChange={(percent) => setTax({ ...newCustomTax, percent })}
        label={strings('Tax Rate')}
        placeholder="0.00"
        keyboardType="decimal-pad"
        isSingleLine
        hideDivider
        style={styles.rate}
        inputFieldStyle={styles.number}
        testID="CustomTaxRate"
      />
      <AppText>%</AppText>
    </BottomForm>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1 },
  rate: { width: 96 },
  number: { textAlign: 'right' },
});
