import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { DraggedSheet, type Release } from '@/component/sheet/DraggedSheet';

interface PullUpDrawerProps {
  isOpen: boolean;
  onOpen(): void;
  /** It was pulled far down. Answers whether it may close. */
  onClose(): boolean;
  header: ReactNode;
  children: ReactNode;
}

/** How much of it shows until it is opened, where there is room. */
const teaserHeight = 400;
const openTarget = 100;
const pulledFar = -50;
const pulledFarDown = 300;
const [lowered, raised] = [0, 1];

/** A short drag leaves it where it was. */
export function PullUpDrawer({ isOpen, onOpen, onClose, header, children }: PullUpDrawerProps) {
  const window = useWindowDimensions();
  const [room, setRoom] = useState(window.height);
  const stop = isOpen ? raised : lowered;

  function release({ distance }: Release) {
    if (distance > pulledFarDown && onClose()) return lowered;
    if (distance >= pulledFar) return stop;
    onOpen();
    return raised;
  }

  return (
    <View style={styles.room} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height || room)}>
      <DraggedSheet
        snapPoints={[Math.min(teaserHeight, room * 0.6), '100%']}
        stop={stop}
        onStop={(reached) => reached === raised && onOpen()}
        release={release}
        duration={400}
        header={header}
        testID="scanDrawer"
      >
        {children}
      </DraggedSheet>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { position: 'absolute', top: openTarget, right: 0, bottom: 0, left: 0, pointerEvents: 'box-none' },
});
