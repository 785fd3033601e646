import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { CurrencyEntry } from '../data/CurrencyApiClient';

interface CurrencyListItemViewProps {
  currency: CurrencyEntry;
  selected: boolean;
  onPress(): void;
}

/** A currency that can be ticked. */
export const CurrencyListItemView = ({ currency: { currencyCode, currencyName, currencySymbol }, selected, onPress }: CurrencyListItemViewProps) => (
  <ListRow role="checkbox" aria-checked={selected} onPress={onPress} testID={`currency_${currencyCode}`}>
    <Icon name={selected ? 'check-circle' : 'radio-button-unchecked'} color={selected ? ApplicationTheme.secondary : ApplicationTheme.grey} />
    <View style={styles.texts}>
      <AppText numberOfLines={2}>{currencyName}</AppText>
      <AppText kind="detail" tone="secondary" style={styles.code}>{`${currencyCode} (${currencySymbol})`}</AppText>
    </View>
  </ListRow>
);

const { dimension } = ThemeConstants;

const styles = StyleSheet.create({
  texts: { flex: 1 },
  code: { marginTop: dimension.verticalExtraSmall },
});
