/*
 * Draws one entry of the tracking list: its number and warehouse, then dates and quantities for a
 * batch, or the acquired cost for a serial number. It holds no state of its own. Edits go up
 * through the callbacks, and the changed entry comes back as a new `row`. Once an entry is
 * recorded, its fields are locked and it can't be removed.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { SelectTextView } from '@/component/form/SelectTextView';
import { TextInputView, type TextInputViewProps } from '@/component/form/TextInputView';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText, textKinds } from '@/component/text/AppText';
import { getDateFromDDMMYYString, getDisplayDate } from '@/core/format/dates';
import { getCurrencyCode } from '@/core/format/money';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { type TrackingEntry, usedOf } from '../data/tracking';
import type { TrackingRow } from './trackingRows';

/**
 * These must be names of the entry's own fields, because they are used to read the row and as the
 * key of the patch.
 */
export type DateField = 'manufacturingDate' | 'expiryDate';

interface TrackingRowViewProps {
  row: TrackingRow;
  /**
   * The place in the list from 0, used for the visible number and the test ids. Callbacks identify
   * the row by `key`, since the index shifts when an earlier row is removed.
   */
  index: number;
  title: string;
  isBatch: boolean;
  /**
   * The line is left out without a name. The screen looks for names only when the recorded entries
   * lie in more than one warehouse.
   */
  warehouse?: string;
  onChange(key: number, patch: Partial<TrackingEntry>): void;
  onPickDate(row: TrackingRow, field: DateField): void;
  onRemove(key: number): void;
}

/** One serial number, or one batch. */
export function TrackingRowView({ row, index, title, isBatch, warehouse, onChange, onPickDate, onRemove }: TrackingRowViewProps) {
  const { key, recorded } = row;
  // A batch of 10 with 4 used gets an extra line that says 6 are left. At 0 that line is dropped,
  // and the quantity becomes the last line, without a divider.
  const used = usedOf(row);
  // Numbers follow the list, so the row at index 2 ends in 3. The remove button's label includes
  // this name, which tells the buttons of several rows apart for a screen reader.
  const name = `${title} ${index + 1}`;
  const currency = getCurrencyCode();

  // A recorded entry without a date shows a dash, as it can't be filled in here; a new one stays
  // blank and can be tapped.
  const date = (label: string, field: DateField) => (
    <SelectTextView
      label={label}
      value={row[field] ? getDisplayDate(getDateFromDDMMYYString(row[field])) : recorded ? '–' : ''}
      iconName="event"
      iconSize={20}
      iconStyle={styles.calendar}
      disabled={recorded}
      disableIcon={recorded}
      onClick={() => onPickDate(row, field)}
      testIdPrefix={field + index}
    />
  );

  // The cost of a serial number is shown but can't be changed, even on a new row; there the number
  // is the one field to fill in.
  return (
    <View style={styles.entry}>
      <View style={styles.titleLine}>
        <AppText kind="heading" role="heading" style={styles.wide}>
          {name}
        </AppText>
        {!recorded && (
          <IconButton
            name="highlight-off"
            color={ApplicationTheme.error}
            label={strings('remove_tracking_row', { name })}
            onPress={() => onRemove(key)}
            style={styles.remove}
            testID={`trackingRemove${index}`}
          />
        )}
      </View>
      <Field
        label={strings(isBatch ? 'batch_number' : 'serial_number')}
        value={row.serialBatchNumber}
        onChange={(serialBatchNumber) => onChange(key, { serialBatchNumber })}
        editable={!recorded}
        testID={`TrackingNumber${index}`}
      />
      {!!warehouse && <SelectTextView label={strings('warehouse')} value={warehouse} disabled disableIcon testIdPrefix={`warehouse${index}`} />}
      {isBatch ? (
        <>
          {date(strings('manufactured_date'), 'manufacturingDate')}
          {date(strings('expiry_date'), 'expiryDate')}
          <Field
            label={strings('qty_in_batch')}
            value={row.batchSize}
            onChange={(batchSize) => onChange(key, { batchSize })}
            editable={!recorded}
            keyboardType="decimal-pad"
            hideDivider={!used}
            testID={`TrackingQuantity${index}`}
          />
          {!!used && (
            <SelectTextView
              label={strings('left_in_batch')}
              value={roundQuantity(toAmount(row.batchSize) - used)}
              disabled
              disableIcon
              hideDivider
              testIdPrefix={`left${index}`}
            />
          )}
        </>
      ) : (
        <SelectTextView
          label={`${strings('acquired_cost')} (${currency})`}
          value={`${currency} ${withOwnPoint(toAmount(row.acquiredCost).toFixed(2))}`}
          disabled
          disableIcon
          hideDivider
          testIdPrefix={`acquiredCost${index}`}
        />
      )}
    </View>
  );
}

/**
 * Puts a label and a right-aligned input on one line. The input's own divider is always off,
 * because the one drawn here runs below the label too. Callers have to pass `editable`: without it
 * the text takes the grey of a locked field.
 */
function Field({ hideDivider, ...input }: TextInputViewProps) {
  return (
    <>
      <View style={styles.field}>
        <AppText kind="detail">{input.label}</AppText>
        <TextInputView
          {...input}
          placeholder="0"
          isSingleLine
          autoCorrect={false}
          hideDivider
          style={styles.wide}
          inputFieldStyle={[textKinds.label, styles.input, !input.editable && styles.fixed]}
        />
      </View>
      {!hideDivider && <AppDivider />}
    </>
  );
}

/**
 * The minimum height keeps the title line of a recorded entry from shrinking for want of the
 * remove button. That button's negative margin moves it 10 into the entry's side padding.
 */
const styles = StyleSheet.create({
  entry: { paddingHorizontal: dimension.horizontalDefault },
  titleLine: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  remove: { marginRight: -10 },
  wide: { flex: 1 },
  field: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, minHeight: 44 },
  input: { textAlign: 'right' },
  fixed: { color: ApplicationTheme.textSecondary },
  calendar: { marginLeft: dimension.horizontalSmall },
});
