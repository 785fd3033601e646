/*
 * Shows the product's picture cells in a row and lets the user fill, crop or clear them. It owns
 * no pictures: the strip comes in as a prop, and every change goes out as a function from the
 * current strip to the next. A tap on an empty cell opens a sheet of sources, whose result
 * placePictures puts in. A tap on a newly picked picture opens the Cropper, whose result replaces
 * that cell.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { checkForCameraPermission } from '@/core/files/devicePermissions';
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import { type Picture, pictures } from '@/platform/pictures';
import { ShopPicture } from '../pieces/ShopPicture';
import { Tap } from '../pieces/Tap';
import { Cropper } from './Cropper';
import { CELLS, type Cell, placePictures, removePicture } from './strip';

/** The product's five pictures. `onChange` gets what makes the new strip of the one that holds by then. */
export function PictureStrip({ strip, onChange }: { strip: Cell[]; onChange(change: (strip: Cell[]) => Cell[]): void }) {
  // The cell the source sheet is open for. Cell 0 is a valid value, so openness is tested against
  // undefined and not by truthiness.
  const [choosingFor, chooseFor] = useState<number>();
  // The picture object is kept along with the index, because the cropped result finds its cell by
  // that object.
  const [cropping, crop] = useState<{ at: number; picture: Picture }>();

  // Whatever is cancelled or fails leaves the cells as they are.
  const place = (at: number, coming: Promise<Picture[]>) => coming.then((picked) => onChange((held) => placePictures(held, at, picked)), console.debug);
  // Picking may take long, so the result is applied to the strip held when it arrives, not to the
  // one drawn when the sheet opened. The camera is opened only from within the permission check's
  // callback.
  const sources = [
    {
      name: strings('take_photo'),
      pick: (at: number) => checkForCameraPermission(() => place(at, pictures.pick({ from: 'camera', crop: true, quality: 0.5 }))),
    },
    { name: strings('choose_from_library'), pick: (at: number) => place(at, pictures.pick({ from: 'library', most: CELLS, quality: 0.5 })) },
  ];

  // A cropped picture goes to the cell that still holds the very object that was cropped; if none
  // does, the strip keeps its contents. The result is a new Picture without an attachmentId, so
  // SaveShopProductPresenter, which remembers uploads by object, uploads it afresh. The Cropper
  // closes after success and failure alike, since the rejection is caught before the last step.
  return (
    <>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {Object.entries(strip).map(([key, cell]) => {
          // Object.entries gives the index as a string: '2' serves as key and test id, and 2 as
          // the cell's position.
          const at = Number(key);
          const picture = cell?.picked;
          if (!cell)
            return (
              <Touchable key={key} onPress={() => chooseFor(at)} aria-label={strings('select_product_image')} testID={`pictures_${key}`} style={styles.empty}>
                <View testID="add">
                  <Icon name="add" size={36} color={colors.grey3} />
                </View>
              </Touchable>
            );
          // A cell without `picked`, such as one with a picture already stored, gets no press
          // handler: it can be cleared but not cropped.
          return (
            <View key={key} testID={`pictures_${key}`}>
              <Tap onPress={picture && (() => crop({ at, picture }))} aria-label={strings('crop_picture')}>
                <ShopPicture uri={cell.uri} of="product" size={150} />
              </Tap>
              <Touchable
                onPress={() => onChange((held) => removePicture(held, at))}
                aria-label={strings('remove_shop_picture')}
                hitSlop={8}
                testID="clear"
                style={styles.clear}
              >
                <Icon name="clear" size={18} color={colors.white} />
              </Touchable>
            </View>
          );
        })}
      </ScrollView>
      <BottomActionView
        visibility={choosingFor !== undefined}
        title={strings('select_product_image')}
        dataSource={sources}
        onItemClicked={({ pick }) => {
          // Closing clears the state, yet the timer still sees the index from the render in which
          // the item was tapped. With cell 3 chosen, `pick` gets 3 although `choosingFor` is
          // undefined by then.
          chooseFor(undefined);
          // iOS opens nothing while the sheet is still going.
          setTimeout(() => pick(choosingFor ?? 0), 300);
        }}
        onPickerClosed={() => chooseFor(undefined)}
      />
      {cropping && (
        <Cropper
          picture={cropping.picture}
          onCancel={() => crop(undefined)}
          onConfirm={(frame) =>
            pictures
              .crop(cropping.picture.uri, frame)
              .then((picked) => onChange((held) => held.map((cell) => (cell?.picked === cropping.picture ? { uri: picked.uri, picked } : cell))), console.debug)
              .then(() => crop(undefined))
          }
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  strip: { gap: 10, padding: 16, paddingBottom: 4 },
  empty: {
    width: 150,
    height: 150,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.grey4,
    borderRadius: 12,
  },
  clear: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
});
