import { ScrollView, StyleSheet } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { handleError } from '@/core/errors/showErrors';
import { isEmpty } from '@/core/format/text';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import type { ValidationResult } from '../data/validators';
import { InputRow } from '../signIn/InputRow';
import { loginStyles } from '../signIn/loginStyles';
import { SubmitButton } from '../signIn/SubmitButton';
import { useForm } from '../signIn/useForm';
import { ChangePasswordPresenter } from './ChangePasswordPresenter';

const shortest = 8;
const valid: ValidationResult = { isValid: true };
const wrong = (error: TextKey): ValidationResult => ({ isValid: false, error: strings(error) });

/** Changes the password. The user then signs in with the new one. */
export function ChangePasswordScreen({ navigation }: ScreenProps<'ChangePasswordScreen'>) {
  const [presenter] = usePresenter(ChangePasswordPresenter, {
    showError(error) {
      form.end();
      handleError(error, form.submit);
    },
  });

  const form = useForm({
    whileTyping: true,
    checks: {
      oldPassword: (text) => (isEmpty(text) ? wrong('old_password_required') : valid),
      newPassword(text) {
        if (isEmpty(text)) return wrong('new_password_required');
        return text.length < shortest ? wrong('new_password_min_length') : valid;
      },
      confirmPassword(text, { newPassword }) {
        if (isEmpty(text)) return wrong('confirm_password_required');
        return text === newPassword ? valid : wrong('confirm_password_match_required');
      },
    },
    send: ({ oldPassword, newPassword }) => void presenter.changePassword(oldPassword, newPassword),
  });

  // Whoever left now would find the session ended somewhere else.
  useOwnBack(form.loading, () => {});

  const row = (name: 'oldPassword' | 'newPassword' | 'confirmPassword', placeholder: TextKey) => (
    <InputRow
      kind="password"
      {...form.field(name)}
      placeholder={strings(placeholder)}
      autoComplete={name === 'oldPassword' ? 'current-password' : 'new-password'}
      testID={`${name}TextInput`}
    />
  );
  return (
    <ScreenFrame
      title={strings('change_password')}
      testIdPrefix="changePassword"
      onBack={() => navigation.goBack()}
      loading={form.loading}
      panelStyle={styles.panel}
    >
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
