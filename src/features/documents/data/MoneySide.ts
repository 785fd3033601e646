import { CacheConstants } from '@/core/cache/CacheConstants';
import { AppModules } from '@/core/constants/AppModules';
import type { AttachmentModule } from '@/core/files/AttachmentApiClient';

/** How the money that comes in, or the money that goes out, is served. */
export interface MoneySide {
  type: typeof AppModules.Deposit | typeof AppModules.Expense;
  path: string;
  /** Below `path`: where its deposits or expenses are listed, looked up by code, and saved. */
  list: string;
  search: string;
  save: string;
  attachments: AttachmentModule;
  cachedList: string;
  /** The organisation's own account, and the lines. */
  accountKey: 'accountCodePayTo' | 'accountCodePayFrom';
  linesKey: 'receivePaymentItemDtoList' | 'makePaymentItemDtoList';
}

export const moneySides: Record<'in' | 'out', MoneySide> = {
  in: {
    type: AppModules.Deposit,
    path: 'payments/receive',
    list: '/deposits',
    search: '/deposits',
    save: '/taxgroupdeposit',
    attachments: 'DEPOSIT',
    cachedList: CacheConstants.DepositApiClient.getDepositList,
    accountKey: 'accountCodePayTo',
    linesKey: 'receivePaymentItemDtoList',
  },
  out: {
    type: AppModules.Expense,
    path: 'payments/make',
    list: '/expenses',
    search: '',
    save: '/expensetaxgroup',
    attachments: 'EXPENSE',
    cachedList: CacheConstants.ExpenseApiClient.getExpenseList,
    accountKey: 'accountCodePayFrom',
    linesKey: 'makePaymentItemDtoList',
  },
};
