import { StyleSheet, View } from 'react-native';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { Sheet } from '@/component/sheet/Sheet';
import { fromDatePickerFormat, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import { DateRangePickerCalendar } from './DateRangePickerCalendar';

interface OverlayDateRangePickerProps {
  isVisible: boolean;
  /** What is chosen so far, for a form whose days are changed. */
  chosen?: { from: Date; to: Date };
  /** May be called again while the overlay stays open. */
  onSelect(start: Date, end: Date): void;
  didTapOnClose(): void;
  /** The choice is being checked: a loader covers the calendar, and nothing closes it. */
  busy?: boolean;
}

const theme = { markColor: colors.secondaryColor, markTextColor: 'white' };

/** A calendar over the screen on which a range of days is chosen. Its owner hides it, also after a choice. */
export function OverlayDateRangePicker({ isVisible, chosen, onSelect, didTapOnClose, busy }: OverlayDateRangePickerProps) {
  return (
    <Sheet visibility={isVisible} onClose={() => busy || didTapOnClose()} place="centre" label={strings('choose_dates')} dimmed="rgba(0, 0, 0, .5)">
      <DateRangePickerCalendar
        theme={theme}
        initialRange={chosen && { from: getDateInYYYYMMDDFormat(chosen.from), to: getDateInYYYYMMDDFormat(chosen.to) }}
        onSuccess={(from, to) => onSelect(fromDatePickerFormat(from), fromDatePickerFormat(to))}
      />
      {busy && (
        <View style={[StyleSheet.absoluteFill, styles.veil]}>
          <InScreenLoader />
        </View>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  veil: { justifyContent: 'center', backgroundColor: 'rgba(255, 255, 255, .85)' },
});
