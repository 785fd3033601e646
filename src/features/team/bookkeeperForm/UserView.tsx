import { StyleSheet, View } from 'react-native';
import { FieldLabel } from '@/component/form/FieldLabel';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { ContactView } from '@/component/phoneNumber/ContactView';
import { textKinds, textTones } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import type { UserData, UserDataChangeType } from './usePersonForm';

interface UserViewProps {
  userData: UserData;
  errorData?: Partial<Record<UserDataChangeType, string>>;
  onUserDataChanged(type: UserDataChangeType, value: string): void;
}

const name = { autoCapitalize: 'words' } as const;
const address = { keyboardType: 'email-address', autoCapitalize: 'none' } as const;
const rows = [
  ['FIRST_NAME', 'firstName', 'first_name', 'enter_first_name_msg', name],
  ['LAST_NAME', 'lastName', 'last_name', 'enter_last_name_msg', name],
  ['EMAIL', 'email', 'email', 'enter_email_msg', address],
] as const;

/** A person's names, address and number. */
export function UserView({ userData, errorData, onUserDataChanged }: UserViewProps) {
  return (
    <>
      {rows.map(([type, field, label, placeholder, keyboard]) => (
        <SelectTextInputView
          key={type}
          {...keyboard}
          label={strings(label)}
          placeHolder={strings(placeholder)}
          value={userData[field]}
          onChange={(text) => onUserDataChanged(type, text)}
          error={errorData?.[type]}
          errorStyle={[textKinds.detail, textTones.error, styles.error]}
          inputFieldStyle={styles.right}
          autoCorrect={false}
          isSingleLine
          wide
          testID={field}
        />
      ))}
      <View style={styles.phone}>
        <FieldLabel label={strings('phone')} style={[textKinds.body, textTones.primary]} />
        <View style={styles.number}>
          <ContactView
            countryCode={userData.countryCode}
            number={userData.phoneNumber}
            delegate={{
              onCountryCodeSelected: (code) => onUserDataChanged('CONTACT_COUNTRY', code),
              onMobileNumberEntered: (number) => onUserDataChanged('CONTACT_NUMBER', number),
            }}
          />
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  right: { textAlign: 'right' },
  error: { marginTop: 4, textAlign: 'right' },
  phone: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ThemeConstants.dimension.horizontalDefault,
    paddingTop: ThemeConstants.dimension.verticalExtraSmall,
  },
  number: { flex: 2.5 },
});
