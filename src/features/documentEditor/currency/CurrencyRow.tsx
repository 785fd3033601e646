import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Flag } from '@/component/picture/Flag';
import { AppText } from '@/component/text/AppText';
import { CurrencyUtils } from '@/core/format/money';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import type { CurrencyConfiguration } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { colors } from '@/core/theme/ThemeConstants';

/** What one unit of a currency is worth in the organisation's own; empty where nobody has set a rate. */
export const relativeRateText = (rate: number | undefined) => (rate ? CurrencyUtils.rateOnScreen(rate, TokenManager.shared().getDecimalScale()) : '');

/** A currency's code begins with that of its country, or of the European Union. Those that several countries share have no flag. */
const countryOf = (currencyCode: string) => (/^(?!X|ANG)[A-Z]{3}$/.test(currencyCode) ? currencyCode.slice(0, 2) : undefined);

interface CurrencyRowProps {
  currency: CurrencyConfiguration;
  chosen: boolean;
  onPress(): void;
}

export function CurrencyRow({ currency: { currencyCode, currencyName, currencyExchangeRate }, chosen, onPress }: CurrencyRowProps) {
  const country = countryOf(currencyCode);
  return (
    <ListRow role="radio" aria-checked={chosen} onPress={onPress} style={chosen && styles.chosen} testID={`currencyChooserList_${currencyCode}`}>
      <View style={styles.flag}>{!!country && <Flag country={country} size={20} />}</View>
      <AppText
        kind="choice"
        weight={chosen ? 'semiBold' : undefined}
        numberOfLines={2}
        style={styles.name}
      >{`${currencyName ?? ''} (${currencyCode})`}</AppText>
      <AppText kind={chosen ? 'label' : 'detail'} tone="secondary">
        {withOwnPoint(relativeRateText(currencyExchangeRate))}
      </AppText>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  chosen: { backgroundColor: colors.lightblue },
  flag: { width: 28 },
  name: { flex: 1 },
});
