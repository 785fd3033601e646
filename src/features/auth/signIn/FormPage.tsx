/*
 * Stacks what the form pages share: title row, message, the caller's fields, submit button and
 * footer. It keeps no state of its own. Values and errors travel between the caller's `useForm`
 * and its fields in `children`, while this page touches only `submit`, on a press, and `sending`,
 * which shows the loader for as long as it is true.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getLoader } from '@/component/feedback/getLoader';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';
import { LinkText } from './LinkText';
import { hintColor, loginStyles } from './loginStyles';
import { SubmitButton } from './SubmitButton';
import { TitleRow } from './TitleRow';

interface FormPageProps {
  title: string;
  onBack?(): void;
  /** What the page is for, under its title. */
  message?: string;
  /** The fields. */
  children: ReactNode;
  submitText: string;
  /**
   * Whatever `useForm` returns fits here, since only these two members are asked for.
   */
  form: { sending: boolean; submit(): void };
  /** Below the button: a question, and the page that answers it. */
  footer?: { question: string; text: string; onPress(): void; testID: string };
}

/** A page of the sign-in screen with a form to send. */
export function FormPage({ title, onBack, message, children, submitText, form, footer }: FormPageProps) {
  return (
    <>
      <TitleRow title={title} onBack={onBack} />
      {message && (
        <AppText kind="detail" color={hintColor} style={loginStyles.message}>
          {message}
        </AppText>
      )}
      {children}
      <SubmitButton title={submitText} onPress={form.submit} />
      {footer && (
        <View style={styles.footer}>
          <AppText kind="detail" tone="inverse">
            {footer.question}
          </AppText>
          <LinkText {...footer} />
        </View>
      )}
      {form.sending && getLoader({ onDark: true })}
    </>
  );
}

/**
 * Wraps, so that a long translation puts the link below the question instead of squeezing both.
 */
const styles = StyleSheet.create({
  footer: {
    marginTop: dimension.verticalDefault,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: dimension.horizontalSmall,
  },
});
