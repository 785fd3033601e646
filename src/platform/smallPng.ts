import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { fitted, type PictureSize } from './pictureSizes';

type Source = Parameters<typeof ImageManipulator.manipulate>[0];

/** A picture made small, as the Base64 of a PNG. It leaves nothing behind, since it is asked for several times a second. Phones only. */
export async function smallPng(source: Source, { width, height }: PictureSize, longestSide: number) {
  const steps = ImageManipulator.manipulate(source).resize(fitted({ width, height }, longestSide));
  const image = await steps.renderAsync().finally(() => steps.release());
  const { uri, base64 } = await image.saveAsync({ format: SaveFormat.PNG, base64: true }).finally(() => image.release());
  new File(uri).delete();
  return base64;
}
