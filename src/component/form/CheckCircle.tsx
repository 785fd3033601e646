import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { dimension } from '@/core/theme/ThemeConstants';
import { ChoiceMark } from './ChoiceMark';

interface CheckCircleProps {
  /** The text of its row, for those who hear the screen. */
  label: string;
  checked: boolean;
  onPress(): void;
  testID?: string;
}

/** A round check box that is an element of its own. It takes the room of its mark, and taps around it. */
export const CheckCircle = ({ label, checked, ...box }: CheckCircleProps) => (
  <Touchable {...box} role="checkbox" aria-label={label} aria-checked={checked} style={styles.box}>
    <ChoiceMark shape="circle" chosen={checked} />
  </Touchable>
);

/** Lets a finger tap the texts beside a `CheckCircle` too. The keyboard and screen readers have the box itself. */
export const CheckCircleRow = ({ style, ...row }: Omit<PressableProps, 'style'> & { style?: StyleProp<ViewStyle> }) => (
  <Pressable {...row} accessible={false} tabIndex={-1} style={[styles.row, style]} />
);

const styles = StyleSheet.create({
  box: { padding: 10, margin: -10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, minHeight: 44 },
});
