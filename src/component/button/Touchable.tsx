import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { actionOpacityDefault } from '@/core/theme/ThemeConstants';

export interface TouchableProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
}

/** Whatever can be tapped: a button to screen readers and the keyboard, faded while it is pressed. */
export function Touchable({ style, ...pressable }: TouchableProps) {
  return <Pressable role="button" {...pressable} style={({ pressed }) => [style, pressed && { opacity: actionOpacityDefault }]} />;
}
