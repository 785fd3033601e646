/*
 * Draws a decorative phone with a lock and a card of six dots across it, from plain views and one
 * icon.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { colors } from '@/core/theme/ThemeConstants';

/** A phone that holds the key to the account. */
export function CodeDrawing() {
  // The drawing says nothing that the text of a page would need, so `aria-hidden` keeps it from
  // screen readers.
  return (
    <View style={styles.disc} aria-hidden>
      <View style={styles.phone}>
        <Icon name="lock" size={44} color={colors.orange} />
      </View>
      <View style={styles.code}>
        {['one', 'two', 'three', 'four', 'five', 'six'].map((digit) => (
          <View key={digit} style={styles.digit} />
        ))}
      </View>
    </View>
  );
}

/**
 * The sizes belong together. A radius of 120 makes the 240 square a circle, and the card is 6 × 14
 * + 5 × 10 + 2 × 20 = 174 wide, so it juts out 29 on either side of the 116 wide phone.
 */
const styles = StyleSheet.create({
  disc: { width: 240, height: 240, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.itemColor, borderRadius: 120 },
  phone: {
    width: 116,
    height: 204,
    paddingTop: 44,
    alignItems: 'center',
    backgroundColor: colors.white,
    borderWidth: 7,
    borderColor: colors.purple,
    borderRadius: 24,
  },
  code: {
    position: 'absolute',
    top: 130,
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 20,
    paddingVertical: 18,
    backgroundColor: colors.white,
    borderRadius: 16,
    boxShadow: '0 6px 16px rgba(44, 31, 71, 0.16)',
  },
  digit: { width: 14, height: 14, borderRadius: 7, backgroundColor: colors.demoColor },
});
