/*
 * Supplies the shop's buttons: a wide one with text, and round ones with an icon that float over a
 * picture. They all press through Tap, so a double tap counts once.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getIconLabel } from '@/component/frame/iconLabels';
import { Icon } from '@/component/picture/Icon';
import { backButtonIconName } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { colors } from '@/core/theme/ThemeConstants';
import { Tap } from './Tap';

interface ShopButtonProps {
  text: string;
  onPress(): void;
  orange?: boolean;
  style?: StyleProp<ViewStyle>;
  testID: string;
}

/**
 * The rest carries `onPress` and `testID` to Tap. The caller's style comes last and so wins over
 * the button's own.
 */
export function ShopButton({ text, orange, style, ...tap }: ShopButtonProps) {
  return (
    <Tap {...tap} style={[styles.button, orange && styles.orange, style]}>
      <AppText kind="label" tone="inverse">
        {text}
      </AppText>
    </Tap>
  );
}

type RoundIcon = 'arrow-back' | 'settings' | 'delete';

/**
 * The name serves as test id, as key to the spoken label and as icon, except that back takes its
 * icon from the shared base styles.
 */
function RoundButton({ name, onPress }: { name: RoundIcon; onPress(): void }) {
  return (
    <Tap onPress={onPress} testID={name} aria-label={getIconLabel(name)} style={styles.round}>
      <Icon name={name === 'arrow-back' ? backButtonIconName : name} size={25} color={colors.secondaryColor} />
    </Tap>
  );
}

/** Lies over the picture at the top of a page. */
export function FloatingButtons({ onBack, action }: { onBack(): void; action?: { name: RoundIcon; onPress(): void } }) {
  // Back stays at the left with or without an action, which goes to the right edge.
  return (
    <View style={styles.floating}>
      <RoundButton name="arrow-back" onPress={onBack} />
      {action && <RoundButton {...action} />}
    </View>
  );
}

/**
 * `box-none` lets touches between the floating buttons through to the picture beneath; without it
 * the strip would swallow them.
 */
const styles = StyleSheet.create({
  button: { minHeight: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16, borderRadius: 24, backgroundColor: colors.secondaryColor },
  orange: { backgroundColor: colors.orange },
  round: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: 'rgba(255, 255, 255, 0.88)',
  },
  floating: { position: 'absolute', top: 8, left: 12, right: 12, zIndex: 5, flexDirection: 'row', justifyContent: 'space-between', pointerEvents: 'box-none' },
});
