/*
 * Shows the phone's photos in a grid and returns the chosen addresses through the route's
 * callback. A loop fetches them page by page while the screen is open, and each page is added to
 * the end of the list. Without multiple a tap answers at once; with it, taps build a selection
 * that the tick in the header sends off. Going back tells the opener through onBackPress instead.
 */
import { memo, useEffect, useState } from 'react';
import { FlatList, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { Icon } from '@/component/picture/Icon';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { colors } from '@/core/theme/ThemeConstants';
import { permissions } from '@/platform/permissions';
import { pictures } from '@/platform/pictures';
import type { GalleryParams } from './GalleryParams';

const columns = 4;

/** A screen with all photos of the phone, of which one or several are chosen. iPhones have their own picker instead. */
export function Gallery({ route }: { route: { params: GalleryParams } }) {
  const { callBackGallery, onBackPress, multiple, maxFiles } = route.params;
  const close = useCloseScreen();
  // Height of a cell and of a row, so a window 360 wide gives 90. The cell's width is 25% of the
  // list, so cells are square only while the list fills the window's width.
  const side = useWindowDimensions().width / columns;
  const photos = usePhotos();
  // Kept in the order of choosing, which is also the order the opener receives.
  const [selectedPhotos, setSelectedPhotos] = useState<string[]>([]);

  function leave() {
    onBackPress?.();
    close();
  }
  // Uses the same function as the header's back, so the opener is told in both cases.
  useOwnBack(true, leave);

  // The screen is closed before the callback runs, the reverse of leave, so the callback must not
  // count on this screen still being open.
  function answer(picked: string | string[]) {
    close();
    callBackGallery(picked);
  }

  function onPhotoSelect(uri: string) {
    if (!multiple) return answer(uri);
    // A second tap takes a photo out again. At the limit the cut removes the newest: with maxFiles
    // 2 and a and b chosen, tapping c leaves a and b. Without maxFiles the slice keeps everything.
    // The selection must be read from the argument, because memoised cells may still hold this
    // function from an earlier drawing.
    setSelectedPhotos((selected) => (selected.includes(uri) ? selected.filter((other) => other !== uri) : [...selected, uri].slice(0, maxFiles)));
  }

  // The tick appears only with a selection, so the callback never gets an empty list. With several
  // columns the list counts whole rows in getItemLayout: at a side of 90, row 3 starts at 270.
  return (
    <ScreenFrame
      title={strings('gallery')}
      onBack={leave}
      loading={!photos}
      rightButtonIconName={selectedPhotos.length ? 'done' : undefined}
      onRightButtonClick={() => answer(selectedPhotos)}
    >
      {photos?.length === 0 ? (
        <EmptyView icon="image" message={strings('gallery_empty')} />
      ) : (
        <FlatList
          data={photos}
          extraData={selectedPhotos}
          numColumns={columns}
          windowSize={5}
          initialNumToRender={8}
          maxToRenderPerBatch={3}
          keyExtractor={(_, index) => String(index)}
          getItemLayout={(_, row) => ({ length: side, offset: side * row, index: row })}
          renderItem={({ item, index }) => (
            <GalleryPhotoCell uri={item} index={index} side={side} multiple={multiple} selected={selectedPhotos.includes(item)} onSelect={onPhotoSelect} />
          )}
        />
      )}
    </ScreenFrame>
  );
}

/** Nothing until the first page has come. The others follow by themselves while the screen is open. */
function usePhotos() {
  const [photos, setPhotos] = useState<string[]>();
  useEffect(() => {
    let open = true;
    // Adding an empty page still turns undefined into a list, which ends the loading state. After
    // a failure on a later page, the photos already shown remain.
    const add = (more: string[]) => setPhotos((known) => [...(known ?? []), ...more]);
    fetchImages(add, () => open).catch((failure) => {
      console.warn('The photos cannot be read:', failure);
      add([]);
    });
    // The loop looks at this before each request, so no further page is asked for once the screen
    // has gone.
    return () => {
      open = false;
    };
  }, []);
  return photos;
}

async function fetchImages(add: (photos: string[]) => void, isOpen: () => boolean) {
  // A refusal ends like an empty library, with the same message on the screen.
  if ((await permissions.ask('photos')) !== 'granted') return add([]);
  let after: number | undefined = 0;
  // The first position is 0, so the end has to be tested against undefined; a plain truth test
  // would never start. Waiting for each page before asking for the next keeps the photos in order.
  while (after !== undefined && isOpen()) {
    const page = await pictures.library(after);
    add(page.photos);
    after = page.next;
  }
}

interface CellProps {
  uri: string;
  /**
   * Counted from 0, while the spoken label starts at 1. The memo comparison can leave it out
   * because photos are only ever appended, so none changes its position.
   */
  index: number;
  side: number;
  multiple?: boolean;
  selected: boolean;
  onSelect(uri: string): void;
}

/** A browser's list would draw all its photos again at each step of scrolling. What a tap does stays the same while the screen is open. */
const GalleryPhotoCell = memo(PhotoCell, (drawn, now) => drawn.uri === now.uri && drawn.side === now.side && drawn.selected === now.selected);

function PhotoCell({ uri, index, side, multiple, selected, onSelect }: CellProps) {
  // The icon lies beneath the photo and shows until that has loaded; the mark is drawn last, on
  // top of both.
  return (
    <Touchable
      role={multiple ? 'checkbox' : 'button'}
      aria-label={strings('gallery_photo', { number: index + 1 })}
      aria-checked={multiple ? selected : undefined}
      testID={`galleryPhoto_${index}`}
      onPress={() => onSelect(uri)}
      style={[styles.cell, { height: side }]}
    >
      <Icon name="image" color={colors.grey4} />
      {/* Android would otherwise hold each photo in its full size. */}
      <Image source={{ uri }} resizeMethod="resize" style={StyleSheet.absoluteFill} />
      {multiple && (
        <View style={styles.mark}>
          <Icon name={selected ? 'check-circle' : 'radio-button-unchecked'} color={selected ? colors.blue : colors.transparentGray} />
        </View>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  cell: {
    width: `${100 / columns}%`,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.white,
    backgroundColor: colors.grey7,
  },
  mark: { position: 'absolute', right: 4, bottom: 4, borderRadius: 12, backgroundColor: '#ffffffcc' },
});
