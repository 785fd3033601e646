/*
 * Draws a search box whose text belongs to the owner: typing and clearing both go out through
 * `onChange`, and the box shows what comes back as `value`. The clear button is there only while
 * that text isn't empty.
 */
import { useRef } from 'react';
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { getFieldStyle } from '@/component/form/getFieldStyle';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension, fontSizes } from '@/core/theme/ThemeConstants';

export interface SearchFieldProps {
  value: string;
  /**
   * Gets the whole text after each change, and an empty string from the clear button.
   */
  onChange?(text: string): void;
  /**
   * Also read out as the field's label, so it should make sense by itself.
   */
  placeholder?: string;
  autoFocus?: boolean;
  /** On a page's white panel, above its rows. In the title bar the field itself is white. */
  aboveRows?: boolean;
  /**
   * Applied last to the box, so it wins over the background of `aboveRows`.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * The clear button adds to it: 'searchBar' gives 'searchBarClear'.
   */
  testID?: string;
}

/** The owner keeps the text and passes it back. */
export function SearchField({ value, onChange, placeholder = strings('type_here'), autoFocus, aboveRows, style, testID = 'searchBar' }: SearchFieldProps) {
  const field = useRef<TextInput>(null);
  // The button vanishes once the owner passes back the empty text, so the focus returns to the
  // input for further typing.
  const clear = () => {
    onChange?.('');
    field.current?.focus();
  };
  const box = (
    <View style={[styles.box, aboveRows && styles.onPanel, style]}>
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
  return aboveRows ? <View style={styles.aboveRows}>{box}</View> : box;
}

/**
 * `minWidth: 0` lets the input shrink below a browser's default width, which keeps the clear
 * button inside a narrow box.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    paddingLeft: dimension.verticalDefault,
    backgroundColor: ApplicationTheme.primary,
    borderRadius: dimension.border.large,
  },
  aboveRows: { ...pageColumn, padding: dimension.verticalDefault },
  onPanel: { backgroundColor: colors.background },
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
