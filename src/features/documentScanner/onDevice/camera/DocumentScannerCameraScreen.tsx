/*
 * Asks for camera access on mount and, once it is granted, shows a live camera whose pictures and
 * failures go to the presenter. A picture can come from edge detection, from a tap anywhere on the
 * preview, or from a timer on a simulated device. While the presenter's store says that a picture
 * is being read, the camera rests and a veil replaces the controls. The presenter then moves on to
 * the review.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Pressable, StatusBar, StyleSheet, View } from 'react-native';
import { CameraControls, ReadingVeil } from '@/component/documentCamera/CameraControls';
import { DocumentCamera, type DocumentCameraHandle } from '@/component/documentCamera/DocumentCamera';
import { AppText } from '@/component/text/AppText';
import { requestCameraPermission } from '@/core/files/devicePermissions';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { edges } from '@/platform/edges';
import { simulatedDevice } from '@/platform/simulatedDevice';
import { PageReadingPresenter } from './PageReadingPresenter';

const simulatedAimingTime = 500;

/** Captures a page once its edges are found, or at a tap, and has the phone itself read it. */
export function DocumentScannerCameraScreen({ navigation }: ScreenProps<'DocumentScanner'>) {
  const close = useCloseScreen();
  const isFocused = useIsFocused();
  const camera = useRef<DocumentCameraHandle>(null);
  const [access, setAccess] = useState<'granted' | 'refused'>();
  const [presenter] = usePresenter(PageReadingPresenter, { navigateToNextScreen: (params) => navigation.navigate('ProcessScreen', params) });
  const { flashEnabled, processingImageData } = useStore(presenter.state);

  useEffect(() => {
    // Until the answer arrives, access stays undefined, so neither the camera nor the refusal text
    // is shown. Every answer other than 'granted' counts as refused.
    void requestCameraPermission().then((answer) => setAccess(answer === 'granted' ? 'granted' : 'refused'));
  }, []);

  useEffect(() => {
    // The timer stands in for edge detection, so it is set only where edges can't be found and the
    // simulated device has a picture. It waits for access because the camera is mounted only then.
    if (access !== 'granted' || edges.canBeFound || !simulatedDevice().picture) return;
    const timer = setTimeout(() => camera.current?.capture(), simulatedAimingTime);
    // Without this, leaving the screen within the 500 ms would let the timer fire after
    // unmounting.
    return () => clearTimeout(timer);
  }, [access]);

  // Losing focus unmounts the camera but keeps the state, so coming back shows it again without
  // another permission request. This return must stay below the hooks, which have to run on every
  // render.
  if (!isFocused) return <View style={styles.screen} />;
  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      {access === 'granted' && (
        <Pressable role="button" aria-label={strings('capture_picture')} onPress={() => camera.current?.capture()} style={styles.filling} testID="capture">
          <DocumentCamera
            ref={camera}
            flash={flashEnabled}
            resting={processingImageData}
            overlayColor="rgba(255,130,0, 0.7)"
            detectionCountBeforeCapture={10}
            detectionRefreshRateInMS={50}
            onPicture={(picture) => void presenter.onPictureTaken(picture)}
            onFailure={() => presenter.onCaptureFailed()}
            style={styles.filling}
          />
        </Pressable>
      )}
      {access === 'refused' && (
        <AppText tone="inverse" style={styles.refused}>
          {strings('scan_camera_not_allowed')}
        </AppText>
      )}
      {processingImageData ? (
        <ReadingVeil />
      ) : (
        <CameraControls flash={flashEnabled} onFlash={(on) => presenter.state.set({ flashEnabled: on })} onClose={close} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', backgroundColor: colors.black },
  filling: { flex: 1 },
  refused: { padding: dimension.horizontalLarge, textAlign: 'center' },
});
