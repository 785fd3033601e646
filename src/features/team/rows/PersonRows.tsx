/*
 * Draws the three text rows for a person's first name, last name and email from one table. The
 * caller keeps the values: for each row `field` is asked by key for the value, the change handler
 * and any error.
 */
import { StyleSheet } from 'react-native';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { textKinds, textTones } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';

const name = { autoCapitalize: 'words' } as const;
const address = { keyboardType: 'email-address', autoCapitalize: 'none' } as const;
/**
 * Each entry is key, label, placeholder and keyboard settings. `as const` keeps the keys literal,
 * so `field` accepts just `firstName`, `lastName` and `email`, and a new row here widens that type
 * for the callers.
 */
const rows = [
  ['firstName', 'first_name', 'enter_first_name_msg', name],
  ['lastName', 'last_name', 'enter_last_name_msg', name],
  ['email', 'email', 'enter_email_msg', address],
] as const;

interface PersonRowsProps {
  field(name: (typeof rows)[number][0]): { value: string; onChange(text: string): void; error?: string; required?: boolean };
  isEmailFixed?: boolean;
}

/** The names and the address of a user, a client or a team member. */
export function PersonRows({ field, isEmailFixed }: PersonRowsProps) {
  return rows.map(([key, label, placeholder, keyboard]) => {
    // Only the email can be locked; the names stay editable even when `isEmailFixed` is set.
    const isFixed = key === 'email' && isEmailFixed;
    return (
      <SelectTextInputView
        key={key}
        {...keyboard}
        {...field(key)}
        label={strings(label)}
        placeHolder={strings(placeholder)}
        editable={!isFixed}
        errorStyle={[textKinds.detail, textTones.error, styles.error]}
        inputFieldStyle={isFixed && textTones.secondary}
        autoCorrect={false}
        isSingleLine
        wide
        testID={key}
      />
    );
  });
}

const styles = StyleSheet.create({
  error: { marginTop: 4, textAlign: 'right' },
});
