/*
 * Shows a drawn building, a line of text and one button, centred in a block that is a little lower
 * than the window. The picture is put together from plain views, with its measures fixed in the
 * styles. No state is kept here: a tap goes through useSingleTap to the caller's onPress.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { baseStyles } from '@/component/baseStyles';
import { Icon } from '@/component/Icon';
import { Touchable } from '@/component/Touchable';
import { strings } from '@/core/localisation/strings';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';

/** What somebody sees at home who has no organisation yet. */
export function CreateOrganisation({ onPress }: { onPress(): void }) {
  // Read through the hook, so the block follows a rotation or resize. A window 800 high gives a
  // block of 650.
  const { height } = useWindowDimensions();
  const create = useSingleTap(onPress);
  return (
    <View style={[styles.block, { height: height - 150 }]} testID="createOrganisation">
      <Building />
      <Text style={styles.text}>{strings('start_your_first_organisation')}</Text>
      <Touchable style={[baseStyles.continueButton, styles.button]} onPress={create} testID="createOrganisationButton">
        <Text style={styles.label}>{strings('create_organisation')}</Text>
      </Touchable>
    </View>
  );
}

/**
 * Decoration only, hence hidden from screen readers. The windows wrap in pairs: two need 30 + 14 +
 * 30 = 74 of the 116, a third would need 118. Six make three rows, and index 3, the lit one, is at
 * the right of the middle row.
 */
const Building = () => (
  <View style={styles.disc} aria-hidden>
    <View style={styles.building}>
      {Array.from({ length: 6 }, (_, window) => (
        <View key={String(window)} style={[styles.window, window === 3 && styles.lit]} />
      ))}
      <View style={styles.door} />
    </View>
    <View style={styles.badge}>
      <Icon name="add" size={32} color={colors.white} />
    </View>
  </View>
);

/**
 * Must stand above the styles, which read these values while the module loads. Building may use
 * colors earlier in the text because it runs later.
 */
const { colors, dimension, fontSizes } = ThemeConstants;

/**
 * The windows end at 20 + 3 * 26 + 2 * 14 = 126 of the building's 176, which leaves the lowest 32
 * free for the door. The badge's border has the disc's colour, so it looks like a gap around the
 * badge.
 */
const styles = StyleSheet.create({
  block: { alignItems: 'center', justifyContent: 'center', padding: dimension.horizontalMedium },
  disc: { width: 240, height: 240, flexShrink: 1, alignItems: 'center', justifyContent: 'flex-end', borderRadius: 120, backgroundColor: colors.itemColor },
  building: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 14,
    width: 116,
    height: 176,
    marginBottom: 24,
    paddingTop: 20,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.purple,
  },
  window: { width: 30, height: 26, borderRadius: dimension.border.small, backgroundColor: colors.demoText },
  lit: { backgroundColor: colors.orange },
  door: { position: 'absolute', bottom: 0, width: 32, height: 32, borderTopLeftRadius: 6, borderTopRightRadius: 6, backgroundColor: colors.white },
  badge: {
    position: 'absolute',
    right: 22,
    bottom: 26,
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderColor: colors.itemColor,
    borderRadius: 28,
    backgroundColor: colors.demoColor,
  },
  text: {
    maxWidth: 320,
    marginVertical: dimension.verticalMedium,
    textAlign: 'center',
    fontSize: fontSizes.extraMedium,
    fontWeight: AppFonts.InterSemiBold,
    color: ApplicationTheme.textPrimary,
  },
  button: { width: 240 },
  label: { fontSize: fontSizes.regular, fontWeight: AppFonts.InterSemiBold, color: ApplicationTheme.Button.text.primary },
});
