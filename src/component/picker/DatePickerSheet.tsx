import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { Sheet } from '@/component/sheet/Sheet';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';

export interface DatePickerProps {
  mode?: 'date' | 'time';
  /** Where the picker starts; now without it. */
  date?: Date | null;
  minDate?: Date;
  maxDate?: Date;
  /** The clock has AM and PM, whatever the phone is set to. Browsers keep their own. */
  twelveHours?: boolean;
  minuteInterval?: 15;
  confirmText?: string;
  /** The chosen day (`asDay`), or the chosen time on the day of `date`. */
  onConfirm(date: Date): void;
  onCancel(): void;
}

interface DatePickerSheetProps extends Pick<DatePickerProps, 'mode' | 'confirmText' | 'onCancel'> {
  /** Absent while what was typed is no date that may be chosen. */
  onConfirm?(): void;
  children: ReactNode;
}

/** The dialog round a calendar or clock that brings no buttons of its own. */
export function DatePickerSheet({ mode, confirmText = strings('confirm'), onConfirm, onCancel, children }: DatePickerSheetProps) {
  return (
    <Sheet visibility place="centre" onClose={onCancel} label={strings(mode === 'time' ? 'choose_time' : 'choose_date')} style={styles.card}>
      <View testID="datePickerAction">{children}</View>
      <View style={styles.buttons}>
        <DialogButton text={strings('Cancel')} quiet onPress={onCancel} testID="datePickerCancel" />
        <DialogButton text={confirmText} onPress={onConfirm} disabled={!onConfirm} testID="datePickerConfirm" />
      </View>
    </Sheet>
  );
}

/** The date to start on: one that may be chosen. */
export function getStartDate({ date, minDate, maxDate }: DatePickerProps): Date {
  const start = date && !Number.isNaN(date.getTime()) ? date : new Date();
  if (minDate && start < minDate) return minDate;
  return maxDate && start > maxDate ? maxDate : start;
}

const styles = StyleSheet.create({
  card: { width: 340, maxWidth: '92%', padding: dimension.horizontalDefault },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: dimension.horizontalSmall, marginTop: dimension.verticalDefault },
});
