import { useState } from 'react';
import { View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { AppTextInput, type AppTextInputProps } from '@/component/form/AppTextInput';
import { useFocus } from '@/component/form/useFocus';
import { Icon } from '@/component/picture/Icon';
import { strings, type TextKey } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import { hintColor, loginStyles } from './loginStyles';

interface FieldKind extends Pick<AppTextInputProps, 'keyboardType' | 'autoComplete'> {
  /** Of the Feather icons. */
  icon: string;
  text: TextKey;
}

/** What a field has in common with those of the same kind on other pages. */
const kinds = {
  firstName: { icon: 'user', text: 'first_name', autoComplete: 'given-name' },
  lastName: { icon: 'user', text: 'last_name', autoComplete: 'family-name' },
  organizationName: { icon: 'users', text: 'organization_name_optional', autoComplete: 'organization' },
  email: { icon: 'mail', text: 'email_address', autoComplete: 'email', keyboardType: 'email-address' },
  mobileNumber: { icon: 'phone', text: 'enter_mobile_number', autoComplete: 'tel-national', keyboardType: 'number-pad' },
  verificationCode: { icon: 'shield', text: 'verification_code', autoComplete: 'one-time-code', keyboardType: 'number-pad' },
  password: { icon: 'lock', text: 'Password', autoComplete: 'current-password' },
} satisfies Record<string, FieldKind>;

interface InputRowProps extends AppTextInputProps {
  kind: keyof typeof kinds;
}

/** A field of the sign-in pages: an icon, the text, and under it what is wrong with it. A password is hidden until the eye is tapped. */
export function InputRow({ kind, ...field }: InputRowProps) {
  const [hidden, setHidden] = useState(true);
  const [focused, focusHandlers] = useFocus();
  const { icon, text, ...common } = kinds[kind];
  const password = kind === 'password';
  // Keyboards that complete an address put a blank behind it, which nobody sees.
  const onChange = kind === 'email' ? (typed: string) => field.onChange(typed.trim()) : field.onChange;
  const secret = password && { secureTextEntry: hidden, autoCapitalize: 'none' as const, autoCorrect: false };
  return (
    <View style={[loginStyles.inputLayout, focused && loginStyles.inputFocused]}>
      <Icon set="feather" name={icon} size={20} color={hintColor} />
      <View style={loginStyles.inputContainer}>
        <AppTextInput
          testID={kind}
          placeholder={strings(text)}
          {...common}
          {...secret}
          {...field}
          onChange={onChange}
          {...focusHandlers}
          hideDivider
          placeholderTextColor={hintColor}
          errorColor={colors.orange}
          style={loginStyles.appInputText}
          inputStyle={loginStyles.inputField}
        />
        {password && (
          <IconButton
            set="feather"
            name={hidden ? 'eye-off' : 'eye'}
            size={20}
            color={hintColor}
            label={strings(hidden ? 'show_password' : 'hide_password')}
            onPress={() => setHidden(!hidden)}
            style={{ marginRight: -12 }}
          />
        )}
      </View>
    </View>
  );
}
