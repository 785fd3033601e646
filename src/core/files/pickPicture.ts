import { type Picture, pictures } from '@/platform/pictures';
import { checkForCameraPermission } from './devicePermissions';

/** iOS opens no picker while a sheet is still leaving. */
const sheetLeaves = 100;

/** One picture in the size that records keep. A picker that can't be opened is like one that was closed again. */
export async function choosePicture(from: 'camera' | 'library'): Promise<Picture | undefined> {
  const [picture] = await pictures.pick({ from, size: 640, quality: 0.5 }).catch(() => []);
  return picture;
}

/** Takes or chooses a record's picture from the source that `ImagePickerModuleAlert` has answered. A cancelled or failed pick tells nothing. */
export function pickPicture(source: 'Camera' | 'Gallery' | undefined, onPicked: (picture: Picture) => void) {
  if (!source) return;
  const pick = async () => {
    const picture = await choosePicture(source === 'Camera' ? 'camera' : 'library');
    if (picture) onPicked(picture);
  };
  setTimeout(() => (source === 'Camera' ? checkForCameraPermission(pick) : pick()), sheetLeaves);
}
