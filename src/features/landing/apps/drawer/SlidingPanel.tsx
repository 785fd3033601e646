import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Platform, Pressable, StyleSheet } from 'react-native';
import { useHorizontalDrag } from '@/component/list/useHorizontalDrag';
import { Layer } from '@/component/sheet/Layer';
import { strings } from '@/core/localisation/strings';

interface SlidingPanelProps {
  isOpen: boolean;
  /** A swipe to the left, a touch beside the panel or the back key. The owner then closes it. */
  onClose(): void;
  label: string;
  width: number;
  children: ReactNode;
}

/** A panel that slides in from the left over the dimmed screen. Its content lives from one opening to the next. */
export function SlidingPanel({ isOpen, ...panel }: SlidingPanelProps) {
  const [isDrawn, draw] = useState(isOpen);
  if (isOpen && !isDrawn) draw(true);
  return isDrawn ? <Panel isOpen={isOpen} onClosed={() => draw(false)} {...panel} /> : null;
}

function Panel({ isOpen, onClose, onClosed, label, width, children }: SlidingPanelProps & { onClosed(): void }) {
  const [openness] = useState(() => new Animated.Value(0));

  const slide = (toValue: number, then?: () => void) =>
    Animated.timing(openness, { toValue, duration: 200, useNativeDriver: Platform.OS !== 'web' }).start(({ finished }) => finished && then?.());

  // biome-ignore lint/correctness/useExhaustiveDependencies: only opening and closing move the panel by themselves
  useEffect(() => slide(isOpen ? 1 : 0, isOpen ? undefined : onClosed), [isOpen]);

  const drag = useHorizontalDrag({
    enabled: isOpen,
    threshold: width / 3,
    onMove: (distance) => openness.setValue(Math.min(1, 1 + distance / width)),
    onRelease: (direction) => (direction < 0 ? onClose() : slide(1)),
  });

  return (
    <Layer onClose={onClose} label={label}>
      <Animated.View style={[styles.backdrop, { opacity: openness }]}>
        <Pressable style={styles.fill} onPress={onClose} aria-label={strings('icon_close')} tabIndex={-1} testID="drawerBackdrop" />
      </Animated.View>
      <Animated.View
        style={[styles.panel, { width, transform: [{ translateX: openness.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] }) }] }]}
        {...drag}
      >
        {children}
      </Animated.View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, cursor: 'auto' },
  backdrop: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  panel: { position: 'absolute', top: 0, bottom: 0, left: 0 },
});
