import { answered, type Result } from '@/core/network/result';
import { DownloadFileApiClient } from './DownloadFileApiClient';
import { OpenFileManager } from './OpenFileManager';

export class FileRepository {
  private readonly apiClient = new DownloadFileApiClient();
  private readonly openFileManager = new OpenFileManager();

  /** Downloads a file and hands it to the device's viewer, which it doesn't wait for. */
  async openFile(url: string, fileName: string): Promise<Result<null>> {
    const download = await this.apiClient.downloadFile(url, fileName);
    if (!download.success) return download;
    this.openFileManager.openFile(download.data);
    return answered(null);
  }
}
