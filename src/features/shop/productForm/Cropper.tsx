/*
 * Lets the user choose a rectangle of a picture by dragging a frame or its corners. The frame is
 * kept in the picture's own units, and `scale` turns it into screen points for drawing and turns
 * finger movements back. A touch first stores the frame and the finger's position, and each move
 * then computes a new frame from those through dragFrame. Nothing is cut here: confirming hands
 * the rectangle to the caller.
 */
import { useState } from 'react';
import { type GestureResponderEvent, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { draggable } from '@/component/list/useHorizontalDrag';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import type { Rectangle } from '@/platform/pictureSizes';
import type { Picture } from '@/platform/pictures';
import { dragFrame, type Grip } from './cropFrame';

const edges = ['start', 'end'] as const;
/**
 * The four pairs of across and down, in reading order; each is both the grip given to dragFrame
 * and the source of the corner's key and position.
 */
const corners = edges.flatMap((down) => edges.map((across) => ({ across, down })));
/**
 * Half the side of a corner's touch area, which is thus 44 points wide, and also the margin the
 * stage keeps around the picture.
 */
const reach = 22;

interface CropperProps {
  picture: Picture;
  /**
   * The frame is in the picture's units, not in screen points.
   */
  onConfirm(frame: Rectangle): void;
  onCancel(): void;
}

/** A free frame over a picture: it is moved as a whole, and sized by its corners. */
export function Cropper({ picture, onConfirm, onCancel }: CropperProps) {
  const window = useWindowDimensions();
  // Starts with the whole picture. This is read on mounting only, so another picture needs a newly
  // mounted Cropper.
  const [frame, setFrame] = useState<Rectangle>({ x: 0, y: 0, width: picture.width, height: picture.height });
  // Where the frame and the finger were when the current drag began; a grant overwrites this
  // before any move reads it.
  const [held, hold] = useState({ frame, pageX: 0, pageY: 0 });
  // The smaller ratio wins, so that both sides fit. In a window of 400 by 800, a picture of 1600
  // by 1200 gets min(336 / 1600, 440 / 1200) = 0.21 and is drawn at 336 by 252.
  const scale = Math.min((Math.min(window.width, 640) - 64) / picture.width, (window.height * 0.55) / picture.height);
  const [left, top, width, height] = [frame.x * scale, frame.y * scale, frame.width * scale, frame.height * scale];
  const whole = { width: picture.width * scale, height: picture.height * scale };

  // Each move is measured from the start of the drag, not from the move before, so small errors do
  // not add up. At a scale of 0.21, 21 points of finger travel are 100 units of the picture.
  // Refusing termination keeps a surrounding view from taking over a drag halfway.
  const dragging = (grip: Grip) => ({
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => hold({ frame, pageX, pageY }),
    onResponderMove: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
      setFrame(dragFrame(held.frame, grip, (pageX - held.pageX) / scale, (pageY - held.pageY) / scale, picture)),
  });

  // The picture is drawn twice: faint as a whole, and at full strength inside the frame, shifted
  // back by the frame's offset so that both coincide. The frame adds `reach` to its position but
  // the corners do not: their boxes extend `reach` to each side of their centre, which therefore
  // falls on the frame's corner. They come after the frame so that they get the touch where they
  // overlap it.
  return (
    <Sheet visibility onClose={onCancel} label={strings('crop_picture')} style={styles.card}>
      <View style={styles.bar}>
        <IconButton name="close" color={colors.white} label={strings('cancel')} onPress={onCancel} testID="cropCancel" />
        <AppText kind="heading" tone="inverse">
          {strings('crop_picture')}
        </AppText>
        <IconButton name="check" color={colors.white} label={strings('done')} onPress={() => onConfirm(frame)} testID="cropConfirm" />
      </View>
      {/* Android takes no touches outside of a view, so this one has room for the corners. */}
      <View style={[styles.stage, draggable, { width: whole.width + 2 * reach, height: whole.height + 2 * reach }]}>
        <Image source={{ uri: picture.uri }} style={[whole, styles.outside]} />
        <View
          {...dragging({ across: 'both', down: 'both' })}
          testID="cropFrame"
          style={[styles.frame, { left: left + reach, top: top + reach, width, height }]}
        >
          <View style={[styles.inside, { left: -left, top: -top }]}>
            <Image source={{ uri: picture.uri }} style={whole} />
          </View>
          <View style={[StyleSheet.absoluteFill, styles.border]} />
        </View>
        {corners.map((grip) => (
          <View
            key={grip.across + grip.down}
            {...dragging(grip)}
            testID={`cropCorner_${grip.across}_${grip.down}`}
            style={[styles.corner, { left: grip.across === 'end' ? left + width : left, top: grip.down === 'end' ? top + height : top }]}
          >
            <View style={styles.knob} />
          </View>
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: colors.secondaryColor },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 8 },
  stage: { alignSelf: 'center', marginBottom: 24, padding: reach },
  outside: { opacity: 0.35 },
  frame: { position: 'absolute', overflow: 'hidden' },
  inside: { position: 'absolute', pointerEvents: 'none' },
  border: { borderWidth: 2, borderColor: colors.orange },
  corner: { position: 'absolute', width: 2 * reach, height: 2 * reach, alignItems: 'center', justifyContent: 'center' },
  knob: { width: 18, height: 18, borderRadius: 9, borderWidth: 2, borderColor: colors.white, backgroundColor: colors.orange },
});
