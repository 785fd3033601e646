import { useRef } from 'react';
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { getFieldStyle } from '@/component/form/getFieldStyle';
import { Icon } from '@/component/picture/Icon';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension, fontSizes } from '@/core/theme/ThemeConstants';

export interface SearchFieldProps {
  value: string;
  onChange?(text: string): void;
  placeholder?: string;
  autoFocus?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The owner keeps the text and passes it back. */
export function SearchField({ value, onChange, placeholder = strings('type_here'), autoFocus, style, testID = 'searchBar' }: SearchFieldProps) {
  const field = useRef<TextInput>(null);
  const clear = () => {
    onChange?.('');
    field.current?.focus();
  };
  return (
    <View style={[styles.box, style]}>
      <Icon name="search" color={ApplicationTheme.secondary} />
      <TextInput
        ref={field}
        testID={testID}
        aria-label={placeholder}
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        placeholderTextColor={ApplicationTheme.hint}
        autoFocus={autoFocus}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        style={[styles.field, getFieldStyle()]}
      />
      {value !== '' && <IconButton name="close" size={20} color={ApplicationTheme.grey} label={strings('clear')} onPress={clear} testID={`${testID}Clear`} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    paddingLeft: dimension.verticalDefault,
    backgroundColor: ApplicationTheme.primary,
    borderRadius: dimension.border.large,
  },
  field: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    paddingHorizontal: dimension.horizontalSmall,
    color: ApplicationTheme.textPrimary,
    fontSize: fontSizes.medium,
  },
});
