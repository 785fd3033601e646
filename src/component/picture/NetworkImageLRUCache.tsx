import { useEffect, useEffectEvent, useState } from 'react';
import { findKeptPicture } from '@/core/files/keptPictures';
import { ImageShape, type NetworkImageProps, PictureBox } from './NetworkImage';

interface NetworkImageLRUCacheProps extends Omit<NetworkImageProps, 'relativePath' | 'localImage'> {
  /** The record's picture is shown now. */
  onLoad?(): void;
}

/** A record's newest picture, for rows that come and go: it is fetched once and then shown from its file. */
export function NetworkImageLRUCache({ entityId, entityName, imageShape, onLoad, testIDSuffix = '', ...box }: NetworkImageLRUCacheProps) {
  const [address, show] = useState<string>();
  const tellLoaded = useEffectEvent(() => onLoad?.());

  useEffect(() => {
    let current = true;
    void findKeptPicture(entityId, entityName).then((found) => {
      if (!current || !found) return;
      show(found);
      tellLoaded();
    });
    return () => {
      current = false;
      show(undefined);
    };
  }, [entityId, entityName]);

  const borderRadius = imageShape === ImageShape.CIRCULAR ? box.height / 2 : imageShape === ImageShape.ROUNDED_CORNER ? 10 : 0;
  return <PictureBox {...box} address={address} borderRadius={borderRadius} onError={() => show(undefined)} testID={`image${testIDSuffix}`} />;
}
