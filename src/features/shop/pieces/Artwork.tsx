/*
 * Draws a small illustration: a disc with a stall, a striped awning and two round badges. A scene
 * picks the three icons, and everything scales with `size`, through percentages for places and
 * fractions for icons and corners. Later views lie over earlier ones, so the awning has to follow
 * the stall whose top it covers.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/component/picture/Icon';
import { colors } from '@/core/theme/ThemeConstants';

/** What stands in the stall, and the two things around it. */
const scenes = {
  store: ['storefront', 'favorite', 'sell'],
  selling: ['local-mall', 'photo-camera', 'trending-up'],
  nearby: ['travel-explore', 'place', 'local-shipping'],
  growing: ['groups', 'star', 'payments'],
  opened: ['celebration', 'check', 'star'],
  empty: ['inventory-2', 'search', 'sell'],
} satisfies Record<string, [IconName, IconName, IconName]>;

/**
 * Derived from the table, so a new entry there is a valid scene at once. `satisfies` checks the
 * icon names without widening the keys to string.
 */
export type Scene = keyof typeof scenes;

/**
 * Odd stripes are pale, so with five the awning begins and ends in orange.
 */
const stripes = [0, 1, 2, 3, 4];

/** A market stall under its awning. It is drawn from views, so it is sharp at any size and weighs nothing. */
export function Artwork({ scene, size }: { scene: Scene; size: number }) {
  const [main, upper, lower] = scenes[scene];
  // A stripe is 62% / 5 = 12.4% of the size wide; a radius of 1/16, or 6.25%, is about half of
  // that and rounds its lower end into a scallop.
  const scallop = { borderBottomLeftRadius: size / 16, borderBottomRightRadius: size / 16 };
  return (
    <View aria-hidden style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }]}>
      <View style={[styles.stall, { borderRadius: size / 20 }]}>
        <Icon name={main} size={size * 0.27} color={colors.secondaryColor} />
      </View>
      <View style={[styles.awning, { borderTopLeftRadius: size / 14, borderTopRightRadius: size / 14 }]}>
        {stripes.map((stripe) => (
          <View key={stripe} style={[styles.stripe, scallop, stripe % 2 === 1 && styles.pale]} />
        ))}
      </View>
      <View style={[styles.badge, styles.upper, { borderRadius: size }]}>
        <Icon name={upper} size={size * 0.11} color={colors.white} />
      </View>
      <View style={[styles.badge, styles.lower, { borderRadius: size }]}>
        <Icon name={lower} size={size * 0.11} color={colors.white} />
      </View>
    </View>
  );
}

/**
 * The stall starts at 30% and the awning ends at 40%, so they overlap. The stall's top padding
 * pushes its icon down, clear of the awning.
 */
const styles = StyleSheet.create({
  disc: { backgroundColor: colors.itemColor },
  stall: {
    position: 'absolute',
    left: '24%',
    top: '30%',
    width: '52%',
    height: '48%',
    paddingTop: '8%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  awning: { position: 'absolute', left: '19%', top: '22%', width: '62%', height: '18%', flexDirection: 'row', overflow: 'hidden' },
  stripe: { flex: 1, backgroundColor: colors.orange },
  pale: { backgroundColor: colors.segmentTabColor },
  badge: { position: 'absolute', width: '20%', height: '20%', alignItems: 'center', justifyContent: 'center' },
  upper: { right: '2%', top: '6%', backgroundColor: colors.demoColor },
  lower: { left: '5%', bottom: '10%', backgroundColor: colors.green },
});
