/*
 * Shows a centred message in place of the app tiles: a round picture, a line of text and one wide
 * button. HomeMessage does the layout and leaves the action to the onPress it is given;
 * CreateOrganisationView fills it in for a user who has no organisation yet. Neither keeps state,
 * so what appears depends only on the props and the window height.
 */
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface HomeMessageProps {
  icon: IconName;
  text: string;
  buttonText: string;
  onPress(): void;
  testID: string;
}

/** Stands in place of the apps and says what to do next. */
export function HomeMessage({ icon, text, buttonText, onPress, testID }: HomeMessageProps): ReactNode {
  // The hook renders again when the window changes, so the block keeps its height after a
  // rotation. A window 800 high gives a block of at least 650; below 150 the result is held at 0,
  // never negative.
  const { height } = useWindowDimensions();
  return (
    <View style={[styles.block, { minHeight: Math.max(height - 150, 0) }]}>
      <View style={styles.picture}>
        <Icon name={icon} size={88} color={colors.purple} />
      </View>
      <AppText kind="title" weight="normal" style={styles.text}>
        {text}
      </AppText>
      <WideButton text={buttonText} onPress={onPress} style={styles.button} testID={testID} />
    </View>
  );
}

/** What somebody without an organisation sees. */
export const CreateOrganisationView = ({ onPress }: { onPress(): void }) => (
  <HomeMessage
    icon="add-business"
    text={strings('start_your_first_organisation')}
    buttonText={strings('create_organisation')}
    onPress={onPress}
    testID="createOrganisation"
  />
);

/**
 * Half of 180 as the radius makes the picture a circle, so the two numbers have to change
 * together.
 */
const styles = StyleSheet.create({
  block: { alignItems: 'center', justifyContent: 'center', padding: dimension.horizontalMedium },
  picture: { width: 180, height: 180, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.itemColor, borderRadius: 90 },
  text: { maxWidth: 320, marginVertical: dimension.verticalMedium, textAlign: 'center', lineHeight: 26 },
  button: { minWidth: 220, paddingHorizontal: dimension.horizontalMedium },
});
