import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { Result } from '@/core/network/result';
import type { Picture } from '@/platform/pictures';
import type { AnalysisBlock } from './reading/records';

export interface Analysis {
  blocks?: AnalysisBlock[] | null;
  /** The picture that was handed in, so that whoever sends several knows which one this is. */
  compressImageData?: Picture;
}

export class DocScannerApiClient extends BaseApiClient {
  getPath() {
    return 'invoices';
  }

  /** Has the server read a JPEG of less than 1 MB. */
  async uploadImage(fileName: string | undefined, uri: string, compressImageData?: Picture): Promise<Result<Analysis>> {
    const file = { uri, name: fileName ?? 'picture.jpg', type: 'image/jpeg' };
    const answer = await this.upload<Analysis>('/analyze-document', { file }, { endsSession: false });
    return answer.success && compressImageData ? { ...answer, data: { ...answer.data, compressImageData } } : answer;
  }
}
