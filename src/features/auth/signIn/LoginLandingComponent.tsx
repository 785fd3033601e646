/*
 * Offers the ways in as buttons and hands the choice on: pages of this screen through the `goto`
 * callbacks, Google and Apple through `useSocialSignIn`, the authenticator through `openRoute`.
 * The platform decides what is offered: iOS shows Apple but no sign-up by e-mail, other systems
 * the reverse. The authenticator's button appears once the stored list has been read and holds an
 * account, so it can be opened before anyone has signed in.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { getLoader } from '@/component/feedback/getLoader';
import { Icon, type IconChoice } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';
import { TwoFAUtils } from '../data/TwoFAUtils';
import { loginStyles } from './loginStyles';
import { renderPrivacyPolicy } from './renderPrivacyPolicy';
import { useSocialSignIn } from './useSocialSignIn';

interface LoginLandingComponentProps {
  gotoSignIn(): void;
  gotoSignInMobile(): void;
  gotoSignUp(): void;
}

/** The ways to sign in. */
export function LoginLandingComponent({ gotoSignIn, gotoSignInMobile, gotoSignUp }: LoginLandingComponentProps) {
  const { height } = useWindowDimensions();
  // Google and Apple share this hook, so one `loading` shows the loader for either.
  const social = useSocialSignIn();
  // Starts as false, so the button can only appear later, not flash up and vanish.
  const [hasAuthenticator, showAuthenticator] = useState(false);
  const ios = device.system === 'ios';

  useEffect(() => {
    // Neither a missing list nor an empty one shows the button: `accounts?.length` gives undefined
    // or 0, and `!!` makes false of both. One account gives 1, hence true.
    void TwoFAUtils.loadTwoFAList().then((accounts) => showAuthenticator(!!accounts?.length));
  }, []);

  // At least half the window, so 400 of 800 points; larger content makes it grow.
  return (
    <View style={{ minHeight: height / 2, justifyContent: ios ? 'flex-start' : 'center' }}>
      {!ios && <WideButton name="mail-outline" text={strings('landing_sign_up_with_email')} onPress={gotoSignUp} testID="signUpWithEmail" />}
      <WideButton light name="mail-outline" text={strings('landing_sign_in_with_email')} onPress={gotoSignIn} testID="signInWithEmail" />

      <View style={styles.divider}>
        <View style={styles.line} />
        <AppText kind="detail" tone="inverse">
          {strings('or_connect_with')}
        </AppText>
        <View style={styles.line} />
      </View>

      <View style={styles.round}>
        <Touchable testID="google" aria-label={strings('sign_in_with_google')} onPress={social.signInWithGoogle} style={styles.circle}>
          <Image source={require('../../../../assets/google.png')} style={styles.logo} />
        </Touchable>
        <IconButton
          testID="mobile-alt"
          name="smartphone"
          color={colors.white}
          label={strings('sign_in_with_mobile')}
          onPress={gotoSignInMobile}
          style={[styles.circle, styles.orange]}
        />
        {ios && (
          <IconButton
            testID="apple"
            set="ionicon"
            name="logo-apple"
            size={28}
            color={colors.black}
            label={strings('sign_in_with_apple')}
            onPress={social.signInWithApple}
            style={styles.circle}
          />
        )}
      </View>

      {renderPrivacyPolicy()}

      {hasAuthenticator && (
        <WideButton
          set="material-community"
          name="two-factor-authentication"
          text={strings('two_fa')}
          onPress={() => openRoute('TwoFAScreen', { hasAddButton: false })}
          testID="two-factor-authentication"
        />
      )}
      {social.loading && getLoader({ onDark: true })}
    </View>
  );
}

type WideButtonProps = IconChoice & { text: string; onPress(): void; testID: string; light?: boolean };

/**
 * What is left in `icon` after the named props, the icon's name and sometimes its `set`, goes on
 * to `Icon` as it is.
 */
function WideButton({ text, onPress, testID, light, ...icon }: WideButtonProps) {
  const color = light ? ApplicationTheme.secondary : colors.white;
  // The handler is called without the press event. A callback with an optional parameter, such as
  // an address to start with, could otherwise take the event for it.
  return (
    <Touchable testID={testID} onPress={() => onPress()} style={[loginStyles.submitButton, styles.wide, light && styles.light]}>
      <Icon {...icon} size={22} color={color} />
      <AppText kind="action" color={color}>
        {text}
      </AppText>
    </Touchable>
  );
}

/**
 * `circle` is round because its radius of 28 is half of 56. In a style array the later entry wins,
 * so `orange` has to follow `circle` to replace its white.
 */
const styles = StyleSheet.create({
  wide: { flexDirection: 'row', gap: dimension.horizontalDefault, marginTop: dimension.verticalLarge },
  light: { backgroundColor: colors.white },
  divider: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, marginTop: dimension.verticalExtraLarge },
  line: { flex: 1, height: 1, backgroundColor: colors.rowRecord },
  round: { flexDirection: 'row', justifyContent: 'center', gap: dimension.horizontalMedium, marginVertical: dimension.verticalMedium },
  circle: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white },
  orange: { backgroundColor: colors.orange },
  logo: { width: 28, height: 28 },
});
