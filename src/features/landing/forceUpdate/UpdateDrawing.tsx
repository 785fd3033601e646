/*
 * Draws a phone on a disc, with an arrow and a progress bar on its display, from nested views and
 * one icon. It is a fixed picture without props or state, hidden from screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { colors } from '@/core/theme/ThemeConstants';

/** A phone that receives a new version. */
export const UpdateDrawing = () => (
  <View aria-hidden style={styles.disc}>
    <View style={styles.phone}>
      <View style={styles.display}>
        <View style={styles.arrow}>
          <Icon name="arrow-downward" size={32} color={colors.white} />
        </View>
        <View style={styles.progress}>
          <View style={styles.done} />
        </View>
      </View>
    </View>
  </View>
);

/**
 * A radius of half the side makes a circle, as 130 of 260 does. The display's radius of 19 is the
 * phone's 26 less its padding of 7, which keeps both corners parallel. The bar is filled for 46 of
 * 70, about two thirds.
 */
const styles = StyleSheet.create({
  disc: { width: 260, height: 260, alignItems: 'center', justifyContent: 'center', marginVertical: 32, borderRadius: 130, backgroundColor: colors.itemColor },
  phone: { width: 124, height: 220, padding: 7, borderRadius: 26, backgroundColor: colors.purple, boxShadow: '0 8px 20px rgba(44, 31, 71, 0.2)' },
  display: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, borderRadius: 19, backgroundColor: colors.white },
  arrow: { width: 60, height: 60, alignItems: 'center', justifyContent: 'center', borderRadius: 30, backgroundColor: colors.demoColor },
  progress: { width: 70, height: 8, overflow: 'hidden', borderRadius: 4, backgroundColor: colors.itemColor },
  done: { width: 46, height: 8, borderRadius: 4, backgroundColor: colors.orange },
});
