import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { type ImagePickerAsset, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { fitted, type LibraryPage, libraryPage, libraryPageSize, type PickOptions, type Picture, type PictureSize, type Rectangle } from './pictureSizes';

export type { PickOptions, Picture, PictureSize } from './pictureSizes';

export const pictures = {
  /** Lets the user take or choose pictures; none when they turn back. A camera needs its permission first. */
  async pick({ from, most = 1, crop = false, ...limits }: PickOptions): Promise<Picture[]> {
    const open = from === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
    const { assets } = await open({ mediaTypes: 'images', allowsEditing: crop, allowsMultipleSelection: most > 1, selectionLimit: most });
    return Promise.all((assets ?? []).map((asset) => reduced(asset, limits)));
  },
  /** The photos of an Android phone, but for the first `after`. It needs the permission first. */
  async library(after = 0): Promise<LibraryPage> {
    const { AssetField, MediaType, Query } = await import('expo-media-library');
    const entries = await new Query()
      .eq(AssetField.MEDIA_TYPE, MediaType.IMAGE)
      .orderBy({ key: AssetField.MODIFICATION_TIME, ascending: false })
      .offset(after)
      .limit(libraryPageSize)
      .exeForMetadata();
    const addresses = entries.map(({ id }) => id);
    return libraryPage(addresses, after);
  },
  async size(uri: string): Promise<PictureSize> {
    const { width, height } = await ImageManipulator.manipulate(uri).renderAsync();
    return { width, height };
  },
  /** Writes a JPEG of this part. */
  async crop(uri: string, { x, y, width, height }: Rectangle): Promise<Picture> {
    const image = await ImageManipulator.manipulate(uri).crop({ originX: x, originY: y, width, height }).renderAsync();
    const saved = await image.saveAsync({ compress: 0.9, format: SaveFormat.JPEG });
    return described(saved.uri, saved);
  },
  /** Writes a JPEG of the given size; quality goes from 0 to 1. */
  resize: (uri: string, size: PictureSize, quality: number): Promise<Picture> => write(uri, size, quality, SaveFormat.JPEG),
};

/** What every server and screen can read; newer phones take pictures in other formats. */
const common = ['image/jpeg', 'image/png'];

function reduced(asset: ImagePickerAsset, { size, quality = 1 }: Pick<PickOptions, 'size' | 'quality'>) {
  const { uri, width, height } = asset;
  const target = fitted({ width, height }, size);
  if (target.width === width && quality === 1 && common.includes(asset.mimeType ?? '')) return described(uri, { width, height });
  // A logo keeps its transparent background only as PNG.
  return write(uri, target, quality, asset.mimeType === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG);
}

async function write(uri: string, { width, height }: PictureSize, quality: number, format: SaveFormat) {
  const image = await ImageManipulator.manipulate(uri)
    .resize({ width: Math.max(1, Math.round(width)), height: Math.max(1, Math.round(height)) })
    .renderAsync();
  const saved = await image.saveAsync({ compress: quality, format });
  return described(saved.uri, saved);
}

function described(uri: string, { width, height }: PictureSize): Picture {
  const { name, size } = new File(uri);
  return { uri, fileName: name, fileSize: size, width, height };
}
