/*
 * Lays out an entry's pictures in a strip that scrolls sideways, ending in a tile for adding
 * another. Adding and removing are left to the parent through callbacks; the only state here is
 * which picture is open in the full preview.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { ImagePreviewModal } from '@/component/picture/ImagePreviewModal';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { Picture } from '@/platform/pictures';

interface ClaimPicturesProps {
  /**
   * The uri serves as the React key, so it has to differ between the pictures of one entry.
   */
  pictures: Picture[];
  size: number;
  /** The entry's place in its form. */
  index: number;
  onAdd(): void;
  /**
   * Receives the very object from pictures, which matters because ClaimEntry filters it out by
   * identity.
   */
  onRemove(picture: Picture): void;
}

/** An entry's receipts, and the tile that adds one. */
export function ClaimPictures({ pictures, size, index, onAdd, onRemove }: ClaimPicturesProps) {
  // Holds the uri of the open picture; undefined means that the preview is closed.
  const [previewed, preview] = useState<string>();
  // Shared by the pictures and the adding tile, so that they stay the same size.
  const tile = [styles.tile, { width: size, height: size }];
  // Taps are handled while the keyboard is open, so a tile reacts to the first tap instead of only
  // closing the keyboard.
  return (
    <>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.strip}>
        {pictures.map((picture, place) => (
          <View key={picture.uri}>
            <Touchable aria-label={strings('claim_show_receipt')} onPress={() => preview(picture.uri)} testID={`claimPicture${index}_${place}`}>
              <Image source={{ uri: picture.uri }} style={tile} />
            </Touchable>
            <Touchable
              aria-label={strings('claim_remove_receipt')}
              hitSlop={10}
              onPress={() => onRemove(picture)}
              style={styles.remove}
              testID={`claimRemovePicture${index}_${place}`}
            >
              <Icon name="close" size={16} color={colors.white} />
            </Touchable>
          </View>
        ))}
        <Touchable aria-label={strings('claim_add_receipt')} onPress={onAdd} style={[tile, styles.add]} testID={`claimAddPicture${index}`}>
          <Icon name="add-a-photo" color={colors.purple} />
        </Touchable>
      </ScrollView>
      <ImagePreviewModal visible={!!previewed} source={{ uri: previewed }} close={() => preview(undefined)} />
    </>
  );
}

/**
 * Without the const assertion both values would widen to string, which the style types don't
 * accept.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The remove button is a circle, its radius of 12 being half its side of 24, and it sticks out 8
 * beyond the picture's top right corner.
 */
const styles = StyleSheet.create({
  strip: { gap: dimension.verticalDefault, paddingTop: dimension.verticalLarge },
  tile: { borderRadius: dimension.border.normal, borderWidth: 1, borderColor: colors.grey4 },
  add: { ...centred, borderStyle: 'dashed' },
  remove: { ...centred, position: 'absolute', top: -8, right: -8, width: 24, height: 24, borderRadius: 12, backgroundColor: colors.grey1 },
});
