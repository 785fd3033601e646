import { getFileExtension } from '@/core/format/text';
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { getMimeType } from './getMimeType';

/** Fetches files that the user wants to keep. */
export class DownloadFileApiClient extends BaseApiClient {
  /** Answers where the file lies on the device. */
  downloadFile(url: string, fileName: string, accept?: string) {
    return this.download(url, fileName, undefined, { accept, keptAs: getMimeType(getFileExtension(fileName)) });
  }
}
