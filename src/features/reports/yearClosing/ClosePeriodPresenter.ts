/*
 * Loads what is needed to close a period, and creates or deletes the closing. The preview that the
 * user sees goes back into createClosingLog, which compares it with a fresh one before anything is
 * created. Creating and deleting both end in onDone of the view.
 */
import { outdated } from '@/core/errors/conflicts';
import { displayError, showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { noneIfRefused } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import type { ClosingJeRow, ClosingRange, ClosingSettings } from '../data/yearClosing/closings';
import { ReportsApiClient } from '../data/yearClosing/ReportsApiClient';
import { type Closing, changedAccounts, closingLog } from './periodTypes';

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
    // The old rows go first: a failure of this load is silent, and they would otherwise stay
    // beside the new dates and be saved with them.
    this.view.showPreview([]);
    this.load(() => this.client.getJEData(range), this.view.showPreview, { loader: 'never', onError: 'silent', needed: true, refusable: false });
  }

  /** Colleagues may have booked in the period since the preview was shown. */
  createClosingLog(closing: Closing, preview: ClosingJeRow[]) {
    const request = async () => {
      const newest = noneIfRefused(await this.client.getJEData(closing.period.range), preview);
      // When the fresh preview can't be had, the request ends with that failure and nothing is
      // created.
      if (!newest.success) return newest;
      const changed = changedAccounts(preview, newest.data);
      if (!changed.length) return this.client.createClosingLog(closingLog(closing, preview));
      // At least one account differs, so no closing is created. The newest rows replace the
      // preview and the message lists the changed accounts, one on each line; the next "Save" then
      // compares against these rows.
      return outdated(() => {
        this.view.showPreview(newest.data);
        showMessage(strings('closing_changed_meanwhile', { accounts: changed.join('\n') }));
      });
    };
    return this.send<unknown>(request, this.view.onDone, { onError: displayError, creates: true });
  }

  deleteClosingLog(id: number) {
    return this.send(() => this.client.deleteClosingLog(id), this.view.onDone, { onError: displayError });
  }
}
