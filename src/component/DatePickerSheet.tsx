import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';
import { Sheet } from './Sheet';
import { Touchable } from './Touchable';

export interface DatePickerProps {
  mode?: 'date' | 'time';
  /** Where the picker starts; now without it. */
  date?: Date | null;
  minDate?: Date;
  maxDate?: Date;
  confirmText?: string;
  /** The chosen day at the time of day of `date`, or the chosen time on its day. */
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
      {children}
      <View style={styles.buttons}>
        <Touchable onPress={onCancel} testID="datePickerCancel" style={styles.button}>
          <Text style={styles.cancel}>{strings('Cancel')}</Text>
        </Touchable>
        <Touchable onPress={onConfirm} disabled={!onConfirm} testID="datePickerConfirm" style={[styles.button, !onConfirm && styles.disabled]}>
          <Text style={styles.confirm}>{confirmText}</Text>
        </Touchable>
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

const { dimension, fontSizes } = ThemeConstants;
const buttonText = { fontSize: fontSizes.medium, fontWeight: AppFonts.InterSemiBold } as const;

const styles = StyleSheet.create({
  card: { width: 340, maxWidth: '92%', padding: dimension.horizontalDefault },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: dimension.horizontalSmall, marginTop: dimension.verticalDefault },
  button: { minWidth: 88, minHeight: 44, alignItems: 'center', justifyContent: 'center', paddingHorizontal: dimension.verticalDefault },
  disabled: { opacity: 0.4 },
  cancel: { ...buttonText, color: ApplicationTheme.textSecondary },
  confirm: { ...buttonText, color: ApplicationTheme.secondary },
});
