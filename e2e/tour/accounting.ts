/*
 * Ways through the chart of accounts, the account forms and the schedule of a recurring journal
 * entry. Most of them branch off chart, form or schedule, while the bank account's form and the
 * schedule are opened directly with parameters.
 */
import { AppModules } from '@/core/constants/AppModules';
import { signedIn } from '../guide/way';

const chart = signedIn().open('COAStack');
const assets = chart.tap('expandableSectionHeaderAsset');
/**
 * The account's row lies within the Asset section, which has to be expanded before it can be
 * tapped.
 */
const details = assets.tap('account_Current Account');
const form = chart.tap('actionsHeaderRightButtonAction');
const groups = form.tap('groupSelectTextAction');
const bankAccount = signedIn().open('AddAccountScreen', { preFillName: 'Till' });
/**
 * The screen is given the module's constant, but the stored schedules are searched by the text
 * JOURNAL_ENTRY. The code of the first match is handed on.
 */
const schedule = signedIn().open('DocumentRecurrenceScreen', ({ first }) => ({
  documentType: AppModules.JournalEntry,
  documentCode: first<{ documentCode: string }>('schedules', { documentType: 'JOURNAL_ENTRY' }).documentCode,
}));
const intervals = schedule.tap('intervalSelectTextAction');
/**
 * The way to the units goes through this choice, so 'schedule, units' builds on custom and not on
 * schedule.
 */
const custom = intervals.tap('bottomActionsItemAction_Custom');

export default {
  chart,
  'chart, from its tile': signedIn().tile('Chart of accounts'),
  'chart, assets': assets,
  details,
  'details, deleting': details.tap('actionsHeaderRightButton2Action'),
  'form, editing': details.tap('actionsHeaderRightButtonAction'),
  form,
  groups,
  'form, a bank': groups.tap('accountGroup_Bank'),
  'form, with TDS': form.do((page, _, words) => page.getByRole('switch', { name: words('Deduct TDS') }).click()),
  'bank account': bankAccount,
  'bank account, groups': bankAccount.tap('groupSelectTextAction'),
  schedule,
  'schedule, intervals': intervals,
  'schedule, custom': custom,
  'schedule, units': custom.tap('unitSelectTextAction'),
  'schedule, first day': schedule.tap('firstSelectTextAction'),
};
