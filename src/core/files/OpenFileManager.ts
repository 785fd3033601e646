import { getFileExtension } from '@/core/format/text';
import { files } from '@/platform/files';
import { getMimeType } from './getMimeType';

export class OpenFileManager {
  /** Shows a file of the device in an app made for it; where there is none, nothing happens. */
  openFile(address: string) {
    files.open(address, getMimeType(getFileExtension(address))).catch((failure) => console.debug('Not opened', failure));
  }
}
