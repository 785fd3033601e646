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
  onHeight?(height: number): void;
  children: ReactNode;
}

export const highlight = { backgroundColor: 'rgba(210, 230, 250, 0.6)', borderColor: 'rgba(200, 220, 240, 1)' };

/** So far a finger may slip in a tap. */
const slop = 5;

/** Lies on the page, and follows a finger or a mouse. */
export function DragContainer(props: DragContainerProps) {
  const { x, y, z, selected, borderWidth, label, testID, onShortPressRelease, children } = props;
  const [size, measure] = useState({ width: 0, height: 0 });
  const [moved, move] = useState<Place>();
  const latest = useLatest({ ...props, size });
  const [responder] = useState(() => {
    let isDrag = false;
    const end = () => {
      isDrag = false;
      move(undefined);
      latest().onDragging(false);
    };
    return PanResponder.create({
      // From the first touch on: a quick mouse has left the element by its first move, and a quick finger would scroll the page.
      onStartShouldSetPanResponderCapture: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => latest().onDragging(true),
      onPanResponderMove(_, { dx, dy }) {
        if (Math.hypot(dx, dy) > slop) isDrag = true;
        if (isDrag) move({ x: dx, y: dy });
      },
      onPanResponderRelease(_, { dx, dy }) {
        const now = latest();
        // In browsers a click follows, and presses the element.
        const clicks = Platform.OS === 'web';
        if (isDrag && clicks) ignoreClick();
        if (isDrag) now.onDragRelease({ ...now.size, x: now.x + dx, y: now.y + dy });
        else if (!clicks) now.onShortPressRelease();
        end();
      },
      onPanResponderTerminate: end,
    });
  });

  return (
    <View
      {...responder.panHandlers}
      onLayout={({ nativeEvent: { layout } }) => {
        measure({ width: layout.width, height: layout.height });
        props.onHeight?.(layout.height);
      }}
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
