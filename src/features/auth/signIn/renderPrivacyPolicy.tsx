/*
 * Builds the terms sentence with a tappable link to the privacy policy inside it.
 */
import { AppText, TextSpan } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { faintColor, loginStyles } from './loginStyles';

export function gotoPrivacyPolicyScreen() {
  openRoute('PrivacyPolicyScreen');
}

/** What a sign-in agrees to. */
export function renderPrivacyPolicy() {
  // The marker is passed as its own value, so it survives translation and shows where to cut: "A
  // {link} B" gives "A " and " B".
  const [before, after] = strings('sign_in_terms_footer', { link: '{link}' }).split('{link}');
  return (
    <AppText kind="detail" color={faintColor} style={loginStyles.terms}>
      {before}
      <TextSpan role="link" onPress={gotoPrivacyPolicyScreen} style={{ textDecorationLine: 'underline' }} testID="privacyPolicy">
        {strings('privacy_policy')}
      </TextSpan>
      {after}
    </AppText>
  );
}
