import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TextInputView } from '@/component/form/TextInputView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText } from '@/component/text/AppText';
import { displayError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useScreenState } from '@/core/screen/useScreenState';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { confirmForBiometrics } from '../signIn/confirmForBiometrics';
import { loginStyles } from '../signIn/loginStyles';
import { SignInPresenter } from '../signIn/SignInPresenter';
import { SubmitButton } from '../signIn/SubmitButton';
import { CodeDrawing } from './CodeDrawing';
import { otpGenerator } from './otpGenerate';
import { useCountdown } from './useCountdown';

/** The second step of a sign-in: the code of an authenticator, our own or another one, or one that comes by e-mail. */
export function TwoFAOTPScreen({ navigation, route }: ScreenProps<'TwoFAOTPScreen'>) {
  const { email, password, token } = route.params;
  const [presenter] = useState(() => new SignInPresenter());
  const [{ loading, code, mailSent }, update] = useScreenState(() => ({ loading: false, code: '', mailSent: false }));
  const remaining = useCountdown(600, mailSent);

  // biome-ignore lint/correctness/useExhaustiveDependencies: our own authenticator answers once, when the screen opens
  useEffect(() => {
    if (!token) return;
    update({ loading: true });
    otpGenerator(token, (computed) => {
      // Without a usable secret the user types the code.
      if (computed) signIn(update({ code: computed }).code);
      else end();
    });
  }, []);

  const end = () => update({ loading: false });
  const failed = (error: Error) => {
    end();
    displayError(error);
  };

  function signIn(typed: string) {
    update({ loading: true });
    presenter.mfaSignIn(
      email,
      password,
      typed,
      async (response) => {
        await presenter.setSocialLoginStatus(false);
        await presenter.processSignInResponse(response, () => confirmForBiometrics().then(end), failed);
      },
      failed,
    );
  }

  function sendMail() {
    update({ loading: true });
    presenter.callOtpViaEmail(email, () => update({ mailSent: true, loading: false }), failed);
  }

  return (
    <ScreenFrame title={strings('otp')} testIdPrefix="twoFAOTPScreen" onBack={() => navigation.goBack()} loading={loading}>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <View style={styles.picture}>
          <CodeDrawing />
        </View>
        <AppText kind="message" tone="secondary" style={styles.message}>
          {strings('otpMessage')}
        </AppText>
        <TextInputView
          isSingleLine
          value={code}
          onChange={(typed) => update({ code: typed })}
          placeholder={strings('otp')}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          returnKeyType="go"
          onSubmitEditing={() => signIn(code)}
          inputFieldStyle={styles.field}
          testID="OTP"
        />
        <SubmitButton
          testID="OTPSignInEmailButton"
          title={mailSent ? shownTime(remaining) : 'Send Code via Email'}
          onPress={sendMail}
          disabled={mailSent}
          style={loginStyles.submitMFAButton}
        />
        <SubmitButton testID="OTPSignInButton" title={strings('send_confirmation_code')} onPress={() => signIn(code)} style={loginStyles.submitMFAButton} />
      </ScrollView>
    </ScreenFrame>
  );
}

function shownTime(seconds: number) {
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return `${twoDigits(Math.floor(seconds / 60) % 60)} :${twoDigits(seconds % 60)}`;
}

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: 20 },
  picture: { height: 320, alignItems: 'center', justifyContent: 'center' },
  message: { marginBottom: dimension.verticalLarge, lineHeight: 24, textAlign: 'center' },
  field: { height: 50, fontSize: fontSizes.large, letterSpacing: 2 },
});
