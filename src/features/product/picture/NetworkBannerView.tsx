/*
 * Shows a record's stored picture, or the one just picked in its place, and tells the owner which
 * stored picture has to go. `useStoredPicture` looks up the id and the address, while the
 * component keeps the removal and the last address that failed to load. The look-up and the user's
 * choice can finish in either order, so an effect reports once both are known. A ref remembers the
 * reported id to keep the owner from hearing it twice.
 */
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, type DimensionValue, Image, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Icon } from '@/component/picture/Icon';
import { ImageShape } from '@/component/picture/NetworkImage';
import { AppText } from '@/component/text/AppText';
import type { AttachmentModule } from '@/core/files/AttachmentApiClient';
import { type EntityId, findPicture } from '@/core/files/recordPictures';
import { strings } from '@/core/localisation/strings';
import { useLatest } from '@/core/screen/useLatest';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface NetworkBannerViewProps {
  /** The record whose newest picture is shown. */
  entityId?: EntityId;
  entityName?: AttachmentModule;
  /**
   * Viewing ignores a picked picture, hides the controls and forgets a removal.
   */
  isViewMode: boolean;
  /** A picture that the user has just picked. */
  localImage?: string;
  /** The stored picture is to go at the next save: the user has `removed` it, or picked another. */
  onImageDelete(attachmentId: number | undefined, removed: boolean): void;
  /** Without these it is as wide as its place, and as high as suits the window. */
  height?: number;
  width?: DimensionValue;
  imageShape?: (typeof ImageShape)[keyof typeof ImageShape];
  style?: StyleProp<ViewStyle>;
}

/** The wide picture of a record. It uploads and deletes nothing, and its owner makes it touchable. */
export function NetworkBannerView({ entityId, entityName, isViewMode, localImage, onImageDelete, height, width, imageShape, style }: NetworkBannerViewProps) {
  const window = useWindowDimensions();
  const { attachmentId, address, loading } = useStoredPicture(entityId, entityName);
  // Holds the address that failed rather than a flag, so a different picture gets its own attempt
  // without a reset.
  const [broken, setBroken] = useState<string>();
  const picked = isViewMode ? undefined : localImage;

  // Keeps the picked picture beside the removal, so that a render can notice when a new one has
  // come.
  const [edit, setEdit] = useState({ picked, removed: false });
  // Setting state while rendering makes React render again before anything is painted, so a
  // removed picture doesn't flash up. The new state makes the condition false, which ends the
  // repetition. A new pick cancels the removal, while a pick that is merely cleared leaves it:
  // after removing, `picked` going from a file to undefined keeps `removed` true.
  if (edit.picked !== picked || (isViewMode && edit.removed)) setEdit({ picked, removed: edit.removed && !picked && !isViewMode });
  const { removed } = edit;

  // The user can be quicker than the look-up, and the stored picture must go all the same.
  const told = useRef<number>(undefined);
  // Gives the effect the owner's callback without listing it as a dependency, so a new function on
  // each render doesn't run the effect again.
  const tell = useLatest(onImageDelete);
  useEffect(() => {
    // Leaving edit mode clears the memory, so the next edit can report the same picture afresh.
    if (isViewMode) told.current = undefined;
    else if (attachmentId && told.current !== attachmentId && (picked || removed)) {
      told.current = attachmentId;
      tell()(attachmentId, removed);
    }
  }, [attachmentId, isViewMode, picked, removed, tell]);

  const remove = () => {
    // Marks the id as told before the state changes, or the effect would report it a second time.
    // If the look-up is still running, the id is undefined here and the effect reports it on
    // arrival. A picture reported earlier as replaced is reported again, now with `true`.
    told.current = attachmentId;
    setEdit({ picked, removed: true });
    onImageDelete(attachmentId, true);
  };

  // A removal hides the picked and the stored picture alike; otherwise the picked one wins.
  const uri = removed ? undefined : (picked ?? address);
  const shown = uri !== broken && uri;
  // In a window of 360 by 800 this gives 252, from the width; turned to 800 by 360 it gives 126,
  // from the height, so the banner leaves room for the form.
  const high = height ?? Math.min(window.width * 0.7, window.height * 0.35);
  const corners = imageShape === ImageShape.CIRCULAR ? { borderRadius: high / 2 } : imageShape === ImageShape.ROUNDED_CORNER && styles.rounded;
  return (
    <View style={[styles.banner, { height: high, width }, corners, style]}>
      {shown ? (
        <Image source={{ uri: shown }} resizeMode="cover" style={styles.picture} onError={() => setBroken(shown)} testID="productBannerPicture" />
      ) : (
        <>
          <View style={styles.circle}>
            {loading && !removed ? <ActivityIndicator size="large" color={colors.white} /> : <Icon name="inventory-2" size={56} color={colors.white} />}
          </View>
          {!isViewMode && (
            <AppText kind="label" tone="inverse" style={styles.chip}>
              {strings('add_product_img')}
            </AppText>
          )}
        </>
      )}
      {!!shown && !isViewMode && (
        <IconButton
          name="clear"
          color={colors.white}
          label={strings('remove_product_img')}
          onPress={remove}
          style={styles.remove}
          testID="productBannerDelete"
        />
      )}
    </View>
  );
}

/**
 * Starts with an empty state, and a missing address ends the loading without dropping the id, so a
 * picture that can't be shown can still be replaced.
 */
function useStoredPicture(entityId?: EntityId, entityName?: AttachmentModule) {
  const [stored, show] = useState<{ attachmentId?: number; address?: string; loading?: boolean }>({});
  useEffect(() => {
    let current = true;
    // The id arrives before the address, so each patch is merged into what is there. Once the
    // record has changed or the banner is gone, patches are ignored.
    const update = (patch: typeof stored) => current && show((before) => ({ ...before, ...patch }));
    void findPicture(entityId, entityName, (attachmentId) => update({ attachmentId, loading: true })).then((address) =>
      update(typeof address === 'string' ? { address, loading: false } : { loading: false }),
    );
    // Stops answers for the former record from overwriting those of the next.
    return () => {
      current = false;
    };
  }, [entityId, entityName]);
  return stored;
}

/**
 * The two digits appended to some colours are their opacity in hexadecimal, 80 being about half,
 * which needs colours written with six digits.
 */
const styles = StyleSheet.create({
  banner: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: dimension.verticalDefault,
    overflow: 'hidden',
    backgroundColor: `${colors.secondaryColor}1f`,
  },
  rounded: { borderTopLeftRadius: 10, borderTopRightRadius: 10 },
  picture: { width: '100%', height: '100%' },
  circle: { width: 120, height: 120, borderRadius: 60, alignItems: 'center', justifyContent: 'center', backgroundColor: `${colors.secondaryColor}59` },
  chip: {
    overflow: 'hidden',
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    borderRadius: dimension.border.large,
    backgroundColor: colors.secondaryColor,
  },
  remove: { position: 'absolute', top: dimension.verticalDefault, right: dimension.verticalDefault, borderRadius: 22, backgroundColor: `${colors.black}80` },
});
