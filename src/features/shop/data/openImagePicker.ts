import { FILE_SIZE_1MB, getCompressedImagePromise } from '@/core/files/images';
import { type Picture, pictures } from '@/platform/pictures';

/** One picture from the library, small enough to be sent. When the library fails, neither is called. */
export async function openImagePicker(onPicked: (image: Picture) => void, onCancelled?: () => void) {
  let image: Picture | undefined;
  try {
    const [picked] = await pictures.pick({ from: 'library', size: 640, quality: 0.7 });
    image = picked && (await getCompressedImagePromise(picked, FILE_SIZE_1MB));
  } catch (failure) {
    return console.debug('ImagePicker Error: ', failure);
  }
  if (image) onPicked(image);
  else onCancelled?.();
}
