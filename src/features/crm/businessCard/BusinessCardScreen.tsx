/*
 * Lays one layer over the document camera for each stage but the refused one: a loader, the
 * controls, or the picture being read. Pictures and failures go from the camera to the presenter,
 * which answers through the view object; its calls set the stage, or replace the screen by the
 * form. The camera is told to rest in all stages but 'ready', which covers the opening, the
 * reading and the alert.
 */
import { useEffect, useRef, useState } from 'react';
import { Image, Platform, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CameraControls, ReadingVeil } from '@/component/documentCamera/CameraControls';
import { DocumentCamera, type DocumentCameraHandle } from '@/component/documentCamera/DocumentCamera';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors } from '@/core/theme/ThemeConstants';
import { BusinessCardPresenter } from './BusinessCardPresenter';

const scannerParam =
  Platform.OS === 'ios'
    ? { brightness: 0, contrast: 1, quality: 0.5, detectionCountBeforeCapture: 8, durationBetweenCaptures: 0, detectionRefreshRateInMS: 25 }
    : { brightness: 1, contrast: 1, quality: 0.7, detectionCountBeforeCapture: 15, durationBetweenCaptures: 100, detectionRefreshRateInMS: 50 };

/** The camera's first pictures are dark. */
const openingTime = 500;

/**
 * The path of the picture belongs to 'processing' alone, so the types keep it from being used in a
 * stage that has none.
 */
type Stage = { is: 'opening' | 'ready' | 'refused' } | { is: 'processing'; inProcessImagePath: string };

/** Photographs a business card, and gives way to a form with what it says. Whoever opens it has asked for the camera. */
export function BusinessCardScreen({ navigation, route }: ScreenProps<'BusinessCardScreen'>) {
  const close = useCloseScreen();
  const { width } = useWindowDimensions();
  const camera = useRef<DocumentCameraHandle>(null);
  const [stage, setStage] = useState<Stage>({ is: 'opening' });
  const [flashEnabled, setFlashEnabled] = useState(false);
  const [presenter] = usePresenter(BusinessCardPresenter, {
    showProcessing: (inProcessImagePath) => setStage({ is: 'processing', inProcessImagePath }),
    // The form takes the camera's place in the stack, so going back from it doesn't lead to the
    // camera again. The callback is passed on as it came.
    navigateToContactScreen: (data) => navigation.replace('AddContactScreen', { data, contactCallback: route.params?.contactCallback }),
    showCardScanningError(onRead) {
      setStage({ is: 'refused' });
      showMessage(strings('error_card_scanning'), () => {
        // The presenter's flag falls first. With the camera awake and the flag still up, a new
        // picture would be deleted unread.
        onRead();
        setStage({ is: 'ready' });
      });
    },
  });

  // Runs once, on mounting. The clean-up stops the timer if the screen closes before the 500 ms
  // are over.
  useEffect(() => {
    const timer = setTimeout(() => setStage({ is: 'ready' }), openingTime);
    return () => clearTimeout(timer);
  }, []);

  // On iOS the camera gets a frame of 9 to 16 by the window's width, so 360 wide is 640 high,
  // centred by the screen's style. Elsewhere it fills the screen.
  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      <DocumentCamera
        {...scannerParam}
        ref={camera}
        flash={flashEnabled}
        resting={stage.is !== 'ready'}
        onPicture={(picture) => void presenter.onPictureTaken(picture)}
        onFailure={() => presenter.onCaptureFailed()}
        style={Platform.OS === 'ios' ? { width, height: (width * 16) / 9 } : styles.filling}
      />
      {stage.is === 'opening' && (
        <View style={[StyleSheet.absoluteFill, styles.opening]}>
          <LoaderAnimation />
        </View>
      )}
      {stage.is === 'ready' && <CameraControls flash={flashEnabled} onFlash={setFlashEnabled} onClose={close} onCapture={() => camera.current?.capture()} />}
      {stage.is === 'processing' && (
        <>
          <Image source={{ uri: stage.inProcessImagePath }} style={StyleSheet.absoluteFill} />
          <ReadingVeil />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', backgroundColor: colors.black },
  filling: { flex: 1 },
  opening: { justifyContent: 'center', backgroundColor: colors.white },
});
