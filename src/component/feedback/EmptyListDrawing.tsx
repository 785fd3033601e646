/*
 * Draws a disc with two filled records, one half hidden behind the other, and below them a dashed
 * frame with a plus sign, all from plain views and one icon.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { colors } from '@/core/theme/ThemeConstants';

/** Blank records with room for the first one. */
export function EmptyListDrawing() {
  // The record behind comes first, so that the next one covers it.
  return (
    <View style={styles.disc}>
      <View style={[styles.record, styles.filled, styles.behind]} />
      <View style={[styles.record, styles.filled]}>
        <View style={styles.mark} />
        <View style={styles.lines}>
          <View style={[styles.line, styles.title]} />
          <View style={styles.line} />
        </View>
      </View>
      <View style={[styles.record, styles.open]}>
        <Icon name="add" size={28} color={colors.demoColor} />
      </View>
    </View>
  );
}

/**
 * Two records of 60 and the gap of 12 make 132, so in the disc of 220 the front one starts at 44.
 * The one behind, at 34, shows 10 above it; being absolute, it doesn't disturb this centring.
 */
const styles = StyleSheet.create({
  disc: { width: 220, height: 220, alignItems: 'center', justifyContent: 'center', gap: 12, backgroundColor: colors.itemColor, borderRadius: 110 },
  record: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: 184,
    height: 60,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  filled: { backgroundColor: colors.white, boxShadow: '0 6px 16px rgba(44, 31, 71, 0.12)' },
  behind: { position: 'absolute', top: 34, width: 156, opacity: 0.6 },
  mark: { width: 32, height: 32, backgroundColor: colors.purple, borderRadius: 10 },
  lines: { flex: 1, marginLeft: 12, gap: 8 },
  line: { width: '55%', height: 7, backgroundColor: colors.demoText, borderRadius: 4 },
  title: { width: '85%', backgroundColor: colors.demoColor },
  open: { borderWidth: 2, borderStyle: 'dashed', borderColor: colors.demoColor },
});
