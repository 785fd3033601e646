/*
 * Draws the table of leave by years of service in two forms, one to read and one to edit. Both
 * take their headings and figures from the same three-column helper, so the columns have the same
 * proportions. Nothing is stored here: the editable form reports taps through `onAction`, and the
 * caller changes the ranges and renders again.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { getPlusIcon } from '@/component/picture/getPlusIcon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { RangeEntry } from './leaveTypeRules';
import { sectionSeparator, sectionTitle } from './leaveTypeViews';

/**
 * Lays out one line of exactly three cells, for headings and figures alike. The order of the array
 * is the order on screen, so both callers must pass range, leave count and carry forward in that
 * sequence.
 */
const columns = ([first, second, third]: (string | number)[], look: { kind: 'caption' | 'detail'; tone?: 'secondary' }) => (
  <View style={styles.columns}>
    <AppText {...look} style={styles.first}>
      {first}
    </AppText>
    <AppText {...look} style={styles.second}>
      {second}
    </AppText>
    <AppText {...look} style={styles.third}>
      {third}
    </AppText>
  </View>
);

const headings = () => columns([strings('el_yos_range'), strings('el_no_of_leave'), strings('el_carry_for_leave')], { kind: 'caption', tone: 'secondary' });
const figures = ({ yosRange, leaveCount, carryForward }: RangeEntry) => columns([yosRange, leaveCount, carryForward], { kind: 'detail' });

/** The ranges of years of service, to be read. */
export function yosEntitlementView(enabled?: boolean | null, ranges?: RangeEntry[] | null) {
  // A missing or empty list also drops the title and the separator, so no bare heading is left
  // behind. Rows below are keyed by `yosRange`, which therefore has to differ between ranges.
  if (!enabled || !ranges?.length) return null;
  return (
    <>
      {sectionTitle(strings('el_yos_title'))}
      {headings()}
      {ranges.map((range, position) => (
        <View key={range.yosRange} testID={`yosRange_${position}`}>
          {figures(range)}
        </View>
      ))}
      {sectionSeparator()}
    </>
  );
}

/** The ranges in the form. `onAction` gets nothing to add one, a range to edit it, and a range with `true` to delete it. */
export function createYOSRangeView(enabled: boolean | null | undefined, ranges: RangeEntry[], onAction: (range?: RangeEntry, remove?: boolean) => void) {
  // Unlike the view for reading, an empty list still draws something here: the headings and first
  // divider go, but the add button stays, as the first range is entered through it.
  if (!enabled) return null;
  // Fills the place of the delete button beside the headings and the ranges that have none, so
  // that their columns line up. Just the last range can be deleted: with three ranges, position 2
  // equals 3 - 1 and gets the button, while positions 0 and 1 get this blank.
  const blank = <View style={styles.blank} />;
  return (
    <>
      {ranges.length > 0 && (
        <View style={styles.line}>
          <View style={styles.wide}>{headings()}</View>
          {blank}
        </View>
      )}
      {ranges.map((range, position) => (
        <View key={range.index} style={styles.line}>
          <Touchable onPress={() => onAction(range)} style={styles.wide} testID={`yosRange_${position}`}>
            {figures(range)}
          </Touchable>
          {position === ranges.length - 1 ? (
            <IconButton name="delete" color={ApplicationTheme.error} label={strings('delete')} onPress={() => onAction(range, true)} />
          ) : (
            blank
          )}
        </View>
      ))}
      {ranges.length > 0 && <AppDivider />}
      <Touchable onPress={() => onAction()} style={[styles.line, styles.add]} testID="yosRangeAdd">
        {getPlusIcon()}
        <AppText kind="label" tone="link">
          {strings('el_add_yos_entitlement')}
        </AppText>
      </Touchable>
      <AppDivider />
    </>
  );
}

/**
 * `wide` and `add` set minimum heights to keep the rows easy to tap, and `blank` has a fixed width
 * because an empty view would otherwise take no room.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  wide: { flex: 1, minHeight: 44, justifyContent: 'center' },
  blank: { width: 44 },
  add: { minHeight: 52, gap: dimension.horizontalSmall },
  columns: { flexDirection: 'row', gap: dimension.horizontalSmall, paddingVertical: dimension.verticalSmall },
  /** Ranges are short; the two headings beside them aren't. */
  first: { flex: 0.6 },
  second: { flex: 1, textAlign: 'center' },
  third: { flex: 1, textAlign: 'right' },
});
