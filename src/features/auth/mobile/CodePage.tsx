/*
 * Lays out the page for typing a one-time code. The object from useOneTimeCode drives it: its
 * cells are spread into the input, its error is shown below them, and its showResend decides
 * whether the resend link appears. The parent calls the hook and does the sending, so this page
 * only displays and passes presses on.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CodeCells } from '@/component/form/CodeCells';
import { FieldError } from '@/component/form/FieldError';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { LinkText } from '../signIn/LinkText';
import { hintColor, loginStyles } from '../signIn/loginStyles';
import { TitleRow } from '../signIn/TitleRow';
import { codeStyles } from './codeStyles';
import type { useOneTimeCode } from './useOneTimeCode';

interface CodePageProps {
  title: string;
  /**
   * Left out where there is nothing to go back to; the title row then gets undefined.
   */
  onBack?(): void;
  sentTo: string;
  /**
   * The type follows what the hook returns, so a change there is checked here too.
   */
  code: ReturnType<typeof useOneTimeCode>;
  /** Leads back to where the address or number is typed. */
  change: { text: string; onPress(): void; testID: string };
  onResend(): void;
  /**
   * Appears between the error and the links.
   */
  children?: ReactNode;
}

/** Asks for the code that was sent to a new address or number of the account. */
export function CodePage({ title, onBack, sentTo, code, change, onResend, children }: CodePageProps) {
  return (
    <>
      <TitleRow title={title} onBack={onBack} />
      <AppText kind="detail" color={hintColor} style={loginStyles.message}>
        {strings('email_inst_1')}
      </AppText>
      <AppText kind="action" weight="bold" tone="inverse" style={codeStyles.address}>
        {sentTo}
      </AppText>
      <CodeCells onDark {...code.cells} style={codeStyles.cells} />
      <FieldError error={code.error} style={codeStyles.error} testID="codeError" />
      {children}
      <View style={styles.links}>
        <LinkText {...change} />
        {code.showResend && <LinkText text={strings('resend_otp')} onPress={onResend} testID="resendOtp" />}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  links: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 16, marginTop: 8 },
});
