import { displayError } from '@/core/errors/showErrors';
import { attempt } from '@/core/errors/unexpected';
import type { Result } from '@/core/network/result';
import type { Picture } from '@/platform/pictures';
import { pickPicture } from './pickPicture';

/**
 * Makes an attachment of a picture from the source that `ImagePickerModuleAlert` has answered. A cancelled pick does nothing.
 * A failed upload is told, and `reload` runs all the same: the file may have arrived although the answer hasn't.
 */
export function attachPicture(
  source: 'Camera' | 'Gallery' | undefined,
  upload: (picture: Picture) => Promise<Result<unknown>>,
  reload: () => void,
  showLoader?: (uploading: boolean) => void,
) {
  pickPicture(source, async (picture) => {
    showLoader?.(true);
    const answer = await attempt(() => upload(picture));
    showLoader?.(false);
    if (!answer.success) displayError(answer.error);
    reload();
  });
}
