/*
 * Draws one journal as a row of the list: its code and date on top, its document number if it has
 * one, and below them the debit lines beside the credit lines. `sidesOf` splits the lines, and the
 * same small view draws either side, differing only in alignment.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { getDateFromDDMMYYString, getDisplayDate } from '@/core/format/dates';
import { convertCurrency } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { type JournalEntry, type JournalLine, sidesOf } from '../data/journals/JournalEntry';

export function JournalEntryItemView({ entry, onPress }: { entry: JournalEntry; onPress(): void }) {
  const { DEBIT, CREDIT } = sidesOf(entry);
  // The `!!` matters for an empty document number: `&&` alone would pass the empty string on, and
  // React Native cannot render a bare string outside a text.
  return (
    <>
      <Touchable style={styles.entry} onPress={onPress} testID={`journal_${entry.jeCode}`}>
        <View style={styles.top}>
          <AppText kind="record">{entry.jeCode}</AppText>
          {!!entry.recurringJE && <Icon name="repeat" size={16} />}
          <AppText kind="detail" tone="secondary" style={styles.date}>
            {getDisplayDate(getDateFromDDMMYYString(entry.jeDate))}
          </AppText>
        </View>
        {!!entry.documentSequenceCode && (
          <View style={styles.top}>
            <AppText kind="caption" tone="secondary">
              {strings('je_document')}
            </AppText>
            <Chip text={entry.documentSequenceCode} colour="blue" />
          </View>
        )}
        <View style={styles.sides}>
          <JournalEntryLineItemView lines={DEBIT} textAlign="left" />
          <JournalEntryLineItemView lines={CREDIT} textAlign="right" />
        </View>
      </Touchable>
      <AppDivider />
    </>
  );
}

/**
 * Stacks name and amount for each line of one side. A line without an id takes its place in the
 * list as its key.
 */
function JournalEntryLineItemView({ lines, textAlign }: { lines: JournalLine[]; textAlign: 'left' | 'right' }) {
  return (
    <View style={styles.side}>
      {lines.map(({ id, accountName, amount }, place) => (
        <View key={id ?? place}>
          <AppText kind="detail" tone="secondary" style={{ textAlign }}>
            {accountName}
          </AppText>
          <AppText kind="label" style={{ textAlign }}>
            {convertCurrency(amount)}
          </AppText>
        </View>
      ))}
    </View>
  );
}

/**
 * Both sides take half the width whatever their number of lines, so the columns line up from row
 * to row. The date fills the rest of the top line, which puts it at the right edge.
 */
const styles = StyleSheet.create({
  entry: { gap: 4, paddingHorizontal: dimension.horizontalDefault, paddingVertical: 12 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  date: { flex: 1, textAlign: 'right' },
  sides: { flexDirection: 'row', gap: 12, marginTop: 4 },
  side: { flex: 1, gap: 8 },
});
