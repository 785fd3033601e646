/*
 * Shows a given address above the corrections offered for it, each as a row that can be ticked.
 * The formatted text of a suggestion is its label, its key and the value by which a tap finds it
 * again, so the texts have to differ. The choice is kept in this component's own state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TickRow } from '@/component/form/TickRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { getAddressString } from '@/core/format/address';
import { strings } from '@/core/localisation/strings';
import type { Address } from '@/core/session/records';
import { colors, dimension } from '@/core/theme/ThemeConstants';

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
  // The property only supplies the start; suggestions that arrive in a later render are not taken
  // over.
  const [suggestions, show] = useState(offered);
  // Works like radio buttons: the tapped text is ticked and the others are cleared, so tapping a
  // ticked row leaves it ticked. A single suggestion keeps the state it came with, since there is
  // nothing to choose between.
  const select = (text: string) => {
    if (suggestions.length > 1) show(suggestions.map((suggestion) => ({ ...suggestion, isSelected: getAddressString(suggestion) === text })));
  };
  return (
    <View style={styles.card}>
      <AppText kind="heading">{title}</AppText>
      <AppText kind="caption" tone="muted" style={styles.label}>
        {strings('given_address')}
      </AppText>
      <AppText kind="detail" style={styles.text}>
        {getAddressString(address)}
      </AppText>
      <AppText kind="caption" tone="muted" style={styles.label}>
        {strings('suggested_address')}
      </AppText>
      {suggestions.map((suggestion, index) => {
        // Formatted once per row, and by the same function that select compares with; a different
        // format here would make no row match.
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

const styles = StyleSheet.create({
  card: { padding: dimension.horizontalDefault, borderWidth: 1, borderColor: colors.navigationColor, borderRadius: dimension.border.normal },
  label: { marginTop: dimension.verticalDefault },
  text: { marginTop: dimension.verticalExtraSmall, lineHeight: 20 },
});
