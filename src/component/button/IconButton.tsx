import { StyleSheet } from 'react-native';
import { Icon, type IconProps } from '@/component/picture/Icon';
import { Touchable, type TouchableProps } from './Touchable';

type IconButtonProps = IconProps &
  Pick<TouchableProps, 'onPress' | 'disabled' | 'hitSlop'> & {
    /** What the button does, in words: there is no text to read. */
    label: string;
    testID?: string;
  };

/** An icon to tap. `style` is that of the touchable area. */
export function IconButton({ label, onPress, disabled, hitSlop, testID, style, ...icon }: IconButtonProps) {
  return (
    <Touchable
      aria-label={label}
      onPress={onPress}
      disabled={disabled}
      hitSlop={hitSlop}
      testID={testID ?? icon.name}
      style={[styles.area, disabled && styles.disabled, style]}
    >
      <Icon {...icon} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
});
