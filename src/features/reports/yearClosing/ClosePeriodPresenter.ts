import { andRefresh, displayError } from '@/core/errors/showErrors';
import type { Result } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { ClosingJeRow, ClosingRange, ClosingSettings } from '../data/yearClosing/closings';
import { ReportsApiClient } from '../data/yearClosing/ReportsApiClient';
import { type Closing, closingLog } from './periodTypes';

interface ClosePeriodView {
  showSettings(settings: ClosingSettings): void;
  showPreview(rows: ClosingJeRow[]): void;
  onNoSettings(): void;
  onDone(): void;
  /** Somebody else may have closed the period. */
  onRefused(): void;
}

const told = { onError: displayError };

export class ClosePeriodPresenter extends Presenter<ClosePeriodView> {
  private readonly client = new ReportsApiClient();
  private preview?: { range: ClosingRange; answer: Promise<Result<ClosingJeRow[]>> };

  getClosingSettings() {
    this.load(() => this.client.getClosingSettings(), this.view.showSettings, told);
  }

  /** For a save that finds no settings at hand. */
  getSettingsAgain() {
    return this.send(
      () => this.client.getClosingSettings(),
      (settings) => (settings.id != null && settings.closingPeriod ? this.view.showSettings(settings) : this.view.onNoSettings()),
      told,
    );
  }

  getJEData(range: ClosingRange) {
    const answer = this.client.getJEData(range);
    this.preview = { range, answer };
    this.view.showPreview([]);
    this.load(() => answer, this.view.showPreview, { loader: 'never', onError: 'silent' });
    return answer;
  }

  createClosingLog(closing: Closing) {
    const create = async (rows: ClosingJeRow[]) => {
      const result = await this.client.createClosingLog(closingLog(closing, rows));
      return result.success ? this.view.onDone() : result;
    };
    return this.send(() => this.previewOf(closing.period.range), create, { onError: andRefresh(this.view.onRefused, displayError) });
  }

  deleteClosingLog(id: number) {
    return this.send(() => this.client.deleteClosingLog(id), this.view.onDone, { onError: andRefresh(this.view.onRefused, displayError) });
  }

  /** A closing carries the preview of its own range: the one under way is waited for, a failed one asked again. */
  private async previewOf(range: ClosingRange) {
    const { preview } = this;
    const result = preview?.range.startDate === range.startDate && preview.range.endDate === range.endDate ? await preview.answer : undefined;
    return result?.success ? result : this.getJEData(range);
  }
}
