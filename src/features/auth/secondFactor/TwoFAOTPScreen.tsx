/*
 * Collects a one-time code and sends it with the e-mail address and password handed over by the
 * route. With a token the code is computed when the screen opens, put into the form and submitted
 * as if the user had typed it. Otherwise, or when the token gives no code, the user types one and
 * may have it sent by e-mail. The mail button then turns into a countdown.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TextInputView } from '@/component/form/TextInputView';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText, textKinds } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { loginStyles } from '../signIn/loginStyles';
import { SignInPresenter } from '../signIn/SignInPresenter';
import { SubmitButton } from '../signIn/SubmitButton';
import { CodeDrawing } from './CodeDrawing';
import { otpGenerator } from './otpGenerate';
import { useCountdown } from './useCountdown';

/** The second step of a sign-in: the code of an authenticator, our own or another one, or one that comes by e-mail. */
export function TwoFAOTPScreen({ route }: ScreenProps<'TwoFAOTPScreen'>) {
  const { email, password, token } = route.params;
  const [mailSent, setMailSent] = useState(false);
  /** Our own authenticator answers once, when the screen opens. */
  const [computing, setComputing] = useState(!!token);
  // The countdown of 600 seconds, ten minutes, depends on `mailSent`, which is set by the callback
  // of the mail request and not by the tap. After a failed request the button can therefore be
  // used again.
  const remaining = useCountdown(600, mailSent);
  const [presenter, work] = usePresenter(SignInPresenter, {});
  // The address and the password never enter the form; they are added from the route when the code
  // is sent.
  const form = useForm({ droppable: true, start: { code: '' }, send: ({ code }) => presenter.mfaSignIn(email, password, code) });
  const { change, submit } = form;

  // `change` and `submit` have to keep their identity between renders. If they did not, the effect
  // would run again and send another code.
  useEffect(() => {
    // Without a token `computing` starts as false too, so no loader is waiting for an answer.
    if (!token) return;
    void otpGenerator(token, (code) => {
      // This comes before the check of the code, or a token that gives none would leave the loader
      // over the field.
      setComputing(false);
      // Without a usable secret the user types the code.
      if (!code) return;
      // The code has to be in the form before `submit`, which sends what the form holds. It also
      // stays visible in the field if the server refuses it.
      change({ code });
      submit();
    });
  }, [token, change, submit]);

  return (
    <ScreenFrame title={strings('otp')} testIdPrefix="twoFAOTPScreen" work={work} loading={computing}>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <View style={styles.picture}>
          <CodeDrawing />
        </View>
        <AppText kind="message" tone="secondary" style={styles.message}>
          {strings('otpMessage')}
        </AppText>
        <TextInputView
          isSingleLine
          {...form.input('code')}
          placeholder={strings('otp')}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          inputFieldStyle={styles.field}
          testID="OTP"
        />
        <SubmitButton
          testID="OTPSignInEmailButton"
          title={mailSent ? shownTime(remaining) : strings('send_code_by_email')}
          onPress={() => presenter.callOtpViaEmail(email, () => setMailSent(true))}
          disabled={mailSent}
          style={loginStyles.submitMFAButton}
        />
        <SubmitButton testID="OTPSignInButton" title={strings('send_confirmation_code')} onPress={submit} style={loginStyles.submitMFAButton} />
      </ScrollView>
    </ScreenFrame>
  );
}

/**
 * Gives minutes and seconds in two digits each: 539 becomes 08 :59 and 600 becomes 10 :00. The
 * minutes start again at 60, so 3600 would read 00 :00.
 */
function shownTime(seconds: number) {
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return `${twoDigits(Math.floor(seconds / 60) % 60)} :${twoDigits(seconds % 60)}`;
}

/**
 * `fontWeight` follows the spread of the headline style because the later entry wins.
 */
const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: 20 },
  picture: { height: 320, alignItems: 'center', justifyContent: 'center' },
  message: { marginBottom: dimension.verticalLarge, lineHeight: 24, textAlign: 'center' },
  field: { height: 50, ...textKinds.headline, fontWeight: 'normal', letterSpacing: 2 },
});
