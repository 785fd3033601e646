import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/component/Icon';
import { Touchable } from '@/component/Touchable';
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
  <Touchable role="checkbox" aria-checked={selected} onPress={onPress} style={styles.row} testID={`currency_${currencyCode}`}>
    <Icon name={selected ? 'check-circle' : 'radio-button-unchecked'} color={selected ? ApplicationTheme.secondary : ApplicationTheme.grey} />
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.name}>
        {currencyName}
      </Text>
      <Text style={styles.code}>{`${currencyCode} (${currencySymbol})`}</Text>
    </View>
  </Touchable>
);

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalDefault,
    minHeight: 60,
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    borderBottomWidth: dimension.dividerHeight,
    borderBottomColor: ApplicationTheme.navigationColor,
  },
  texts: { flex: 1 },
  name: { fontSize: fontSizes.medium, color: ApplicationTheme.textPrimary },
  code: { marginTop: dimension.verticalExtraSmall, fontSize: fontSizes.small, color: ApplicationTheme.textSecondary },
});
