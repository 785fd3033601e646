/*
 * Shows three password fields and hands the old and the new password to the presenter once the
 * checks pass. The presenter saves the tokens it gets back and then ends the session, which is why
 * success leads away from here. What the presenter is doing reaches the frame as `work`.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { isEmpty } from '@/core/format/text';
import { strings, type TextKey } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { InputRow } from '../signIn/InputRow';
import { loginStyles } from '../signIn/loginStyles';
import { SubmitButton } from '../signIn/SubmitButton';
import { ChangePasswordPresenter } from './ChangePasswordPresenter';

/**
 * The least number of characters in a new password: seven are refused, eight will do.
 */
const shortest = 8;

/** Changes the password. The user then signs in with the new one. */
export function ChangePasswordScreen() {
  const [presenter, work] = usePresenter(ChangePasswordPresenter, {});
  const form = useForm({
    droppable: true,
    start: { oldPassword: '', newPassword: '', confirmPassword: '' },
    whileTyping: true,
    checks: {
      // A check gives the message to show, or false when there is nothing to say.
      oldPassword: (text) => isEmpty(text) && strings('old_password_required'),
      // Emptiness comes first, so an untouched field asks for a password instead of complaining
      // about its length.
      newPassword: (text) => (isEmpty(text) ? strings('new_password_required') : text.length < shortest && strings('new_password_min_length')),
      // Compares with the new password as it stands in the same set of values, so a difference of
      // one letter or of case is a mismatch.
      confirmPassword: (text, { newPassword }) =>
        isEmpty(text) ? strings('confirm_password_required') : text !== newPassword && strings('confirm_password_match_required'),
    },
    // The confirmation stays here; it serves the comparison only.
    send: ({ oldPassword, newPassword }) => presenter.changePassword(oldPassword, newPassword),
  });

  // Whoever left now would find the session ended somewhere else.

  const row = (name: 'oldPassword' | 'newPassword' | 'confirmPassword', placeholder: TextKey) => (
    <InputRow
      kind="password"
      {...form.input(name)}
      placeholder={strings(placeholder)}
      autoComplete={name === 'oldPassword' ? 'current-password' : 'new-password'}
      testID={`${name}TextInput`}
    />
  );
  return (
    <ScreenFrame title={strings('change_password')} testIdPrefix="changePassword" work={work} panelStyle={styles.panel}>
      <ScrollView contentContainerStyle={loginStyles.container} keyboardShouldPersistTaps="handled">
        {row('oldPassword', 'old_password')}
        {row('newPassword', 'new_password')}
        {row('confirmPassword', 'confirm_password')}
        <SubmitButton title={strings('change_password')} onPress={form.submit} testID="ChangePasswordButton" />
      </ScrollView>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  panel: { backgroundColor: ApplicationTheme.secondary },
});
