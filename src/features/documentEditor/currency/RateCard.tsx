/*
 * Shows a rate as an equation: one unit of the chosen currency on the left, and on the right a
 * field with its worth in the organisation's currency. It keeps no state. The text comes in as
 * `amount`, an edit goes out through `onChange`, and the chooser decides what is shown next and
 * turns the text into a rate when it saves.
 */
import { StyleSheet, View } from 'react-native';
import { TextInputView } from '@/component/form/TextInputView';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { CurrencyUtils, getCurrencyCode } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface RateCardProps {
  /**
   * May be missing. The code on the left is then blank, and the field can still be edited, since
   * undefined differs from the organisation's code.
   */
  currencyCode?: string;
  /** What one unit of it is worth in the organisation's currency. */
  amount: string;
  /**
   * Gets the text and not a number, so an emptied field can stay empty while the user types. The
   * chooser keeps '' as typed and does not put the listed rate back.
   */
  onChange(amount: string): void;
}

/**
 * The field is locked when both sides name the same currency, and opens again as soon as another
 * one is chosen.
 */
export function RateCard({ currencyCode, amount, onChange }: RateCardProps) {
  return (
    <View style={styles.place}>
      <View style={styles.card}>
        <View style={styles.side}>
          <AppText kind="caption" tone="secondary">
            {strings('rate_document_currency')}
          </AppText>
          <View style={styles.line}>
            <AppText kind="heading" testID="currencyChooserCode">
              {currencyCode}
            </AppText>
            <AppText>1</AppText>
          </View>
        </View>
        <Icon name="swap-horiz" color={ApplicationTheme.secondary} style={styles.swap} />
        <View style={[styles.side, styles.base]}>
          <AppText kind="caption" tone="secondary">
            {strings('rate_base_currency')}
          </AppText>
          <View style={styles.line}>
            <AppText kind="heading">{getCurrencyCode()}</AppText>
            <TextInputView
              value={amount}
              onChange={onChange}
              label={strings('document_exchange_rate')}
              placeholder="0.00"
              keyboardType="decimal-pad"
              decimalPrecision={CurrencyUtils.decimalPlaces}
              // Who types before choosing the other currency would book rupees at the dollar's rate.
              editable={currencyCode !== getCurrencyCode()}
              isSingleLine
              dividerColor={ApplicationTheme.grey}
              style={styles.rate}
              testID="ExchangeRate"
            />
          </View>
        </View>
      </View>
    </View>
  );
}

/**
 * Both sides share the width equally until the right one reaches its minimum of 132; then the left
 * one gives way. They are aligned at the bottom, so the margin under the swap icon lifts it
 * towards the middle of the lines, which are at least 46 high. The `minWidth` of 0 allows the
 * field to shrink beside the currency's code.
 */
const styles = StyleSheet.create({
  place: { ...pageColumn, paddingHorizontal: dimension.verticalDefault, paddingBottom: dimension.verticalSmall },
  card: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: dimension.verticalDefault,
    padding: dimension.verticalDefault,
    borderWidth: 1,
    borderColor: colors.grey5,
    borderRadius: dimension.border.medium,
  },
  side: { flex: 1 },
  /** Room for all decimals of a rate. */
  base: { minWidth: 132 },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 46 },
  swap: { marginBottom: 11 },
  rate: { flex: 1, minWidth: 0 },
});
