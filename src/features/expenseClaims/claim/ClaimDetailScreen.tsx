/*
 * Shows a single claim for reading, with its outcome and total below the details. Claim and
 * currency both come with the route, so the screen shows the claim as its opener knew it.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { getCurrencySymbolByCode } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { findStatus } from '../data/statuses';
import { NumberLabel } from './NumberLabel';
import { ViewClaimsContainer } from './ViewClaimsContainer';

export function ClaimDetailScreen({ route }: ScreenProps<'ClaimDetailScreen'>) {
  // The currency is a code. ViewClaimsContainer looks up the symbol itself, but NumberLabel draws
  // what it gets, so for that one the symbol is looked up here.
  const { item, currency } = route.params;
  // Without a known status only the total is shown. A status that has a message shows it in black,
  // and one without falls back to its word in blue.
  const status = findStatus(item.status);
  return (
    <ScreenFrame title={strings('Claim Details')}>
      <ScrollView contentContainerStyle={pageColumn}>
        <ViewClaimsContainer item={item} currency={currency} />
        <AppDivider />
        <View style={styles.outcome}>
          {status && <AppText color={status.message ? colors.black : colors.chipBlueText}>{strings(status.message ?? status.word)}</AppText>}
          <NumberLabel currency={getCurrencySymbolByCode(currency)} value={item.totalAmount} />
        </View>
        <AppDivider />
      </ScrollView>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  outcome: { alignItems: 'center', gap: dimension.verticalSmall, padding: dimension.verticalMedium },
});
