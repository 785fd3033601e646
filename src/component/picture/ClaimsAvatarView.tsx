/*
 * Draws the initials of a name on a fixed ground colour, hidden from screen readers and with text
 * that ignores the system's font scaling.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { getInitials } from '@/core/format/text';

/** The initials of a name or an address, on one colour for everybody. */
export function ClaimsAvatarView({ name, avatarSize }: { name?: string | null; avatarSize: number }) {
  return (
    <View aria-hidden style={[styles.ground, { width: avatarSize, height: avatarSize }]}>
      <AppText tone="inverse" allowFontScaling={false} style={styles.initials}>
        {getInitials(name)}
      </AppText>
    </View>
  );
}

/**
 * The radius of 28 makes a full circle up to a size of 56; beyond that only the corners are round.
 */
const styles = StyleSheet.create({
  ground: { alignItems: 'center', justifyContent: 'center', borderRadius: 28, backgroundColor: '#9A9BBA' },
  initials: { fontSize: 17, fontWeight: '500' },
});
