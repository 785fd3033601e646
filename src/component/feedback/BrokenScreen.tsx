/*
 * Draws a bar with a title and, where possible, a way back, above a message with a button to try
 * again. It keeps no state: trying again is left to the caller, and leaving to the navigation.
 */
import { useNavigation } from '@react-navigation/native';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Touchable } from '@/component/button/Touchable';
import { baseStyles } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { BrokenScreenProps } from '@/core/navigation/ScreenBoundary';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { TryAgain } from './TryAgain';

/** Stands in place of a screen that could not be drawn. It is there when no script can be loaded, and so does without `ScreenFrame` and icons. */
export function BrokenScreen({ onTryAgain }: BrokenScreenProps) {
  // Null without a provider, and the padding is then left out. `useSafeAreaInsets` would throw
  // instead, and this screen has to appear after an error.
  const insets = useContext(SafeAreaInsetsContext);
  // The first screen of a stack has nothing to go back to, so the arrow is shown only if
  // `canGoBack` agrees.
  const navigation = useNavigation();
  const close = useCloseScreen();
  return (
    <View style={[baseStyles.safeAreaNavigationViewStyle, { paddingTop: insets?.top }]} testID="brokenScreen">
      <View style={styles.bar}>
        {navigation.canGoBack() && (
          <Touchable testID="actionsHeaderLeftButtonAction" aria-label={strings('icon_back')} onPress={close} style={styles.back}>
            <View style={styles.arrow} />
          </Touchable>
        )}
        <AppText role="heading" kind="action" style={styles.title}>
          {strings('Error')}
        </AppText>
      </View>
      <View style={baseStyles.contentViewStyle}>
        <TryAgain message={strings('screen_not_shown')} onPress={onTryAgain} />
      </View>
    </View>
  );
}

/**
 * The arrow is a square with only its left and bottom borders, turned by 45 degrees so that their
 * corner points left. The area to touch is 44 wide, though the arrow is only 12.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: dimension.horizontalSmall },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 12, height: 12, marginLeft: 4, borderLeftWidth: 2.5, borderBottomWidth: 2.5, borderColor: colors.grey6, transform: [{ rotate: '45deg' }] },
  title: { paddingHorizontal: dimension.horizontalSmall },
});
