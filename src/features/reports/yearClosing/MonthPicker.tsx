/*
 * Shows a sheet in which a year and then a month is picked. A tap on a year only marks it and
 * redraws the months; a tap on a month reports both through onChosen. The sheet doesn't close
 * itself after a choice: the caller has to take it away.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { shortMonthNames } from '@/core/localisation/calendarNames';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

interface MonthPickerProps {
  year?: number;
  /** From 1. */
  month?: number;
  /**
   * The month counts from 1 here too, so March 2024 arrives as year 2024 and month 3.
   */
  onChosen(choice: { year: number; month: number }): void;
  onClose(): void;
}

/** Of the last year only January is offered. */
const [firstYear, lastYear] = [2011, 2081];
/**
 * Both ends are included: 2081 - 2011 + 1 gives 71 entries, and index 0 is 2011.
 */
const years = Array.from({ length: lastYear - firstYear + 1 }, (_, index) => firstYear + index);
/**
 * Shared by the style of a choice, the height of the columns and getItemLayout of the year list.
 * They have to agree, or the list would scroll to the wrong year.
 */
const rowHeight = 56;

function Choice({ text, chosen, onPress, testID }: { text: string; chosen: boolean; onPress(): void; testID: string }) {
  return (
    <Touchable aria-selected={chosen} onPress={onPress} style={[styles.choice, chosen && styles.chosen]} testID={testID}>
      <AppText tone={chosen ? 'inverse' : 'primary'}>{text}</AppText>
    </Touchable>
  );
}

/** The years at the left, and the months of the marked one. A tap on a month chooses it. */
export function MonthPicker({ onChosen, onClose, ...stored }: MonthPickerProps) {
  const today = new Date();
  // Without a stored choice today's year and month are highlighted. getMonth counts from 0, hence
  // the 1 that is added below.
  const year = stored.year ?? today.getFullYear();
  const month = stored.month ?? today.getMonth() + 1;
  // Marking another year leaves the stored choice alone, so closing the sheet without tapping a
  // month changes nothing.
  const [marked, mark] = useState(year);
  // The list opens at the stored year: 2024 has index 13 and so the offset 13 * 56 = 728, which
  // getItemLayout gives without measuring any rows. The year must lie within the offered range for
  // that index to exist. The data never changes, so extraData is what makes the list redraw when
  // another year is marked. A month is highlighted only while its own year is the marked one.
  return (
    <Sheet visibility onClose={onClose} place="centre" label={strings('close_period_date')} style={styles.card}>
      <View style={styles.columns}>
        <FlatList
          data={years}
          extraData={marked}
          keyExtractor={String}
          initialScrollIndex={year - firstYear}
          initialNumToRender={20}
          getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
          renderItem={({ item }) => <Choice text={String(item)} chosen={item === marked} onPress={() => mark(item)} testID={`monthPickerYear_${item}`} />}
          style={styles.years}
        />
        <View style={styles.months}>
          {shortMonthNames()
            .slice(0, marked === lastYear ? 1 : 12)
            .map((label, index) => (
              <View key={label} style={styles.month}>
                <Choice
                  text={label}
                  chosen={marked === year && index + 1 === month}
                  onPress={() => onChosen({ year: marked, month: index + 1 })}
                  testID={`monthPickerMonth_${index + 1}`}
                />
              </View>
            ))}
        </View>
      </View>
    </Sheet>
  );
}

/**
 * Three months of 33.3% fit side by side, so twelve take four rows, and the columns are just that
 * high: 4 * 56 = 224. The longer list of years scrolls within the same height.
 */
const styles = StyleSheet.create({
  card: { width: '92%', maxWidth: 400, padding: dimension.horizontalDefault },
  columns: { flexDirection: 'row', gap: dimension.horizontalSmall, height: 4 * rowHeight },
  years: { flex: 1, borderRadius: dimension.border.normal, backgroundColor: ApplicationTheme.navigationColor },
  months: { flex: 3, flexDirection: 'row', flexWrap: 'wrap' },
  month: { width: '33.3%' },
  choice: { height: rowHeight, alignItems: 'center', justifyContent: 'center', borderRadius: dimension.border.normal },
  chosen: { backgroundColor: ApplicationTheme.secondary },
});
