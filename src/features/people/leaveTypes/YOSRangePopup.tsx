/*
 * Shows a sheet with three text fields in which one range is typed, and gives back a whole new
 * list through onDone. The form starts with the texts of item, or with empty ones for a new range.
 * On submit validYOSRangeData checks the typed texts against the neighbouring ranges in data; a
 * range that passes is put in its place, and then the sheet is asked to close.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { useForm } from '@/component/form/useForm';
import { AppDivider } from '@/component/frame/AppDivider';
import { Sheet } from '@/component/sheet/Sheet';
import { backButtonIconName } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { displayError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { yOSInputField } from './formViews';
import { type RangeEntry, textOf, validYOSRangeData } from './leaveTypeRules';

interface YOSRangePopupProps {
  visible: boolean;
  data: RangeEntry[];
  /** The open range; an empty record for a new one. */
  item?: Partial<RangeEntry>;
  /**
   * Text from the leave type's own form; the days of a range may not exceed it.
   */
  daysPerYear: string;
  onDone(list: RangeEntry[]): void;
  onClose(): void;
}

/** Adds a range of years of service to a list, or edits one. */
export function YOSRangePopup({ visible, ...range }: YOSRangePopupProps) {
  return (
    <Sheet visibility={visible} onClose={range.onClose} label={strings('el_yos_based_entitlement')} testID="yosRangeOutside">
      <RangeForm {...range} />
    </Sheet>
  );
}

function RangeForm({ data, item, daysPerYear, onDone, onClose }: Omit<YOSRangePopupProps, 'visible'>) {
  const form = useForm({
    start: { yosRange: textOf(item?.yosRange), leaveCount: textOf(item?.leaveCount), carryForward: textOf(item?.carryForward) },
    send(typed) {
      // A refusal is reported through displayError. Returning here skips onDone and onClose, so
      // the popup stays open for a correction.
      if (!validYOSRangeData(item, data, typed.yosRange, typed.leaveCount, typed.carryForward, daysPerYear, displayError)) return;
      // With three ranges, a new one gets index 3: slice(0, 3) keeps them all and the entry
      // follows. Index 1 keeps slice(0, 1), puts the entry in and goes on with slice(2), which
      // leaves the old entry out. data itself isn't changed, and typed comes after item so that
      // the new texts win.
      const index = item?.index ?? data.length;
      onDone([...data.slice(0, index), { ...item, ...typed, index }, ...data.slice(index + 1)]);
      onClose();
    },
  });
  const field = (id: keyof typeof form.values) => ({ id, value: form.values[id], onChange: (text: string) => form.change({ [id]: text }) });

  return (
    <View style={styles.content}>
      <View style={styles.header}>
        <IconButton name={backButtonIconName} label={strings('icon_back')} onPress={onClose} />
        <AppText kind="heading" role="heading" style={styles.title}>
          {strings('el_yos_based_entitlement')}
        </AppText>
        <IconButton name="check-circle" size={32} color={ApplicationTheme.secondary} label={strings('done')} onPress={form.submit} testID="yosRangeDone" />
      </View>
      <AppDivider />
      {yOSInputField({ ...field('yosRange'), label: strings('el_yos_range'), placeholder: '0-0' })}
      {yOSInputField({ ...field('leaveCount'), label: strings('el_no_of_leave'), placeholder: '0', keyboardType: 'number-pad' })}
      {yOSInputField({ ...field('carryForward'), label: strings('el_carry_for_leave'), placeholder: '0', keyboardType: 'number-pad' })}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: dimension.verticalMedium },
  header: { flexDirection: 'row', alignItems: 'center', padding: dimension.horizontalSmall },
  title: { flex: 1 },
});
