import { StyleSheet, Text, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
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
      <Text numberOfLines={2} style={styles.name}>
        {currencyName}
      </Text>
      <Text style={styles.code}>{`${currencyCode} (${currencySymbol})`}</Text>
    </View>
  </ListRow>
);

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  texts: { flex: 1 },
  name: { fontSize: fontSizes.medium, color: ApplicationTheme.textPrimary },
  code: { marginTop: dimension.verticalExtraSmall, fontSize: fontSizes.small, color: ApplicationTheme.textSecondary },
});
