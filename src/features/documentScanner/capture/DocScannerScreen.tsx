/*
 * One piece of state, the picture's URI, decides what is drawn: the camera without it, the preview
 * with it. Camera, library and gallery all end in setting it, and cancelling or a received answer
 * clears it. The presenter does the reading and reports back through the three view functions.
 */
import { useState } from 'react';
import { Image, Platform, StyleSheet, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { DocScannerView } from '@/component/photo/DocScannerView';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { pictures } from '@/platform/pictures';
import { ScanResult } from '../data/ScanResult';
import { DocScannerPresenter } from './DocScannerPresenter';

/** Takes or picks the picture of a page, shows it, and has it read. */
export function DocScannerScreen({ navigation }: ScreenProps<'DocScannerScreen'>) {
  const [image, setImage] = useState<string>();
  const [presenter, work] = usePresenter(DocScannerPresenter, {
    dropImage: () => setImage(undefined),
    // Each review starts with a ScanResult of its own, so no values are carried over from an
    // earlier page. Of the uploaded picture just the URI and the file name go along.
    showReview: (frame, { uri, fileName }) =>
      navigation.navigate('DocumentScannerSystemFieldList', { ...frame, scannedResult: new ScanResult(), imageFileObj: { uri, fileName } }),
    showUnableToScan: () => showMessage(strings('unable_to_scan')),
  });

  async function pickFromLibrary() {
    // Elsewhere than on iOS the app's own gallery screen takes over and delivers the picture
    // later, through the callback.
    if (Platform.OS !== 'ios') return navigation.navigate('Gallery', { callBackGallery: (uri: string) => setImage(uri) });
    // A rejected pick counts as an empty one: nothing is set, and the camera stays.
    const [picked] = await pictures.pick({ from: 'library' }).catch(() => []);
    if (picked) setImage(picked.uri);
  }

  // While the presenter is sending, the camera view is told that it is loading. Processing needs a
  // URI, so its button exists just in the preview.
  return (
    <ScreenFrame title={strings('document_scanner')} work={work}>
      {image ? (
        <View style={styles.preview}>
          <Image source={{ uri: image }} resizeMode="contain" style={styles.picture} testID="scanPreview" />
          <View style={styles.buttons}>
            <WideButton outlined text={strings('Cancel')} onPress={() => setImage(undefined)} style={styles.button} testID="Cancel" />
            <WideButton text={strings('process')} onPress={() => presenter.process(image)} style={styles.button} testID="process" />
          </View>
        </View>
      ) : (
        <DocScannerView vibrate loading={work.sending} onPictureTakeUri={setImage} onImagePickerClicked={pickFromLibrary} />
      )}
    </ScreenFrame>
  );
}

/**
 * The picture takes the height that the buttons leave. The two buttons share the row equally, but
 * neither grows beyond 200.
 */
const styles = StyleSheet.create({
  preview: { flex: 1, gap: dimension.verticalLarge, padding: dimension.horizontalDefault, paddingBottom: dimension.verticalExtraLarge },
  picture: { flex: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: dimension.horizontalDefault },
  button: { flex: 1, maxWidth: 200 },
});
