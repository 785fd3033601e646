/*
 * Lists what has been settled on a document, as a heading with the total and a framed row for each
 * entry above zero. `Payments` first turns missing items into an empty list, then filters, and
 * renders nothing if no row is left. Amounts pass through `money` on their way to the screen. A
 * tap hands the entry to the caller together with the permissions from `info`; the section itself
 * does not act on them.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { fromDatePickerFormat, getDisplayDate } from '@/core/format/dates';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { sumOf } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { PaymentEntry } from '@/features/documents/data/BusinessDocument';
import type { PaymentInfo } from '@/features/documentViewer/data/ViewDataProvider';
import { Box } from './boxes';

interface PaymentsProps {
  info: PaymentInfo;
  /**
   * Starts the test IDs here. All rows share `${prefix}Payment`, so a test finds them as a list.
   */
  prefix: string;
  /**
   * Without it the rows are disabled and lose their arrow.
   */
  onPress?(payment: { item: PaymentEntry; index: number; can_write: boolean; can_delete: boolean }): void;
}

const money = (amount?: number, currency?: string) => convertCurrencyWithSymbol(amount, currencyCodeToSymbol(currency));

/** The payments, notes and offsets that have settled a part of the document. */
export function Payments({ info: { items, can_write, can_delete }, prefix, onPress }: PaymentsProps) {
  const entries = items ?? [];
  // An entry without an amount gives NaN, which is not above zero, so it is dropped like a 0. Of
  // the amounts 500, 0 and undefined, one row remains.
  const kept = entries.filter(({ amount }) => Number(amount) > 0);
  // Leaves here before the heading is built, so that it cannot stand above an empty frame.
  if (!kept.length) return null;
  const total = sumOf(entries, ({ amount }) => amount);
  return (
    <View>
      <View style={styles.title}>
        <AppText kind="heading" role="heading">
          {strings('Payments')}
        </AppText>
        <AppText kind="heading" testID={`${prefix}PaymentsTotal`}>
          {money(total, entries[0]?.currency)}
        </AppText>
      </View>
      <Box>
        {kept.map((item, index) => (
          <Touchable
            // biome-ignore lint/suspicious/noArrayIndexKey: one deposit can be applied twice
            key={`${item.documentCode} ${index}`}
            disabled={!onPress}
            onPress={() => onPress?.({ item, index, can_write, can_delete })}
            style={styles.row}
            testID={`${prefix}Payment`}
          >
            <View style={styles.words}>
              {item.uid === null && (
                <AppText kind="caption" tone="link">
                  {strings(item.documentType === 'PURCHASE_INVOICE' ? 'bill_offset' : 'invoice_offset')}
                </AppText>
              )}
              <AppText kind="label">{item.linkedDocumentSequence || item.documentCode}</AppText>
              <AppText kind="caption" tone="secondary">
                {getDisplayDate(fromDatePickerFormat(item.documentDate?.slice(0, 10)))}
              </AppText>
            </View>
            <AppText kind="label">{money(item.amount, item.currency)}</AppText>
            {onPress && <Icon name="navigate-next" />}
          </Touchable>
        ))}
      </Box>
    </View>
  );
}

/**
 * `words` takes the free width and so pushes the amount and the arrow to the right edge.
 */
const styles = StyleSheet.create({
  title: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: dimension.horizontalDefault, paddingVertical: dimension.verticalSmall },
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, padding: dimension.verticalDefault },
  words: { flex: 1, gap: 2 },
});
