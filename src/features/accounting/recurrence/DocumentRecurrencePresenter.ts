/*
 * Loads a recurrence schedule for its view and hands back the edited one, by one of two routes. A
 * stored document is read from the server and saved to it by type and code. A record that is still
 * being written starts from the schedule in the route's parameters, and the result goes back
 * through their callback.
 */
import { AppModules, type ByDocumentType } from '@/core/constants/AppModules';
import { getCountryInfo } from '@/core/constants/countries';
import { answered } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { DocumentRecurrenceApiClient } from '../data/recurrence/DocumentRecurrenceApiClient';
import type { RecurrenceSchedule } from '../data/recurrence/schedule';
import type { RecurrenceParams } from '../routes';

const serverTypes: ByDocumentType<string> = {
  [AppModules.Quotation]: 'QUOTATION',
  [AppModules.SalesInvoice]: 'SALES_INVOICE',
  [AppModules.SalesOrder]: 'SALES_ORDER',
  [AppModules.PurchaseOrder]: 'PURCHASE_ORDER',
  [AppModules.PurchaseInvoiceProduct]: 'PURCHASE_INVOICE',
  [AppModules.PurchaseInvoiceExpense]: 'PURCHASE_INVOICE',
  [AppModules.JournalEntry]: 'JOURNAL_ENTRY',
};

/**
 * An absent module stays undefined and isn't looked up; one that the table doesn't hold gets the
 * fallback string.
 */
const getDocumentType = (module?: string) => (module === undefined ? undefined : (serverTypes[module] ?? ''));

/** That of the organisation's country, without its "UTC". */
const getTimezoneOffset = () => getCountryInfo(TokenManager.shared().getSelectedTenant()?.country ?? '')?.timezone.slice(3);

export interface RecurrenceView {
  showSchedules(schedules: RecurrenceSchedule[]): void;
  onSaved(): void;
}

export class DocumentRecurrencePresenter extends Presenter<RecurrenceView> {
  private readonly client = new DocumentRecurrenceApiClient();

  getDetails({ documentType, documentCode, localData }: RecurrenceParams) {
    const read = () => this.client.getDetails({ documentCodes: [String(documentCode)], documentType: getDocumentType(documentType) });
    // The document's code decides here, not `returnResult`. Without a code nothing is fetched: the
    // local schedule, or an empty list, is wrapped as an answer so that both cases run through
    // `load`. `showSchedules` is handed over detached, so a view must not use `this` in it.
    this.load(async () => (documentCode ? read() : answered(localData ? [localData] : [])), this.view.showSchedules);
  }

  save(schedule: RecurrenceSchedule, params: RecurrenceParams) {
    const timeZoneOffset = getTimezoneOffset();
    const { documentType, documentCode, returnResult, callback, onSaved } = params;
    if (!returnResult) {
      const body = { ...schedule, documentType: getDocumentType(documentType), documentCode, timeZoneOffset };
      // The opener of the screen hears of the new state before the view does, since the view may
      // close the screen.
      const saved = () => {
        onSaved?.(schedule.active);
        this.view.onSaved();
      };
      return this.send(() => this.client.save(body), saved, { creates: false });
    }
    // A schedule that is switched off goes back without a time zone.
    callback?.(schedule.active ? { ...schedule, timeZoneOffset } : schedule);
    this.view.onSaved();
  }
}
