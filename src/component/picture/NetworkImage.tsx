import { isValidElement, type ReactElement, useEffect, useState } from 'react';
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { AttachmentModule } from '@/core/files/AttachmentApiClient';
import { dropLogo, type EntityId, fetchLogo, findPicture } from '@/core/files/recordPictures';
import { getTestProps } from '@/core/screen/testProps';
import { dimension } from '@/core/theme/ThemeConstants';

export const ImageShape = { ROUNDED_CORNER: 0, CIRCULAR: 1 } as const;

export interface NetworkImageProps {
  /** Shown until there is a picture, and when there is none. */
  default: ImageSourcePropType | ReactElement;
  /** The record whose newest picture is shown. */
  entityId?: EntityId;
  entityName?: AttachmentModule;
  /** Where the server keeps an organisation's logo; it counts more than the record's pictures. */
  relativePath?: string | null;
  /** A picture that the user has just picked. */
  localImage?: string;
  height: number;
  width: number;
  imageShape?: (typeof ImageShape)[keyof typeof ImageShape];
  style?: StyleProp<ViewStyle>;
  testIDSuffix?: string;
}

export function NetworkImage({ entityId, entityName, relativePath, localImage, imageShape, testIDSuffix = '', ...box }: NetworkImageProps) {
  const [loaded, showLoaded] = useState<string>();
  // The picked picture, until a later answer takes its place.
  const [picked, showPicked] = useState(localImage);

  useEffect(() => showPicked(localImage), [localImage]);

  useEffect(() => {
    let current = true;
    const loading = relativePath ? fetchLogo(entityId, relativePath) : findPicture(entityId, entityName);
    void loading.then((address) => {
      if (!current || !address) return;
      showLoaded(address);
      showPicked(undefined);
    });
    return () => {
      current = false;
      showLoaded(undefined);
      if (relativePath) void loading.then(dropLogo);
    };
  }, [relativePath, entityId, entityName]);

  const showPlaceholder = () => {
    showLoaded(undefined);
    showPicked(undefined);
  };

  const borderRadius = imageShape === ImageShape.CIRCULAR ? box.height / 2 : dimension.border.normal;
  return <PictureBox {...box} address={picked ?? loaded} borderRadius={borderRadius} onError={showPlaceholder} testID={`networkImage${testIDSuffix}`} />;
}

interface PictureBoxProps extends Pick<NetworkImageProps, 'default' | 'height' | 'width' | 'style'> {
  address?: string;
  borderRadius: number;
  onError(): void;
  testID: string;
}

/** A picture that fills its box, or what stands in for it. */
export function PictureBox({ default: placeholder, address, height, width, borderRadius, style, onError, testID }: PictureBoxProps) {
  return (
    <View style={[style, styles.box, { height, width, borderRadius }]} {...getTestProps(testID)}>
      {!address && isValidElement(placeholder) ? (
        placeholder
      ) : (
        <Image source={address ? { uri: address } : (placeholder as ImageSourcePropType)} style={styles.picture} resizeMode="cover" onError={onError} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '100%' },
});
