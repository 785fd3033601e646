/*
 * Draws the page on which a merge of two accounts is confirmed with a one-time code. It holds no
 * state: the code and the tick come in as props and their changes go back through callbacks, so
 * the parent decides what is sent. Whether the code went to an email address or to a phone settles
 * the wording of the change link and of the override question.
 */
import { StyleSheet, View } from 'react-native';
import { CodeCells } from '@/component/form/CodeCells';
import { TickRow } from '@/component/form/TickRow';
import { baseStyles } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { MergeAccountRequest } from '../data/IamUserApiClient';
import { LinkText } from '../signIn/LinkText';
import { SubmitButton } from '../signIn/SubmitButton';

interface VerifyMergeInputProps {
  sentTo: MergeAccountRequest;
  OTP: string;
  onOTPChange(typed: string): void;
  /** Absent where there is no choice. */
  override?: boolean;
  /**
   * Called only from the override row, so never while override is undefined. A value of false
   * still shows the row, unticked.
   */
  onOverrideChange(chosen: boolean): void;
  onChangeOther(): void;
  onResend(): void;
  onSubmit(): void;
}

/** Takes the code that the other account was sent. Two accounts can't be parted again, so the last digit alone merges nothing. */
export function VerifyMergeInput({ sentTo, OTP, onOTPChange, override, onOverrideChange, onChangeOther, onResend, onSubmit }: VerifyMergeInputProps) {
  // The presence of the key decides, not its value: { contact: '123' } has no email key, so name
  // becomes '123' and the texts for a phone are used.
  const byEmail = 'email' in sentTo;
  const name = byEmail ? sentTo.email : sentTo.contact;
  return (
    <>
      <AppText style={styles.message}>{strings('ma_otp_sent_msg', { address: name })}</AppText>
      <CodeCells value={OTP} onChange={onOTPChange} style={styles.cells} />
      <View style={styles.links}>
        <LinkText onLight text={strings(byEmail ? 'change_email' : 'ma_change_phone')} onPress={onChangeOther} testID="changeOtherAccount" />
        <LinkText onLight text={strings('resend_otp')} onPress={onResend} testID="resendOtp" />
      </View>
      {override !== undefined && (
        <TickRow
          text={strings(byEmail ? 'ma_override_msg_email' : 'ma_override_msg_mobile', { address: name })}
          ticked={override}
          onChange={onOverrideChange}
          testID="override"
        />
      )}
      <SubmitButton title={strings('ma_verify_merge')} onPress={onSubmit} style={[baseStyles.continueButton, styles.submit]} testID="confirmEmailLink" />
    </>
  );
}

const styles = StyleSheet.create({
  message: { marginBottom: dimension.verticalLarge, lineHeight: 22 },
  cells: { alignSelf: 'center' },
  links: { flexDirection: 'row', justifyContent: 'space-between', marginVertical: dimension.verticalSmall },
  submit: { marginTop: dimension.verticalMedium },
});
