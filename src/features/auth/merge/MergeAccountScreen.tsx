/*
 * Leads through a merge in two steps: the other account is named, then the code sent to it is
 * typed. `sentTo` decides which step is shown; the presenter sets it through `otpSent`, and
 * choosing another account clears it. Both forms are kept in this component, so the first one's
 * `submit` can also ask for a new code during the second step.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText } from '@/component/text/AppText';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { MergeAccountRequest } from '../data/IamUserApiClient';
import { useCountry } from '../places/useCountry';
import { MergeUsing, type OtherAccount, validateDataGenerateOtp, validateDataProcessMerge } from './MADataProvider';
import { MAPresenter } from './MAPresenter';
import { OtherAccountInput } from './OtherAccountInput';
import { VerifyMergeInput } from './VerifyMergeInput';

/**
 * Undefined passes straight through and means that nothing is wrong; a text key becomes a message
 * with a title.
 */
const missing = (wrong?: TextKey) => wrong && { title: strings('missing_field'), message: strings(wrong) };

/** Makes another account of the same person part of this one. */
export function MergeAccountScreen({ route }: ScreenProps<'MergeAccountScreen'>) {
  // From 'EmailLink' the account can be named by its address only, and the choice of `override` is
  // not offered.
  const linkingEmail = route.params.source === 'EmailLink';
  // Holds the request as it was sent, with either an address or a whole number, not what the form
  // contains now.
  const [sentTo, setSentTo] = useState<MergeAccountRequest>();
  const [country, selectCountry] = useCountry();
  // The country is kept outside the form, so its dial code is added wherever the account is used.
  // `OtherAccountInput` hands accounts back with the dial code in them, so the form may hold an
  // older one; coming last in the spread, the current country wins.
  const withDialCode = (named: OtherAccount) => ({ ...named, dialCode: country?.dial_code });
  const [presenter, work] = usePresenter(MAPresenter, { otpSent: setSentTo });

  // The whole account is one field of the form, because whether the address or the number is
  // checked depends on `mergeUsing`.
  const account = useForm({
    droppable: true,
    start: { named: { mergeUsing: MergeUsing.Email, email: '', mobile: '' } as OtherAccount },
    checks: { named: (named) => missing(validateDataGenerateOtp(withDialCode(named))) },
    // Runs again for a resend, with the values still in the form, and then sets `sentTo` anew.
    send: ({ named }) => presenter.generateOtp(withDialCode(named)),
  });

  const proof = useForm({
    droppable: true,
    // With `override` the other account's address or number becomes the one to sign in with.
    start: { OTP: '', override: false },
    checks: { OTP: (OTP) => missing(validateDataProcessMerge(OTP)) },
    // Without `sentTo` there is no account to merge, so nothing is sent. From 'EmailLink'
    // `makePrimary` is true although `override` stays false.
    send: ({ OTP, override }) => sentTo && presenter.processMerge(sentTo, OTP, linkingEmail || override),
  });

  return (
    <ScreenFrame title={strings('profile_merge_account')} work={work}>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <AppText kind="detail" color={colors.chipRedText} style={styles.disclaimer}>
          {strings('ma_disclaimer')}
        </AppText>
        {!sentTo ? (
          <OtherAccountInput
            other={withDialCode(account.values.named)}
            onChange={(named) => account.change({ named })}
            canSwitch={!linkingEmail}
            selectCountry={selectCountry}
            onSubmit={account.submit}
          />
        ) : (
          <VerifyMergeInput
            sentTo={sentTo}
            OTP={proof.values.OTP}
            onOTPChange={(OTP) => proof.change({ OTP })}
            override={linkingEmail ? undefined : proof.values.override}
            onOverrideChange={(override) => proof.change({ override })}
            onChangeOther={() => setSentTo(undefined)}
            onResend={account.submit}
            onSubmit={proof.submit}
          />
        )}
      </ScrollView>
    </ScreenFrame>
  );
}

/**
 * On a wide screen the content stops growing at 480 and stands in the middle.
 */
const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: dimension.horizontalDefault },
  disclaimer: {
    marginBottom: dimension.verticalMedium,
    padding: dimension.verticalDefault,
    borderWidth: 1,
    borderColor: colors.red,
    borderRadius: dimension.border.normal,
    lineHeight: 20,
    backgroundColor: colors.chipRed,
  },
});
