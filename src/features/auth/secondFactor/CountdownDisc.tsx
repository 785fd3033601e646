import { StyleSheet, View } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

/** How much is left, from a full disc to none: it empties towards the top, clockwise. */
export function CountdownDisc({ fraction }: { fraction: number }) {
  const angle = 360 * fraction;
  return (
    <View style={styles.disc} aria-hidden>
      <View style={[styles.half, styles.left]}>
        <View style={[styles.turning, { transform: [{ rotate: `${-Math.min(angle, 180)}deg` }] }]}>
          <View style={[styles.filled, styles.right]} />
        </View>
      </View>
      <View style={[styles.half, styles.right]}>
        <View style={[styles.turning, styles.fromRight, { transform: [{ rotate: `${-Math.max(angle - 180, 0)}deg` }] }]}>
          <View style={[styles.filled, styles.left]} />
        </View>
      </View>
    </View>
  );
}

const size = 30;

const styles = StyleSheet.create({
  disc: { width: size, height: size, borderRadius: size / 2, overflow: 'hidden', backgroundColor: `${ApplicationTheme.secondary}1f` },
  /** Each half shows what a half disc, turning behind it, has moved into it. */
  half: { position: 'absolute', top: 0, width: size / 2, height: size, overflow: 'hidden' },
  left: { left: 0 },
  right: { left: size / 2 },
  turning: { position: 'absolute', top: 0, left: 0, width: size, height: size },
  fromRight: { left: -size / 2 },
  filled: { position: 'absolute', top: 0, width: size / 2, height: size, backgroundColor: ApplicationTheme.secondary },
});
