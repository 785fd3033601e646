import { ScrollView, StyleSheet } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText } from '@/component/text/AppText';
import { displayError } from '@/core/errors/showErrors';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { useCountry } from '../places/useCountry';
import { MergeStage, MergeUsing, type OtherAccount, validateDataGenerateOtp, validateDataProcessMerge } from './MADataProvider';
import { MAPresenter } from './MAPresenter';
import { OtherAccountInput } from './OtherAccountInput';
import { VerifyMergeInput } from './VerifyMergeInput';

/** Makes another account of the same person part of this one. */
export function MergeAccountScreen({ navigation, route }: ScreenProps<'MergeAccountScreen'>) {
  const linkingEmail = route.params.source === 'EmailLink';
  const [{ loading, stage, named, OTP, override }, update] = useScreenState(() => ({
    loading: false,
    stage: MergeStage.InputEmailPhone as MergeStage,
    named: { mergeUsing: MergeUsing.Email, email: '', mobile: '' } as OtherAccount,
    OTP: '',
    /** The other account's address or number becomes the one to sign in with. */
    override: false,
  }));
  const [country, selectCountry] = useCountry();
  const other = { ...named, dialCode: country?.dial_code };

  const [presenter] = usePresenter(MAPresenter, {
    otpSent: () => update({ loading: false, stage: MergeStage.VerifyOtp }),
    showError(error) {
      update({ loading: false });
      displayError(error);
    },
  });

  function submit(wrong: TextKey | undefined, send: () => void) {
    if (wrong) return alert(strings('missing_field'), strings(wrong));
    update({ loading: true });
    send();
  }
  const generateOtp = () => submit(validateDataGenerateOtp(other), () => presenter.generateOtp(other));
  const processMerge = () => submit(validateDataProcessMerge(OTP), () => presenter.processMerge(other, OTP, linkingEmail || override));

  useOwnBack(loading, () => {});

  return (
    <ScreenFrame title={strings('profile_merge_account')} onBack={() => navigation.goBack()} loading={loading}>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <AppText kind="detail" color={colors.chipRedText} style={styles.disclaimer}>
          {strings('ma_disclaimer')}
        </AppText>
        {stage === MergeStage.InputEmailPhone ? (
          <OtherAccountInput
            other={other}
            onChange={(changed) => update({ named: changed })}
            canSwitch={!linkingEmail}
            selectCountry={selectCountry}
            onSubmit={generateOtp}
          />
        ) : (
          <VerifyMergeInput
            other={other}
            OTP={OTP}
            onOTPChange={(typed) => update({ OTP: typed })}
            override={linkingEmail ? undefined : override}
            onOverrideChange={(chosen) => update({ override: chosen })}
            onChangeOther={() => update({ stage: MergeStage.InputEmailPhone })}
            onResend={generateOtp}
            onSubmit={processMerge}
          />
        )}
      </ScrollView>
    </ScreenFrame>
  );
}

const { colors, dimension } = ThemeConstants;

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
