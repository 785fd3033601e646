import { StyleSheet, View } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText, TextSpan } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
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
            <TextSpan {...aside}>{account}</TextSpan>
          </AppText>
          <AppText testID="twoFAOTPText" {...(current ? code : aside)}>
            {current?.code ?? strings('two_fa_no_code')}
          </AppText>
        </View>
        {current && <CountdownDisc fraction={current.remaining / current.period} />}
      </View>
      <AppDivider />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, padding: dimension.horizontalDefault },
  texts: { flex: 1, gap: dimension.verticalExtraSmall },
  code: { fontVariant: ['tabular-nums'], letterSpacing: 2 },
});

const code = { kind: 'display', tone: 'brand', style: styles.code } as const;
const aside = { kind: 'detail', tone: 'secondary' } as const;
