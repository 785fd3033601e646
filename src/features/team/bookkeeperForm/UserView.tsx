/*
 * Draws the inputs for a person's names, address and phone number. Values come in through userData
 * and each edit goes out through onUserDataChanged with the type of its field, so nothing is kept
 * here. Names and address share PersonRows, and the phone has a row of its own.
 */
import { StyleSheet, View } from 'react-native';
import { FieldLabel } from '@/component/form/FieldLabel';
import { ContactView } from '@/component/phoneNumber/ContactView';
import { textKinds, textTones } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { PersonRows } from '../rows/PersonRows';
import type { UserData, UserDataChangeType } from './usePersonForm';

interface UserViewProps {
  userData: UserData;
  errorData?: Partial<Record<UserDataChangeType, string>>;
  onUserDataChanged(type: UserDataChangeType, value: string): void;
}

/**
 * Ties the field names of PersonRows to the types of a change: an edit of firstName is reported as
 * 'FIRST_NAME', and its error is looked up under the same key.
 */
const types = { firstName: 'FIRST_NAME', lastName: 'LAST_NAME', email: 'EMAIL' } as const;

/** A person's names, address and number. */
export function UserView({ userData, errorData, onUserDataChanged }: UserViewProps) {
  return (
    <>
      <PersonRows field={(name) => ({ value: userData[name], onChange: (text) => onUserDataChanged(types[name], text), error: errorData?.[types[name]] })} />
      <View style={styles.phone}>
        <View style={styles.label}>
          <FieldLabel label={strings('phone')} style={[textKinds.detail, textTones.primary]} />
        </View>
        <View style={styles.number}>
          <ContactView
            besideLabel
            countryCode={userData.countryCode}
            number={userData.phoneNumber}
            delegate={{
              // Code and number are reported apart; they are joined when the form is submitted.
              onCountryCodeSelected: (code) => onUserDataChanged('CONTACT_COUNTRY', code),
              onMobileNumberEntered: (number) => onUserDataChanged('CONTACT_NUMBER', number),
            }}
          />
        </View>
      </View>
    </>
  );
}

/**
 * The number gets 2.5 shares to the label's one: of 350 free points it takes 250 and the label
 * 100.
 */
const styles = StyleSheet.create({
  phone: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalDefault,
    paddingTop: dimension.verticalExtraSmall,
  },
  label: { flex: 1 },
  number: { flex: 2.5 },
});
