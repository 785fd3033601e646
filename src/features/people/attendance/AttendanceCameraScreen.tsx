/*
 * Shows a full-screen camera for clocking in or out, takes one picture and hands it to the opener.
 * The permission check leads, after a delay, to `isReady`, which mounts the camera and the button.
 * A press goes to the presenter, which captures and reports back through `onCaptured`; that passes
 * the picture on and closes the screen.
 */
import { useContext, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { checkForCameraPermission } from '@/core/files/devicePermissions';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { Camera, type CameraHandle } from '@/platform/camera';
import type { PunchPhoto } from '../data/attendanceRecords';
import { ClockButton, TopButtons } from './attendanceButtons';

const isIos = Platform.OS === 'ios';

class CapturePresenter extends Presenter<{ onCaptured(picture: PunchPhoto): void }> {
  /**
   * Set on success alone, so a failed capture can be tried again, while a press during the closing
   * of the screen can't deliver a second picture.
   */
  private taken = false;

  capture(camera: CameraHandle | null) {
    // The ref is null while no camera is mounted.
    if (!camera || this.taken) return;
    void this.send(
      async () => answered(await camera.capture(0.5)),
      (picture) => {
        this.taken = true;
        this.view.onCaptured(picture);
      },
    );
  }
}

export default function AttendanceCameraScreen({ route }: ScreenProps<'AttendanceCameraScreen'>) {
  const { useFrontCamera: front, useFlashMode: flash, isClockIn, onCaptureImage } = route.params;
  const close = useCloseScreen();
  const insets = useContext(SafeAreaInsetsContext);
  const camera = useRef<CameraHandle>(null);
  const [isReady, setReady] = useState(false);
  const [presenter, work] = usePresenter(CapturePresenter, {
    onCaptured(picture) {
      onCaptureImage(picture);
      close();
    },
  });

  // Mounting waits for the permission callback and then 400 ms on iOS or 1000 ms elsewhere.
  // Leaving during that delay clears the timer; if none was started, `clearTimeout` gets undefined
  // and does nothing.
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    void checkForCameraPermission(() => {
      timer = setTimeout(() => setReady(true), isIos ? 400 : 1000);
    });
    return () => clearTimeout(timer);
  }, []);

  // The top buttons stand outside the `isReady` condition, so the user can go back even if
  // permission never comes. Without a safe-area provider the insets are null and count as 0.
  return (
    <View style={styles.page}>
      {isReady && (
        <>
          <Camera ref={camera} facing={front ? 'front' : 'back'} flash={flash ? 'on' : 'off'} style={StyleSheet.absoluteFill} />
          {!isIos && <View style={styles.faceGuide} />}
          <View style={[styles.foot, { bottom: dimension.verticalExtraLarge + (insets?.bottom ?? 0) }]}>
            <ClockButton isClockIn={isClockIn} busy={work.sending} onPress={() => presenter.capture(camera.current)} />
          </View>
        </>
      )}
      <TopButtons onBack={close} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: colors.black },
  /** Its shadow is the veil over everything around the ellipse. */
  faceGuide: { width: 270, height: 320, borderRadius: '50%', borderWidth: 2, borderColor: colors.white, boxShadow: '0 0 0 1500px rgba(1, 1, 1, 0.4)' },
  foot: { position: 'absolute', left: 0, right: 0 },
});
