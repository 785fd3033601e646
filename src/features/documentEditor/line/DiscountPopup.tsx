/*
 * Shows a form for a line's discount and hands back a copy of the line that carries it. Typing and
 * switching the kind both pass through one check, which empties the field and alerts when the
 * discount is too large. "Done" and the submit key therefore only have to tell a number from an
 * empty entry. The form works on its own state, and the line that came in is not changed.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { MultiTextSwitchView } from '@/component/form/MultiTextSwitchView';
import { TextInputView } from '@/component/form/TextInputView';
import { useFirstField } from '@/component/form/useFirstField';
import { BottomForm } from '@/component/sheet/BottomForm';
import { roundToScale } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { DocumentLine } from '@/features/documents/data/DocumentLine';
import { alert } from '@/platform/alert';

interface DiscountPopupProps {
  visibility: boolean;
  documentItem?: DocumentLine | null;
  /** Gets a copy of the line with its new discount, still to be recomputed. */
  onDoneClicked(line: DocumentLine): void;
  /** The line keeps its discount, also after "Done" with an empty entry. */
  onPickerClosed(): void;
}

/** Asks for the discount of a line, as an amount or a percentage. Each showing starts with the one that the line has. */
export function DiscountPopup({ visibility, ...form }: DiscountPopupProps) {
  // Hiding unmounts the form, which drops its state. The initial values below are read on mount
  // only, so a form that stayed mounted would show the former entry again.
  return visibility ? <DiscountForm {...form} /> : null;
}

function DiscountForm({ documentItem: line, onDoneClicked, onPickerClosed }: Omit<DiscountPopupProps, 'visibility'>) {
  // A discount of 0 shows as an empty field. "Done" without typing then closes the popup instead
  // of handing back a line.
  const [discountValue, setValue] = useState(String(line?.discount || ''));
  const [discountInPercent, setInPercent] = useState(!!line?.discountInPercent);
  const firstField = useFirstField();

  // Takes value and kind as arguments, because a state that was just set can be read only in the
  // next render. Switching rechecks the old number: a flat 150 is emptied on the change to a
  // percentage, as it is above 100.
  function validateAndApplyDiscount(value: string, inPercent: boolean) {
    // The discount already taken is added back, so the limit is the amount before it: 450 + 50
    // allows 500, and 500.01 is refused.
    const most = inPercent ? 100 : roundToScale(Number(line?.subTotal ?? 0) + Number(line?.totalDiscount ?? 0));
    const tooMuch = Number(value) > most;
    setInPercent(inPercent);
    setValue(tooMuch ? '' : value);
    if (tooMuch) alert('', strings('msg_discount_error'));
  }

  function processDocument() {
    // An empty text gives NaN and closes the popup, while "0" is a number and sets the discount to
    // 0.
    const discount = Number.parseFloat(discountValue);
    if (line && !Number.isNaN(discount)) onDoneClicked({ ...line, discount, discountInPercent });
    else onPickerClosed();
  }

  return (
    <BottomForm
      title={strings('add_discount')}
      titleTestID="discountTitleText"
      onClose={() => onPickerClosed()}
      actions={[{ text: strings('Done'), onPress: processDocument, testID: 'doneButtonTouchable' }]}
    >
      <MultiTextSwitchView
        leftText={strings('flat_amount')}
        rightText={strings('percentage')}
        isSwitched={discountInPercent}
        onValueChange={(inPercent) => validateAndApplyDiscount(discountValue, inPercent)}
        hideDivider
        style={styles.kind}
        testIdPrefix="discountPopupFlatOrPercentage"
      />
      <TextInputView
        {...firstField}
        value={discountValue}
        onChange={(value) => validateAndApplyDiscount(value, discountInPercent)}
        onSubmitEditing={processDocument}
        label={strings('add_discount')}
        placeholder="0.00"
        keyboardType="decimal-pad"
        isSingleLine
        hideDivider
        style={styles.entry}
        inputFieldStyle={styles.number}
        testID="Discount"
      />
    </BottomForm>
  );
}

const styles = StyleSheet.create({
  kind: { width: '66%', maxWidth: 240 },
  entry: { flex: 1, minWidth: 0 },
  number: { textAlign: 'right' },
});
