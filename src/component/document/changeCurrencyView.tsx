/*
 * Builds the currency row of a form: a label, the code and, where it can be changed, an arrow. It
 * is a plain function without hooks, and the caller holds the currency and opens whatever changes
 * it.
 */
import { StyleSheet } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/** The currency of a form, as a section of its own from edge to edge. Without `onClick` it is fixed. */
export function changeCurrencyView({ currencyCode, onClick }: { currencyCode?: string | null; onClick?(): void }) {
  // The wrapper keeps the press event from `onClick`. Without a handler `onPress` is undefined
  // too, and the arrow goes with it.
  return (
    <ListRow onPress={onClick && (() => onClick())} style={styles.section} testID="changeCurrencyAction">
      <AppText kind="detail" style={styles.label}>
        {strings('currency')}
      </AppText>
      <AppText kind="label" weight="bold" testID="changeCurrencyCode">
        {currencyCode}
      </AppText>
      {onClick && <Icon name="chevron-right" />}
    </ListRow>
  );
}

/**
 * One width for both borders, so that the section is set off equally above and below.
 */
const band = dimension.verticalExtraSmall;

const styles = StyleSheet.create({
  section: { gap: dimension.horizontalExtraSmall, borderTopWidth: band, borderBottomWidth: band, borderTopColor: colors.navigationColor },
  label: { flex: 1 },
});
