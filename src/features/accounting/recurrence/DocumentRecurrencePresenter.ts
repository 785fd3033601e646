import { AppModules, type ByDocumentType } from '@/core/constants/AppModules';
import { getCountryInfo } from '@/core/constants/countries';
import { answered, mapped } from '@/core/network/result';
import { Presenter } from '@/core/screen/Presenter';
import { TokenManager } from '@/core/session/TokenManager';
import { DocumentRecurrenceApiClient } from '../data/recurrence/DocumentRecurrenceApiClient';
import type { RecurrenceSchedule } from '../data/recurrence/schedule';
import type { RecurrenceParams } from '../routes';
import { scheduleOf, scheduleValues } from './scheduleValues';

const serverTypes: ByDocumentType<string> = {
  [AppModules.Quotation]: 'QUOTATION',
  [AppModules.SalesInvoice]: 'SALES_INVOICE',
  [AppModules.SalesOrder]: 'SALES_ORDER',
  [AppModules.PurchaseOrder]: 'PURCHASE_ORDER',
  [AppModules.PurchaseInvoiceProduct]: 'PURCHASE_INVOICE',
  [AppModules.PurchaseInvoiceExpense]: 'PURCHASE_INVOICE',
  [AppModules.JournalEntry]: 'JOURNAL_ENTRY',
};

const getDocumentType = (module?: string) => (module === undefined ? undefined : (serverTypes[module] ?? ''));

/** That of the organisation's country, without its "UTC". */
const getTimezoneOffset = () => getCountryInfo(TokenManager.shared().getSelectedTenant()?.country ?? '')?.timezone.slice(3);

/** A document that never recurred is as one whose schedule is switched off. */
const bodyOf = ([schedule]: RecurrenceSchedule[]): RecurrenceSchedule => (schedule?.active ? scheduleOf(scheduleValues(schedule)) : { active: false });

const together = ['active', 'infinite', 'interval', 'firstDocumentDate', 'endingDate', 'customInterval', 'customPeriod'] as const;

export interface RecurrenceView {
  showSchedules(schedules: RecurrenceSchedule[]): void;
  onSaved(): void;
}

export class DocumentRecurrencePresenter extends Presenter<RecurrenceView> {
  private readonly client = new DocumentRecurrenceApiClient();

  private stored: RecurrenceSchedule[] = [];

  getDetails(params: RecurrenceParams) {
    const { documentCode, localData } = params;
    const show = (schedules: RecurrenceSchedule[]) => {
      this.stored = schedules;
      this.view.showSchedules(schedules);
    };
    this.load(async () => (documentCode ? this.read(params) : answered(localData ? [localData] : [])), show, { key: 'schedule' });
  }

  /** A colleague may have set or ended it meanwhile. */
  save(schedule: RecurrenceSchedule, params: RecurrenceParams) {
    const timeZoneOffset = getTimezoneOffset();
    const { documentType, documentCode, returnResult, callback, onSaved } = params;
    if (!returnResult) {
      const read = async () => mapped(await this.read(params), bodyOf);
      const update = (body: RecurrenceSchedule) => this.client.save({ ...body, documentType: getDocumentType(documentType), documentCode, timeZoneOffset });
      const saved = (_: unknown, { active }: RecurrenceSchedule) => {
        onSaved?.(active);
        this.view.onSaved();
      };
      return this.sendChange({ opened: bodyOf(this.stored), changed: schedule, read, update, together }, saved);
    }
    callback?.(schedule.active ? { ...schedule, timeZoneOffset } : schedule);
    this.view.onSaved();
  }

  private read({ documentType, documentCode = '' }: RecurrenceParams) {
    return this.client.getDetails({ documentCodes: [documentCode], documentType: getDocumentType(documentType) });
  }
}
