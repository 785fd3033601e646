import { BaseApiClient } from '@/core/network/BaseApiClient';
import { files } from '@/platform/files';

/** Fetches files that the user wants to keep. */
export class DownloadFileApiClient extends BaseApiClient {
  /** Answers where the file lies on the device. */
  async downloadFile(url: string, fileName: string, accept?: string) {
    const answer = await this.download(url, fileName, undefined, { accept });
    // The app can show the file without this copy.
    if (answer.success) await files.keepForUser(answer.data).catch(() => {});
    return answer;
  }
}
