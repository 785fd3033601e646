/*
 * Lets the user type a new quantity for one scanned line, in a form at the bottom. The typed text
 * stays in local state until the button or the keyboard's submit key runs the same check; then it
 * goes to the caller, who converts it and prices the line.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextInputView } from '@/component/form/TextInputView';
import { useFirstField } from '@/component/form/useFirstField';
import { BottomForm } from '@/component/sheet/BottomForm';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { alert } from '@/platform/alert';
import { ScannedProduct } from './ScannedList';

interface ChangeQuantityViewProps {
  documentItem: DocumentLine;
  symbol: string;
  onDoneClicked(quantity: string): void;
  /** The line keeps its quantity. */
  onClose(): void;
}

export function ChangeQuantityView({ documentItem, symbol, onDoneClicked, onClose }: ChangeQuantityViewProps) {
  // Kept as text, so that a half-typed "2." is not turned into 2 under the user's fingers. A
  // missing or zero quantity starts at 1.
  const [quantity, setQuantity] = useState(String(documentItem.productQuantity || 1));
  const firstField = useFirstField();
  // An empty field counts as 0 and "abc" as NaN; neither is above 0, so both bring the alert and
  // the form stays open. "2.5" is passed on.
  const done = () => (Number(quantity) > 0 ? onDoneClicked(quantity) : alert('', strings('msg_err_enter_quantity')));
  return (
    <BottomForm title={strings('change_quantity')} onClose={onClose} actions={[{ text: strings('Done'), onPress: done, testID: 'scanQuantityDone' }]}>
      <ScannedProduct line={documentItem} symbol={symbol} />
      <View style={styles.entry}>
        <AppText kind="detail" tone="secondary">
          {strings('quantity_colon')}
        </AppText>
        <TextInputView
          {...firstField}
          value={quantity}
          onChange={setQuantity}
          onSubmitEditing={done}
          label={strings('quantity')}
          placeholder="0.00"
          keyboardType="decimal-pad"
          isSingleLine
          style={styles.field}
          inputFieldStyle={styles.number}
          testID="ScanQuantity"
        />
      </View>
    </BottomForm>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  field: { width: 72 },
  number: { textAlign: 'right' },
});
