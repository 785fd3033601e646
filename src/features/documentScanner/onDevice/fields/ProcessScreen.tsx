/*
 * Works in two phases, told apart by whether a snapshot exists. First the page is shown with boxes
 * over the found values, and the tick takes a picture of that view. Then the picture is shown
 * zoomable with a button per field, and a chosen field opens the drawer for overriding its value.
 * Both phases read the same presenter, which holds the result, the selection and the typed text.
 * Saving turns the result into a document and pushes the editor.
 */
import { useRef, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, type View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ZoomView, type ZoomViewHandle } from '@/component/picture/ZoomView';
import { AppText } from '@/component/text/AppText';
import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useUnsaved } from '@/core/navigation/useUnsaved';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { snapshot } from '@/platform/snapshot';
import { DrawerHead, PairRows } from './DrawerRows';
import { ProcessPresenter, type ProcessView } from './ProcessPresenter';
import { PullUpDrawer } from './PullUpDrawer';
import { FieldBoxes, FieldButtons, ScannedPage } from './ScannedPage';

/** Shows where the phone has found values on a page. After the tick each can be overridden, and the page becomes a sales invoice. */
export function ProcessScreen({ navigation, route: { params } }: ScreenProps<'ProcessScreen'>) {
  const { preScannedImage } = params;
  const close = useCloseScreen();
  const page = useRef<View>(null);
  // Once set it is never cleared, so the screen doesn't go back from the second phase to the
  // first.
  const [scannedImage, setScannedImage] = useState<string>();
  const [presenter] = usePresenter(
    { create: (view: ProcessView) => new ProcessPresenter(view, params.scannedResult) },
    {
      close,
      // Dismissing the keyboard blurs the field, and its blur handler calls settle() again. The
      // presenter has marked itself as asking by then, so no second question appears.
      endTyping: () => Keyboard.dismiss(),
      navigateToModule: (document) => navigation.push('AddDocumentStack', { type: AppModules.SalesInvoice, document, isFromDocumentScanner: true }),
    },
    (opened) => opened.open(),
  );
  const { scannedResult, isFullyOpened, currentText } = useStore(presenter.state);
  // Comparing by identity is enough: a confirmed override puts a copy into the store, while
  // cancelling puts the same object back. Text being typed counts as unsaved as well.
  useUnsaved(() => scannedResult !== params.scannedResult || currentText !== undefined);

  const captureScreen = () => {
    // The page is mounted only in the first phase, hence the check. If the snapshot fails, the
    // image stays undefined and the tick can be pressed again.
    if (page.current) snapshot(page.current, { format: 'jpg', quality: 1 }).then(setScannedImage, (failure) => console.warn('No snapshot was taken:', failure));
  };
  const showFields = () =>
    navigation.navigate('DocumentScannerSystemFieldList', {
      scannedResult,
      keyMapping: [],
      tableMapping: [],
      imageFileObj: { uri: preScannedImage, fileName: 'picture.jpg' },
    });

  return (
    <ScreenFrame
      title={strings(isFullyOpened ? 'scan_mapping_title' : 'scan_review_title')}
      rightButtonIconName={scannedImage ? 'save' : 'check'}
      onRightButtonClick={scannedImage ? () => presenter.onSave() : captureScreen}
      panelStyle={styles.panel}
    >
      {scannedImage ? (
        <Snapshot uri={scannedImage} presenter={presenter} />
      ) : (
        <ScrollView contentContainerStyle={styles.content}>
          <ScannedPage ref={page} uri={preScannedImage} result={scannedResult}>
            <FieldBoxes result={scannedResult} />
          </ScannedPage>
          <Touchable onPress={showFields} style={styles.link} testID="scanFields">
            <AppText color="#006FFF">{strings('scan_fields_link')}</AppText>
          </Touchable>
        </ScrollView>
      )}
    </ScreenFrame>
  );
}

/**
 * Subscribes to the store itself, so selecting and typing reach the page and the drawer together.
 */
function Snapshot({ uri, presenter }: { uri: string; presenter: ProcessPresenter }) {
  const zoom = useRef<ZoomViewHandle>(null);
  const { scannedResult, selected, isFullyOpened, currentText } = useStore(presenter.state);
  // Without a selection the index is -1, which finds no pair, and the drawer is not rendered.
  const pair = scannedResult.positionDetail?.[selected ?? -1];

  // The presenter refuses while typed text awaits an answer. The zoom is then left alone, and the
  // returned false tells the drawer that it may not go down.
  function closeDrawer() {
    const closed = presenter.closeDrawer();
    if (closed) zoom.current?.reset();
    return closed;
  }

  // Typed text goes before the stored value with ??, so a field emptied by the user stays empty:
  // '' is shown, and only undefined falls back to the pair's text. Focusing the field raises the
  // drawer fully, and leaving it settles the typed text.
  return (
    <>
      <ZoomView ref={zoom} style={styles.top} testID="scanZoom">
        <ScannedPage uri={uri} result={scannedResult}>
          <FieldButtons result={scannedResult} selected={selected} onSelect={(index) => presenter.select(index)} />
        </ScannedPage>
      </ZoomView>
      {pair && (
        <PullUpDrawer
          isOpen={isFullyOpened}
          onOpen={() => presenter.openDrawer()}
          onClose={closeDrawer}
          header={<DrawerHead onClose={closeDrawer} onStep={(by) => presenter.step(by)} />}
        >
          <PairRows
            label={pair.key.text}
            value={currentText ?? pair.value.text}
            field={{ onFocus: () => presenter.openDrawer(), onChangeText: (text) => presenter.onChangeText(text), onBlur: () => presenter.settle() }}
          />
        </PullUpDrawer>
      )}
    </>
  );
}

/**
 * Hidden overflow clips what reaches beyond the panel, such as an enlarged page.
 */
const styles = StyleSheet.create({
  panel: { overflow: 'hidden' },
  top: { paddingTop: dimension.verticalDefault },
  content: { paddingTop: dimension.verticalDefault, paddingBottom: 100 },
  link: { alignSelf: 'center', minHeight: 44, justifyContent: 'center', marginTop: dimension.verticalDefault },
});
