/*
 * Shows a live camera with its buttons and hands the address of each photo to the owner. Nothing
 * but an empty area is drawn until the camera permission is settled; after a refusal a message
 * replaces the picture, while the way to the gallery stays open. The claim mode and the number of
 * images belong to the owner and come in as props, whereas flash, access and the running capture
 * are kept here.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppText } from '@/component/text/AppText';
import { requestCameraPermission } from '@/core/files/devicePermissions';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { Camera, type CameraHandle } from '@/platform/camera';
import { device } from '@/platform/device';

interface DocScannerViewProps {
  style?: StyleProp<ViewStyle>;
  vibrate?: boolean;
  /** The owner is busy: the picture stands still, and no photo is taken. */
  loading?: boolean;
  /**
   * Called once for each photo that succeeds. A failed capture is only logged and does not reach
   * the owner.
   */
  onPictureTakeUri?(uri: string): void;
  onImagePickerClicked?(): void;
  /** Shows the switch between one claim and several. */
  multiple?: boolean;
  /**
   * Counts as true when left out, and matters only together with multiple.
   */
  isSingleClaim?: boolean;
  imageCount?: number;
  onSingleClick?(): void;
  onMultipleClick?(): void;
}

/** Opening the camera while the screen is still sliding in would make both stutter. */
const startDelay = Platform.OS === 'ios' ? 400 : 1000;
const photoQuality = 0.5;

/** The camera for pages and receipts, with flash, shutter and the way to the photos. It rests while another screen lies on top. */
export function DocScannerView(props: DocScannerViewProps) {
  const { style, vibrate, loading, onPictureTakeUri, onImagePickerClicked, multiple, isSingleClaim = true, imageCount = 0 } = props;
  const isFocused = useIsFocused();
  const access = useCameraAccess();
  const camera = useRef<CameraHandle>(null);
  // A ref and not state, because it changes at once: a second tap before the next drawing already
  // finds it set.
  const capturing = useRef(false);
  const [isFlashOn, setFlashOn] = useState(false);

  // Does nothing without a mounted camera, as after a refusal, or while an earlier capture is
  // still running.
  async function takePicture() {
    if (!camera.current || capturing.current) return;
    capturing.current = true;
    if (vibrate) device.vibrate();
    // The catch turns a failure into undefined, so the line below still runs. Otherwise one failed
    // photo would leave the shutter blocked.
    const picture = await camera.current.capture(photoQuality).catch((failure) => console.warn('No photo was taken:', failure));
    // Released before the owner is called, so an error thrown in its callback cannot keep the
    // shutter blocked.
    capturing.current = false;
    if (picture) onPictureTakeUri?.(picture.uri);
  }

  // Takes up the same space as the finished view, so the surrounding layout does not jump. It must
  // stay below the hooks, which have to run at every drawing.
  if (!access) return <View style={[styles.whole, style]} />;
  const button = { size: dimension.avatarMedium, color: ApplicationTheme.secondary };
  // The camera is paused and not removed while the owner is busy or another screen has the focus.
  // Being busy disables only the shutter; flash and gallery can still be pressed.
  return (
    <View style={[styles.whole, style]}>
      {access === 'granted' ? (
        <Camera ref={camera} flash={isFlashOn ? 'on' : 'off'} paused={loading || !isFocused} style={styles.whole} />
      ) : (
        <View style={styles.refused}>
          <AppText tone="inverse" style={styles.centred}>
            {strings('camera_not_allowed')}
          </AppText>
        </View>
      )}
      {multiple && (
        <View role="radiogroup" style={styles.modes}>
          <Mode text={strings('single_claim')} chosen={isSingleClaim} onPress={props.onSingleClick} testID="single_claim" />
          <Mode text={`${strings('multiple_claims')} (${imageCount})`} chosen={!isSingleClaim} onPress={props.onMultipleClick} testID="multiple_claims" />
        </View>
      )}
      <View style={styles.buttons}>
        <IconButton
          {...button}
          name={isFlashOn ? 'flash-on' : 'flash-off'}
          label={strings(isFlashOn ? 'flash_turn_off' : 'flash_turn_on')}
          onPress={() => setFlashOn(!isFlashOn)}
        />
        <IconButton {...button} name="camera" label={strings('capture_picture')} disabled={loading || access !== 'granted'} onPress={takePicture} />
        <IconButton {...button} name="image" label={strings('gallery')} onPress={onImagePickerClicked} />
      </View>
    </View>
  );
}

/** Nothing until the screen has come to rest and the user has answered. */
function useCameraAccess() {
  // Undefined means not yet known, which the view above tells apart from a refusal.
  const [access, setAccess] = useState<'granted' | 'refused'>();
  useEffect(() => {
    // Any answer but "granted" counts as refused. The question is put once for each mount, after
    // 400 ms on iOS and 1000 ms elsewhere.
    const timer = setTimeout(async () => setAccess((await requestCameraPermission()) === 'granted' ? 'granted' : 'refused'), startDelay);
    // If the screen is left during the delay, the user is not asked at all.
    return () => clearTimeout(timer);
  }, []);
  return access;
}

/**
 * Holds no choice of its own: a press only tells the owner, and the mark moves when the owner
 * passes a new isSingleClaim. The rest props carry onPress and the test id to the Touchable.
 */
function Mode({ text, chosen, ...touchable }: { text: string; chosen: boolean; onPress?(): void; testID: string }) {
  return (
    <Touchable {...touchable} role="radio" aria-checked={chosen} style={styles.mode}>
      <AppText weight={chosen ? 'bold' : 'normal'} tone={chosen ? 'brand' : 'secondary'}>
        {text}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  refused: { flex: 1, justifyContent: 'center', padding: dimension.horizontalLarge, backgroundColor: colors.grey0 },
  centred: { textAlign: 'center' },
  modes: { flexDirection: 'row' },
  mode: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'space-around', paddingTop: dimension.verticalLarge, paddingBottom: dimension.verticalExtraLarge },
});
