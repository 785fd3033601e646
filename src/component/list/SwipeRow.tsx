/*
 * Slides a row's content aside to uncover what lies behind its right edge. The measured width of
 * that part sets how far the row opens, `useHorizontalDrag` reports the finger, and `turn` settles
 * the row open or closed.
 */
import { type ReactNode, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { draggable, slideTo, useHorizontalDrag } from './useHorizontalDrag';

interface SwipeRowProps {
  /** What a swipe to the left uncovers at the right edge. The row opens as far as this is wide. */
  hidden(close: () => void): ReactNode;
  enabled?: boolean;
  children: ReactNode;
}

/** A row that uncovers its buttons when it is swiped. */
export function SwipeRow({ hidden, enabled = true, children }: SwipeRowProps) {
  // Zero until the hidden part is laid out, and until then the row can't move.
  const [width, measure] = useState(0);
  const [isOpen, setOpen] = useState(false);
  const [offset] = useState(() => new Animated.Value(0));

  const turn = (open: boolean) => {
    setOpen(open);
    slideTo(offset, open ? -width : 0);
  };
  const close = () => turn(false);

  const drag = useHorizontalDrag({
    enabled,
    threshold: width / 2,
    // With a width of 120 an open row starts at -120: dragging 50 to the right gives -70, and
    // dragging 200 stops at 0.
    onMove: (distance) => offset.setValue(Math.min(Math.max((isOpen ? -width : 0) + distance, -width), 0)),
    // Direction 0 is a drag that didn't count, so the row slides back to where it was.
    onRelease: (direction) => turn(direction ? direction < 0 : isOpen),
  });

  return (
    <View style={[styles.row, enabled && draggable]} {...drag}>
      {enabled && (
        <View style={styles.hidden} onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)}>
          {hidden(close)}
        </View>
      )}
      <Animated.View style={[styles.cover, { transform: [{ translateX: offset }] }]}>
        {children}
        {isOpen && <Pressable style={StyleSheet.absoluteFill} onPress={close} accessible={false} tabIndex={-1} />}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  hidden: { position: 'absolute', top: 0, right: 0, bottom: 0 },
  cover: { backgroundColor: ApplicationTheme.primary },
});
