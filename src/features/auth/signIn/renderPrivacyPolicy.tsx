import { Text } from 'react-native';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { loginStyles } from './loginStyles';

export function gotoPrivacyPolicyScreen() {
  openRoute('PrivacyPolicyScreen');
}

/** What a sign-in agrees to. */
export function renderPrivacyPolicy() {
  return (
    <Text style={[loginStyles.terms, { textAlign: 'center' }]}>
      {strings('sign_in_terms_footer')}{' '}
      <Text role="link" onPress={gotoPrivacyPolicyScreen} style={{ textDecorationLine: 'underline' }} testID="privacyPolicy">
        {strings('privacy_policy')}
      </Text>
    </Text>
  );
}
