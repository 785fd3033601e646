/*
 * Builds the parts of a form that surround its account lines: the block with contact and date, the
 * two pickers, and the total. These are plain functions that return elements and hold no state.
 * The calling form owns the date, the tax list and the total, and changes them in the handlers it
 * passes in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import { InputItemClickable } from '@/component/form/InputItemClickable';
import { AppDivider } from '@/component/frame/AppDivider';
import { DatePicker } from '@/component/picker/DatePicker';
import { TaxListPopup } from '@/component/picker/TaxListPopup';
import type { TaxRow } from '@/component/picker/TaxListView';
import { AppText } from '@/component/text/AppText';
import { getDefaultMaxDate, getDisplayDate, getMinOfTodayBBDate } from '@/core/format/dates';
import { convertCurrencyWithSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';

// What stands around the lines in every form that has them.

interface FormSummary {
  /** The field of the contact. */
  party: ReactNode;
  date: Date;
  onSelectDate(): void;
  below?: ReactNode;
  /** What follows brings its own band. */
  last?: boolean;
}

/**
 * `last` removes the divider and is passed on to the block, but `below` is drawn either way.
 */
export function getFormSummaryView({ party, date, onSelectDate, below, last }: FormSummary) {
  return (
    <FormBlock last={last}>
      {party}
      <InputItemClickable
        hint={strings('Date')}
        value={`${strings('Date')} ${getDisplayDate(date)}`}
        materialIcon="date-range"
        iconAtLeft
        click={onSelectDate}
        testID="Date"
      />
      {!last && <AppDivider />}
      {below}
    </FormBlock>
  );
}

/** Open for as long as it is drawn. */
export function getDatePicker({ date, onDateSelect, onCancel }: { date?: Date; onDateSelect(date: Date): void; onCancel(): void }) {
  // There is no visibility flag, so the caller has to stop drawing the picker in both handlers, or
  // it stays open.
  return <DatePicker date={date} minDate={getMinOfTodayBBDate()} maxDate={getDefaultMaxDate()} onConfirm={onDateSelect} onCancel={onCancel} />;
}

/**
 * `Tax` is the caller's own row type, so `onTaxSelected` gives back a whole row of that type and
 * not just its code.
 */
interface TaxListDialog<Tax> {
  /** The dialog shows while there is one. */
  taxList?: readonly Tax[];
  selectedTaxCode?: string | null;
  onTaxSelected(tax: Tax): void;
  onClose(): void;
}

export function getTaxListDialog<Tax extends TaxRow>({ taxList, selectedTaxCode, onTaxSelected, onClose }: TaxListDialog<Tax>) {
  // Unlike the date picker, this one can be drawn all the time. An empty list still counts as a
  // list and opens the popup without rows; only a missing one keeps it closed. `onClose` should
  // therefore clear the list.
  return (
    <TaxListPopup visibility={!!taxList} isBoth dataSource={taxList ?? []} taxCode={selectedTaxCode} onTaxSelected={onTaxSelected} onPickerClosed={onClose} />
  );
}

/**
 * The sum is only formatted here, so the caller must pass one that already matches the current
 * lines.
 */
export function getDocumentTotalView({ totalAmount, currencySymbol }: { totalAmount: number; currencySymbol: string }) {
  return (
    <View style={styles.total}>
      <AppText kind="heading">{strings('total_amount')}</AppText>
      <AppText kind="heading" style={styles.amount} testID="documentTotal">
        {convertCurrencyWithSymbol(totalAmount, currencySymbol)}
      </AppText>
    </View>
  );
}

/**
 * The amount takes the rest of the row and is aligned right, which keeps it at the edge however
 * long the label is.
 */
const styles = StyleSheet.create({
  total: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 48 },
  amount: { flex: 1, textAlign: 'right' },
});
