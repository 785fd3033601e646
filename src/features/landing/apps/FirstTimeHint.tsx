/*
 * Draws the bubble that hangs below the title bar on a first visit. It holds no state and no way
 * to close itself: `AppsScreen` decides when it is visible and takes it away at the first touch.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { AppFonts, colors, dimension } from '@/core/theme/ThemeConstants';

/** Tells a new user what the menu above it holds. It lets every touch through. */
export function FirstTimeHint() {
  return (
    <View style={styles.bubble} pointerEvents="none" testID="firstTimeHint">
      <View style={styles.tip} />
      <AppText kind="detail" tone="inverse" style={styles.text}>
        {strings('apps_hint')}
      </AppText>
      <AppText kind="detail" tone="inverse" style={styles.text}>
        {' '}
      </AppText>
      {['Radoz', 'CRM', 'People'].map((app) => (
        <AppText kind="detail" tone="inverse" key={app} style={[styles.text, styles.app]}>
          {`• ${app}`}
        </AppText>
      ))}
    </View>
  );
}

/**
 * `top: '100%'` puts the bubble right beneath the parent it is placed in. The tip is a square of
 * 14 turned by 45 degrees and moved up by 6, so that one corner sticks out as an arrow; it needs
 * the bubble's colour to look like one piece.
 */
const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    top: '100%',
    left: dimension.horizontalSmall,
    maxWidth: '92%',
    padding: dimension.verticalLarge,
    backgroundColor: colors.purple,
    borderRadius: dimension.border.medium,
    boxShadow: '0 8px 24px rgba(44, 31, 71, 0.32)',
  },
  tip: { position: 'absolute', top: -6, left: 16, width: 14, height: 14, backgroundColor: colors.purple, borderRadius: 2, transform: [{ rotate: '45deg' }] },
  text: { lineHeight: 20 },
  app: { fontWeight: AppFonts.InterSemiBold },
});
