/*
 * Shows one product of the return form with the quantities moved and already returned, and the
 * means to set the quantity to return. A product with a valid tracking type shows its quantity as
 * plain text beside a button that opens the choice of entries, while others get a number field.
 * The row keeps no quantity itself: it reports changes through its callbacks and shows what the
 * line then holds.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { AppTextInput } from '@/component/form/AppTextInput';
import { useTypedNumber } from '@/component/form/useDecimalText';
import { ListRow } from '@/component/list/ListRow';
import { AppText, textKinds, textTones } from '@/component/text/AppText';
import { withPoint } from '@/core/format/decimals';
import { toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { isValidTrackingType } from '@/features/product/data/tracking';
import { type CreationLine, typedQuantity } from '../data/returns/returns';
import { rowStyles } from '../rowStyles';

/**
 * A given row uses one of the two callbacks, depending on the line's tracking type.
 */
interface ReturnItemViewProps {
  line: CreationLine;
  movedLabel: string;
  onTyped(quantity: string): void;
  onChooseEntries(): void;
}

export function ReturnItemView({ line, movedLabel, onTyped, onChooseEntries }: ReturnItemViewProps) {
  const { productCode, productName, advancedTracking, quantityToReturn } = line;
  // The quantity can be text from the field or a number from a choice of entries, so it is made
  // text here. A missing one leaves the field empty, and the placeholder shows.
  const typed = String(quantityToReturn ?? '');
  const readTyped = useTypedNumber();
  // A missing quantity counts as 0, and the unit follows after a space if there is one: 5 with
  // unit kg reads "5 kg".
  const counted = (quantity = 0) => `${withOwnPoint(quantity)}${line.unit ? ` ${line.unit}` : ''}`;
  return (
    <ListRow testID={`returnLine_${productCode}`}>
      <View style={rowStyles.main}>
        <AppText kind="record">{productName ?? productCode}</AppText>
        <AppText kind="detail" tone="secondary">{`${movedLabel}: ${counted(line.fulfilledOrReceivedQuantity)}`}</AppText>
        <AppText kind="detail" tone="secondary">{`${strings('r_returned_quantity')}: ${counted(line.returnedQuantity)}`}</AppText>
      </View>
      {isValidTrackingType(advancedTracking) ? (
        <>
          <AppText>{quantityToReturn ?? 0}</AppText>
          <IconButton
            set="material-community"
            name="barcode-scan"
            label={strings(advancedTracking === 'BATCH' ? 'title_return_batch_pro' : 'title_return_serial_pro')}
            color={toAmount(quantityToReturn) > 0 ? colors.green : colors.black}
            onPress={onChooseEntries}
          />
        </>
      ) : (
        <View style={styles.field}>
          <AppTextInput
            placeholder="0"
            keyboardType="decimal-pad"
            value={withOwnPoint(typed)}
            onChange={(text) => onTyped(readTyped(text, typed, (meant) => typedQuantity(withPoint(meant, typed), line), 2))}
            inputStyle={styles.typed}
            testID="returnQuantity"
          />
        </View>
      )}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  field: { width: 96 },
  typed: { paddingVertical: dimension.verticalSmall, ...textKinds.body, ...textTones.primary, textAlign: 'right' },
});
