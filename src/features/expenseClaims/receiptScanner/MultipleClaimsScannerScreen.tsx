/*
 * Gathers receipt pictures from the camera or the library, has the presenter analyse them and
 * hands the result to the entry form. In single mode a picture is analysed at once. In multiple
 * mode pictures collect until the maximum is reached or the done button is tapped. Both sources
 * end in take, which applies these rules to the state of that moment, and the presenter answers
 * through showForm and showUnread.
 */
import { useState } from 'react';
import { Platform } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { DocScannerView } from '@/component/photo/DocScannerView';
import { showAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { useLatest } from '@/core/screen/useLatest';
import { usePresenter } from '@/core/screen/usePresenter';
import { pictures } from '@/platform/pictures';
import { type AnalysedReceipt, MAX_CAPTURE_PICTURE_CLAIMS } from '../data/claims';
import { MultipleClaimsPresenter } from './MultipleClaimsPresenter';

/** Has one receipt read, or a collection of them, and opens the claim form with what they tell. It closes with that form. */
export function MultipleClaimsScannerScreen({ navigation, route }: ScreenProps<'MultipleClaimsScannerScreen'>) {
  const { isAdmin, submitted } = route.params;
  const close = useCloseScreen();
  const [isSingleClaim, setSingleClaim] = useState(true);
  const [collection, setCollection] = useState<string[]>([]);
  useEdited(collection);
  // Derived at each render, so it can't drift from the collection: with 3 pictures taken it is the
  // maximum less 3.
  const room = MAX_CAPTURE_PICTURE_CLAIMS - collection.length;

  function showForm(claimData: AnalysedReceipt[]) {
    navigation.navigate('MultipleManualEntryScreen', {
      isAdmin,
      claimData,
      cancelled: close,
      submitted(draft) {
        // The opener hears of the saving before this screen closes. The draft is passed on as it
        // came, since its presence decides how long useNewClaim waits before reloading.
        submitted(draft);
        close();
      },
    });
  }

  function showUnread(receipts: AnalysedReceipt[], retry: () => void) {
    const message = strings(isSingleClaim ? 'no_data_single_claim' : 'no_data_multiple_claim');
    // The first choice opens the form with whatever was read, the second analyses the same
    // pictures again.
    showAlertDialog(strings('alert'), message, strings('process'), strings('try_again'), () => showForm(receipts), retry);
  }

  const [presenter, work] = usePresenter(MultipleClaimsPresenter, { showForm, showUnread });
  const analyseCollection = () => presenter.analyse(collection);
  const showMaximum = () => showAlertDialog(strings('alert'), strings('msg_max_claim_photos'), strings('yes'), strings('no'), analyseCollection);

  // A photo arrives some time after its tap.
  const latestTake = useLatest((addresses: string[]) => {
    // An abandoned or failed pick arrives as an empty list and changes nothing.
    if (!addresses.length) return;
    if (isSingleClaim) return presenter.analyse(addresses.slice(0, 1));
    if (!room) return showMaximum();
    // Addresses are cut to the room that is left: with room for 2 and 5 picked, the first 2 are
    // added.
    const collected = [...collection, ...addresses.slice(0, room)];
    setCollection(collected);
    // Uses the new array, since the collection in state still lacks these pictures until the next
    // render.
    if (collected.length === MAX_CAPTURE_PICTURE_CLAIMS) presenter.analyse(collected);
  });
  // Sources deliver one address or several. Wrapping and flattening turns 'a' into ['a'] and
  // leaves ['a', 'b'] as it is, and empty addresses are dropped. The current handler is looked up
  // at the call, not at the render.
  const take = (picked: string | string[]) => latestTake()([picked].flat().filter(Boolean));

  async function pickFromLibrary() {
    if (!isSingleClaim && !room) return showMaximum();
    // Outside iOS the app's own gallery screen is opened and calls take later. On iOS the picker
    // is awaited here, and its rejection counts as nothing picked.
    if (Platform.OS !== 'ios') return navigation.navigate('ImageGalleryScreen', { multiple: !isSingleClaim, maxFiles: room, callBackGallery: take });
    const picked = await pictures.pick({ from: 'library', most: isSingleClaim ? 1 : room }).catch(() => []);
    take(picked.map(({ uri }) => uri));
  }

  return (
    <ScreenFrame
      title={strings('expense_claims_scanner')}
      work={work}
      rightButtonIconName={collection.length ? 'done' : undefined}
      onRightButtonClick={analyseCollection}
    >
      <DocScannerView
        multiple
        vibrate
        loading={work.sending}
        isSingleClaim={isSingleClaim}
        imageCount={collection.length}
        onSingleClick={() => setSingleClaim(true)}
        onMultipleClick={() => setSingleClaim(false)}
        onPictureTakeUri={take}
        onImagePickerClicked={pickFromLibrary}
      />
    </ScreenFrame>
  );
}
