/*
 * Draws what lies over a camera: a frame with torch button, hint and close button along its top, a
 * shutter below them when `onCapture` is given, and a separate veil with an animation. Neither
 * component keeps state. The torch button reads `flash` and hands the opposite value to `onFlash`,
 * so its icon and label change only once the owner passes the new value back in. Both components
 * are stretched over their parent by the shared `cover` style.
 */
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { IconButton } from '@/component/button/IconButton';
import { ScanAnimation } from '@/component/scanning/ScanAnimation';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface CameraControlsProps {
  flash: boolean;
  /**
   * Gets the state that is wanted, not a mere toggle: with `flash` true a tap calls
   * `onFlash(false)`.
   */
  onFlash(on: boolean): void;
  onClose(): void;
  /** Without it there is no shutter. */
  onCapture?(): void;
}

/** What lies over a `DocumentCamera` that is ready: a frame, the torch, a hint, the way out and the shutter. */
export function CameraControls({ flash, onFlash, onClose, onCapture }: CameraControlsProps) {
  // Read from the context itself because `useSafeAreaInsets` throws where no provider stands
  // above. Here the value is then null, which a style array skips.
  const insets = useContext(SafeAreaInsetsContext);
  // The insets have the same keys as `cover`: top, right, bottom and left. They must come after
  // `styles.frame` to replace its zeros, so a top inset of 40 starts the frame 40 below the
  // parent's edge.
  return (
    <View style={[styles.frame, insets]}>
      <View style={styles.head}>
        <IconButton
          name={flash ? 'flash-on' : 'flash-off'}
          size={28}
          color={colors.white}
          label={strings(flash ? 'torch_turn_off' : 'torch_turn_on')}
          onPress={() => onFlash(!flash)}
          style={styles.round}
          testID="flash"
        />
        <AppText tone="inverse" style={styles.hint}>
          {strings('card_scanner_inst')}
        </AppText>
        <IconButton name="close" size={28} color={colors.white} label={strings('icon_close')} onPress={onClose} style={styles.round} />
      </View>
      {onCapture && (
        <IconButton
          name="photo-camera"
          size={32}
          color={colors.buttonColor}
          label={strings('capture_picture')}
          onPress={onCapture}
          style={styles.shutter}
          testID="capture"
        />
      )}
    </View>
  );
}

/** Lies over the camera, or over its picture, while the text is being read. */
export function ReadingVeil() {
  // Unlike the frame, the veil doesn't set `pointerEvents`, so it takes the touches that land on
  // it.
  return (
    <View style={styles.veil}>
      <View style={styles.tile}>
        <ScanAnimation of="page" />
      </View>
    </View>
  );
}

/**
 * `as const` keeps 'absolute' a literal type; widened to string it would not fit a style.
 */
const cover = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

/**
 * `box-none` on `frame` and `head` lets a touch between the buttons through to what lies below,
 * while the buttons still get theirs. The round shapes need a radius of half their side: 24 for
 * 48, 36 for 72.
 */
const styles = StyleSheet.create({
  frame: { ...cover, justifyContent: 'space-between', padding: 10, borderWidth: 6, borderColor: colors.grey0, pointerEvents: 'box-none' },
  head: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', pointerEvents: 'box-none' },
  round: { width: 48, height: 48, borderRadius: 24, borderWidth: 2, borderColor: colors.white, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
  hint: {
    maxWidth: '60%',
    padding: dimension.padding,
    overflow: 'hidden',
    borderRadius: dimension.border.normal,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
    textAlign: 'center',
  },
  shutter: { alignSelf: 'center', width: 72, height: 72, marginBottom: dimension.verticalMedium, borderRadius: 36, backgroundColor: colors.white },
  veil: { ...cover, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(255, 255, 255, 0.5)' },
  tile: { padding: dimension.verticalMedium, borderRadius: dimension.border.large, backgroundColor: colors.buttonColor },
});
