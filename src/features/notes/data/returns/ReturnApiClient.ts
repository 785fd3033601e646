/*
 * Sends the requests for returns under the path of one side, which is fixed when the client is
 * made. Returns are read by the code and type of their document, but deleted by their own code,
 * whose query key depends on the side.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import { buildQueryParam } from '@/core/network/requests';
import type { ReturnSide } from './ReturnSide';
import type { ReturnRecord } from './returns';

/** The requests of sales returns, or of purchase returns. */
export class ReturnApiClient extends BaseApiClient {
  constructor(private readonly side: ReturnSide) {
    super();
  }

  getPath() {
    return this.side.path;
  }

  getReturns(documentCode: string, documentType: string) {
    const query = buildQueryParam([
      { key: 'documentCode', value: documentCode },
      { key: 'documentType', value: documentType },
    ]);
    return this.get<ReturnRecord[]>(`/details/${query}`, { list: true });
  }

  createReturn(request: object) {
    return this.post<unknown>('', request, { mayBeEmpty: true });
  }

  deleteReturn(code: string) {
    return this.remove<unknown>(buildQueryParam([{ key: this.side.codeKey, value: code }]));
  }
}
