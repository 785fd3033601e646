import { displayError } from '@/core/errors/showErrors';
import { Presenter } from '@/core/screen/Presenter';
import type { ClosingJeRow, ClosingRange, ClosingSettings } from '../data/yearClosing/closings';
import { ReportsApiClient } from '../data/yearClosing/ReportsApiClient';
import { type Closing, closingLog } from './periodTypes';

interface ClosePeriodView {
  showSettings(settings: ClosingSettings): void;
  showPreview(rows: ClosingJeRow[]): void;
  onDone(): void;
}

export class ClosePeriodPresenter extends Presenter<ClosePeriodView> {
  private readonly client = new ReportsApiClient();

  getClosingSettings() {
    this.load(() => this.client.getClosingSettings(), this.view.showSettings, { onError: displayError, needed: true });
  }

  /** A closing carries the preview of its own range. */
  getJEData(range: ClosingRange) {
    this.view.showPreview([]);
    this.load(() => this.client.getJEData(range), this.view.showPreview, { loader: 'never', onError: 'silent', needed: true, refusable: false });
  }

  createClosingLog(closing: Closing, preview: ClosingJeRow[]) {
    return this.send(() => this.client.createClosingLog(closingLog(closing, preview)), this.view.onDone, {
      onError: displayError,
      creates: true,
    });
  }

  deleteClosingLog(id: number) {
    return this.send(() => this.client.deleteClosingLog(id), this.view.onDone, { onError: displayError });
  }
}
