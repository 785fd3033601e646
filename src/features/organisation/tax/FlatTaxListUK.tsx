/*
 * Draws the flat rates as rows that can be edited, added and deleted, without keeping a copy of
 * them. Each change builds a new list and passes it to onChange, and the rows show it once the
 * parent returns it as dataSource. The only state held here is which row's date is being picked,
 * and one date picker below the list serves all rows.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { TextButton } from '@/component/button/TextButton';
import { Touchable } from '@/component/button/Touchable';
import { TextInputView } from '@/component/form/TextInputView';
import { AppDivider } from '@/component/frame/AppDivider';
import { DatePicker } from '@/component/picker/DatePicker';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { getDateFromDDMMYYString, getDateInDDMMYYYYFormat, getDefaultMaxDate, getDefaultMinDate, getDisplayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { FlatRate } from '../data/TaxRegistration';
import { getDefaultTaxRateItem } from './flatRates';

interface FlatTaxListUKProps {
  /**
   * Expected to hold at least one rate: deleting is offered from two rows on, and an empty list is
   * drawn without rows.
   */
  dataSource: FlatRate[];
  /** Of an existing organisation. */
  organisationId?: number;
  /**
   * Receives the whole new list, not just the rate that changed. The list passed in is left as it
   * was.
   */
  onChange(rates: FlatRate[]): void;
  /**
   * Stops adding, typing, picking a day and deleting alike.
   */
  disabled: boolean;
}

/** The percentages of the flat rate scheme, each with its first day. There is always one. */
export function FlatTaxListUK({ dataSource: rates, organisationId, onChange, disabled }: FlatTaxListUKProps) {
  // The place of the row whose day is being picked, or undefined while the picker is closed. The
  // first row has place 0, so this has to be compared with undefined and not tested for truth.
  const [picking, setPicking] = useState<number>();
  // Replaces one rate by a patched copy and keeps the others as they are. With two rates, edit(1,
  // { flatRatePercentage: '9.' }) changes the second percentage and leaves its applyFrom alone.
  // The text stays as typed, so a half-written number isn't lost; one of blanks only becomes ''.
  const edit = (place: number, patch: Partial<FlatRate>) => onChange(rates.map((rate, index) => (index === place ? { ...rate, ...patch } : rate)));

  return (
    <View>
      <TextButton
        icon="add"
        text={strings('flat_rate')}
        disabled={disabled}
        onPress={() => onChange([...rates, getDefaultTaxRateItem(organisationId)])}
        style={styles.add}
        testID="add"
      />
      <View style={styles.row}>
        <AppText kind="caption" tone="muted" style={styles.label}>
          {strings('flat_rate_percentage')}
        </AppText>
        <AppText kind="caption" tone="muted" style={styles.label}>
          {strings('apply_from')}
        </AppText>
        {rates.length > 1 && <View style={styles.remove} />}
      </View>
      {rates.map(({ flatRatePercentage, applyFrom }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a rate is known by its place only, and its fields hold nothing of their own
        <View key={place} style={[styles.row, styles.fields]}>
          <TextInputView
            value={flatRatePercentage}
            onChange={(text) => edit(place, { flatRatePercentage: text.trim() && text })}
            label={strings('flat_rate_percentage')}
            placeholder="0.00"
            keyboardType="decimal-pad"
            editable={!disabled}
            isSingleLine
            style={styles.cell}
            testID={`FlatRate_${place}`}
          />
          <View style={styles.cell}>
            <Touchable disabled={disabled} onPress={() => setPicking(place)} style={styles.date} testID={`applyFrom_${place}`}>
              <AppText>{getDisplayDate(getDateFromDDMMYYString(applyFrom))}</AppText>
              <Icon name="event" />
            </Touchable>
            <AppDivider />
          </View>
          {rates.length > 1 && (
            <IconButton
              name="delete"
              label={strings('delete')}
              disabled={disabled}
              onPress={() => onChange(rates.filter((_, index) => index !== place))}
              style={styles.remove}
              testID={`delete_${place}`}
            />
          )}
        </View>
      ))}
      {picking !== undefined && (
        <DatePicker
          mode="date"
          date={getDateFromDDMMYYString(rates[picking]?.applyFrom)}
          minDate={getDefaultMinDate()}
          maxDate={getDefaultMaxDate()}
          onConfirm={(date) => {
            // Closes the picker for the next render. In this one picking still holds the row's
            // place, so the edit that follows reaches the right rate.
            setPicking(undefined);
            // Stored as text in the form that getDateFromDDMMYYString reads back, both for the row
            // and for the picker's starting day.
            edit(picking, { applyFrom: getDateInDDMMYYYYFormat(date) });
          }}
          onCancel={() => setPicking(undefined)}
        />
      )}
    </View>
  );
}

/**
 * The headings line up with the fields because label and cell share the width equally, and because
 * the empty view in the heading row is as wide as the delete button. Both appear only from two
 * rates on, so remove has to stay common to them.
 */
const styles = StyleSheet.create({
  add: { alignSelf: 'flex-start' },
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault },
  fields: { alignItems: 'flex-end' },
  label: { flex: 1 },
  cell: { flex: 1 },
  date: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  remove: { width: 44 },
});
