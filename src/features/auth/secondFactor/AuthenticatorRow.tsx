import { StyleSheet, Text, View } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';
import { TwoFAUtils } from '../data/TwoFAUtils';
import { CountdownDisc } from './CountdownDisc';
import { otpGenerate } from './otpGenerate';

/** Whoever copies a code in its last moments would be too late with it, so the next one is shown already. */
const ahead = 10_000;

/** An account of the authenticator with its present code. */
export function AuthenticatorRow({ entry, time }: { entry: string; time: number }) {
  const text = TwoFAUtils.decode(entry);
  const current = otpGenerate(TwoFAUtils.getSecretKey(text), time + ahead);
  const issuer = TwoFAUtils.getIssuerName(text);
  const account = TwoFAUtils.getEmailAddress(entry, true);
  // Any code can be scanned. One that names no account is known by how it begins, without its secret.
  const name = issuer || account ? issuer : text.split(/\?|secret=/)[0];
  return (
    <>
      <View style={styles.row}>
        <View style={styles.texts}>
          <AppText kind="action" testID="twoFAIssuerText" numberOfLines={2}>
            {name}
            {!!name && !!account && ' '}
            <Text style={styles.account}>{account}</Text>
          </AppText>
          <Text testID="twoFAOTPText" style={current ? styles.code : styles.account}>
            {current?.code ?? strings('two_fa_no_code')}
          </Text>
        </View>
        {current && <CountdownDisc fraction={current.remaining / current.period} />}
      </View>
      <AppDivider />
    </>
  );
}

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, padding: dimension.horizontalDefault },
  texts: { flex: 1, gap: dimension.verticalExtraSmall },
  account: { fontSize: fontSizes.small, fontWeight: AppFonts.InterRegular, color: ThemeConstants.colors.grey2 },
  code: {
    fontSize: fontSizes.extraLarge,
    fontWeight: AppFonts.InterSemiBold,
    fontVariant: ['tabular-nums'],
    letterSpacing: 2,
    color: ApplicationTheme.secondary,
  },
});
