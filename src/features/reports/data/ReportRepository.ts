import { BaseRepository } from '@/core/cache/BaseRepository';
import { answered } from '@/core/network/result';
import type { Period } from './period';
import { ReportApiClient, type ReportSource } from './ReportApiClient';

export class ReportRepository<Answer, Report extends object> extends BaseRepository {
  readonly apiClient: ReportApiClient<Answer, Report>;

  constructor(private readonly source: ReportSource<Answer, Report>) {
    super();
    this.apiClient = new ReportApiClient(source);
  }

  /** Every report comes with the period of its figures. That of the cached copy may be another than the one asked for. */
  async getReport(period: Period, showCached?: (report: Report & Period) => void) {
    if (showCached) this.loadCache<Report & Partial<Period>>(this.source.cacheKey, (copy) => showCached({ ...period, ...copy }));
    const result = await this.apiClient.getReport(period);
    return result.success ? answered<Report & Period>({ ...this.source.convert(result.data), ...period }) : result;
  }
}
