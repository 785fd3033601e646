import { useState } from 'react';
import { View } from 'react-native';
import { AppTextInput, type AppTextInputProps } from '@/component/AppTextInput';
import { Icon } from '@/component/Icon';
import { IconButton } from '@/component/IconButton';
import { useFocus } from '@/component/useFocus';
import { strings } from '@/core/localisation/strings';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { hintColor, loginStyles } from './loginStyles';

const { colors } = ThemeConstants;

interface InputRowProps extends AppTextInputProps {
  /** Of the Feather icons. */
  icon: string;
  /** Hides what is typed, until the eye is tapped. */
  password?: boolean;
}

/** A field of the sign-in pages: an icon, the text, and under it what is wrong with it. */
export function InputRow({ icon, password, ...field }: InputRowProps) {
  const [hidden, setHidden] = useState(true);
  const [focused, focusHandlers] = useFocus();
  const secret = password && { secureTextEntry: hidden, autoCapitalize: 'none' as const, autoCorrect: false };
  return (
    <View style={[loginStyles.inputLayout, focused && loginStyles.inputFocused]}>
      <Icon set="feather" name={icon} size={20} color={hintColor} />
      <View style={loginStyles.inputContainer}>
        <AppTextInput
          {...secret}
          {...field}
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
