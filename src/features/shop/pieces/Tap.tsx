import { View } from 'react-native';
import { Touchable, type TouchableProps } from '@/component/button/Touchable';
import { useSingleTap } from '@/core/screen/useSingleTap';

type TapProps = Pick<TouchableProps, 'style' | 'testID' | 'aria-label' | 'hitSlop'> & { onPress?(): void; children?: React.ReactNode };

/** What opens a page or sends: a double tap counts once. Without `onPress` it is no button. */
export function Tap({ onPress, ...area }: TapProps) {
  const tap = useSingleTap(() => onPress?.());
  return onPress ? <Touchable {...area} onPress={tap} /> : <View {...area} aria-label={undefined} />;
}
