/*
 * Lays a single picture on a black ground in a `Layer`, with a button for closing above it. Both
 * the button and the layer call `close`, and the owner must then clear `visible`.
 */
import { Image, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Layer } from '@/component/sheet/Layer';
import { useModalInsets } from '@/component/sheet/useModalInsets';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';

/** One picture over the whole screen. */
export function ImagePreviewModal({ visible, source, close }: { visible: boolean; source: { uri?: string }; close(): void }) {
  // Stands before the early return because React needs the same hooks in every render, whether the
  // picture is visible or not.
  const insets = useModalInsets();
  if (!visible) return null;
  return (
    <Layer onClose={close}>
      <View style={[styles.ground, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
        <IconButton name="close" color={colors.white} label={strings('icon_close')} onPress={close} style={styles.close} testID="imagePreviewClose" />
        <Image source={source} resizeMode="contain" style={styles.picture} testID="imagePreview" />
      </View>
    </Layer>
  );
}

/**
 * With both the ground and the picture set to `flex: 1`, the picture gets the room left under the
 * button, and `contain` fits it in there uncropped.
 */
const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: colors.black },
  close: { alignSelf: 'flex-end', margin: dimension.padding },
  picture: { flex: 1 },
});
