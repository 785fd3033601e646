import { type ReactNode, useState } from 'react';
import { PanResponder, Platform, Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { ignoreClick } from '@/component/list/useHorizontalDrag';
import { useLatest } from '@/core/screen/useLatest';
import type { PictureSize } from '@/platform/pictures';
import type { Place } from './template';

interface DragContainerProps extends Place {
  z: number;
  selected: boolean;
  /** The frame that shows while it is selected or dragged. */
  borderWidth: number;
  label: string;
  testID: string;
  onShortPressRelease(): void;
  onDragging(dragging: boolean): void;
  onDragRelease(box: Place & PictureSize): void;
  children: ReactNode;
}

export const highlight = { backgroundColor: 'rgba(210, 230, 250, 0.6)', borderColor: 'rgba(200, 220, 240, 1)' };

/** Less than a list needs to start scrolling. */
const slop = 3;

/** Lies on the page, and follows a finger or a mouse. */
export function DragContainer(props: DragContainerProps) {
  const { x, y, z, selected, borderWidth, label, testID, onShortPressRelease, children } = props;
  const [size, measure] = useState({ width: 0, height: 0 });
  const [moved, move] = useState<Place>();
  const latest = useLatest({ ...props, size });
  const [responder] = useState(() => {
    const end = () => {
      move(undefined);
      latest().onDragging(false);
    };
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.hypot(dx, dy) > slop,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => latest().onDragging(true),
      onPanResponderMove: (_, { dx, dy }) => move({ x: dx, y: dy }),
      onPanResponderRelease(_, { dx, dy }) {
        if (Platform.OS === 'web') ignoreClick();
        const now = latest();
        now.onDragRelease({ ...now.size, x: now.x + dx, y: now.y + dy });
        end();
      },
      onPanResponderTerminate: end,
    });
  });

  return (
    <View
      {...responder.panHandlers}
      onLayout={({ nativeEvent: { layout } }) => measure({ width: layout.width, height: layout.height })}
      style={[styles.box, ownGestures, { left: x, top: y, zIndex: z }, moved && { transform: [{ translateX: moved.x }, { translateY: moved.y }] }]}
    >
      <Pressable aria-label={label} onPress={onShortPressRelease} testID={testID} style={[styles.frame, { borderWidth }, (selected || moved) && highlight]}>
        {children}
      </Pressable>
    </View>
  );
}

/** Browsers would scroll the page or mark its text instead. */
const ownGestures = { userSelect: 'none', touchAction: 'none' } as ViewStyle;

const styles = StyleSheet.create({
  box: { position: 'absolute' },
  frame: { borderColor: 'transparent' },
});
