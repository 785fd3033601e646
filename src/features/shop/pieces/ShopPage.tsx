/*
 * Frames the shop's pages within the safe area, makes room for the keyboard and lays a loader over
 * the content on demand. It also holds the grid measurements and the styles that the pages share.
 */
import { type ReactNode, useContext } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { FullScreenLoader } from '@/component/feedback/FullScreenLoader';
import { KeyboardRoom } from '@/component/frame/KeyboardRoom';
import { baseStyles, pageColumn } from '@/component/styles/baseStyles';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { colors } from '@/core/theme/ThemeConstants';

/** The frame of the shop's pages, which have title bars of their own or a picture in their place. */
export function ShopPage({ loading, sending, children }: { loading?: boolean; sending?: boolean; children: ReactNode }) {
  // Both contexts are null outside their provider; the insets and the offset then count as 0.
  const { top = 0, bottom = 0 } = useContext(SafeAreaInsetsContext) ?? {};
  const offset = useContext(SafeAreaFrameContext)?.y ?? 0;
  // The content stays mounted beneath the loader and keeps its state, but is hidden from screen
  // readers.
  const covered = loading || sending;
  // While sending, back is taken over by a handler that does nothing; mere loading leaves it
  // alone.
  useOwnBack(!!sending, () => {});
  return (
    <KeyboardRoom keyboardVerticalOffset={offset - bottom} style={baseStyles.safeAreaNavigationViewStyle}>
      <View
        accessibilityElementsHidden={covered}
        importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}
        style={[pageStyles.page, { marginTop: top, paddingBottom: bottom }]}
      >
        {children}
      </View>
      {covered && <FullScreenLoader />}
    </KeyboardRoom>
  );
}

/** Two columns of products on a phone, more on a tablet. `side` is that of a cell's picture. */
export function useGrid() {
  const { width } = useWindowDimensions();
  const columns = Math.max(2, Math.floor(width / 220));
  // The first 16 is the row's padding, the second the cell's own. A width of 390 gives 2 columns
  // and 374 / 2 - 16 = 171; 800 gives 3 and 245.
  return { columns, side: Math.floor((width - 16) / columns) - 16 };
}

export const pageStyles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.white },
  column: pageColumn,
  inset: { paddingHorizontal: 16 },
  gridRow: { paddingHorizontal: 8, backgroundColor: colors.white },
  centred: { textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
});
