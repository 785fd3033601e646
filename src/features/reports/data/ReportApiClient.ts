import { DownloadFileApiClient } from '@/core/files/DownloadFileApiClient';
import { buildQueryParam } from '@/core/network/requests';
import type { Period } from './period';

/** Where a report is asked for, and what is made of the answer. */
export interface ReportSource<Answer, Report> {
  /** Below the main API, up to the query. */
  path(): string;
  dateKeys: readonly [from: string, to: string];
  /** The answer is an array. */
  list?: true;
  /** One for all periods: the copy says which it is of. */
  cacheKey: string;
  convert(answer: Answer): Report;
}

export class ReportApiClient<Answer, Report> extends DownloadFileApiClient {
  constructor(private readonly source: ReportSource<Answer, Report>) {
    super();
  }

  /** The answer, whose report is kept with its period. */
  getReport(period: Period) {
    const { path, list, cacheKey, convert } = this.source;
    const cacheForm = (answer: Answer) => ({ ...convert(answer), ...period });
    return this.get<Answer>(path() + this.query(period), { list, cacheAs: cacheKey, cacheForm });
  }

  /** Leaves the cache alone. */
  getAnswer(period: Period) {
    return this.get<Answer | null>(this.source.path() + this.query(period), { mayBeEmpty: true });
  }

  getWorkbook(path: string, fileName: string, period: Period) {
    return this.downloadFile(this.getFullBaseUrl() + path + this.query(period), fileName, 'application/vnd.ms-excel');
  }

  private query({ fromDate, toDate }: Period) {
    const [from, to] = this.source.dateKeys;
    return buildQueryParam([
      { key: from, value: fromDate },
      { key: to, value: toDate },
    ]);
  }
}
