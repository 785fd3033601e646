import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TickRow } from '@/component/form/TickRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { getAddressString } from '@/core/format/address';
import { strings } from '@/core/localisation/strings';
import type { Address } from '@/core/session/records';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

export interface Suggestion extends Address {
  isSelected?: boolean;
}

interface ReviewAddressComponentProps {
  title: string;
  address?: Address;
  suggestions?: Suggestion[];
}

/** An address beside the corrections suggested for it, of which one can be chosen. */
export function ReviewAddressComponent({ title, address, suggestions: offered = [] }: ReviewAddressComponentProps) {
  const [suggestions, show] = useState(offered);
  const select = (text: string) => {
    if (suggestions.length > 1) show(suggestions.map((suggestion) => ({ ...suggestion, isSelected: getAddressString(suggestion) === text })));
  };
  return (
    <View style={styles.card}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.label}>{strings('given_address')}</Text>
      <Text style={styles.text}>{getAddressString(address)}</Text>
      <Text style={styles.label}>{strings('suggested_address')}</Text>
      {suggestions.map((suggestion, index) => {
        const text = getAddressString(suggestion);
        return (
          <View key={text}>
            {index > 0 && <AppDivider />}
            <TickRow text={text} ticked={!!suggestion.isSelected} onChange={() => select(text)} />
          </View>
        );
      })}
    </View>
  );
}

const { colors, dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  card: { padding: dimension.horizontalDefault, borderWidth: 1, borderColor: colors.navigationColor, borderRadius: dimension.border.normal },
  title: { fontSize: fontSizes.medium, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.textPrimary },
  label: { marginTop: dimension.verticalDefault, fontSize: fontSizes.mediumSmall, color: colors.grey3 },
  text: { marginTop: dimension.verticalExtraSmall, fontSize: fontSizes.small, lineHeight: 20, color: ApplicationTheme.textPrimary },
});
