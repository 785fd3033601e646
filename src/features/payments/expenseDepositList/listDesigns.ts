/*
 * Describes the two lists, expenses and deposits, as data: which side of the money they show,
 * which details screen a row opens, and their texts and tap events. The screen looks its design up
 * by the name of its route, so one screen serves both.
 */
import dayjs from 'dayjs';
import { getYearStartDate } from '@/core/format/dates';
import type { TextKey } from '@/core/localisation/strings';
import { type MoneySide, moneySides } from '@/features/documents/data/MoneySide';
import type { TapEvent } from '../data/expenseDeposits';

export type ListRoute = 'AllExpenses' | 'AllDeposits';
/**
 * Both days count as part of the range when it becomes a query. The default range therefore also
 * takes in the first day of the next year.
 */
export type DateRange = [from: Date, to: Date];

export interface ListDesign {
  side: MoneySide;
  details: 'ExpenseDetailsScreen' | 'DepositDetailsScreen';
  texts: Record<'title' | 'direct' | 'advance' | 'first' | 'invitation' | 'create', TextKey>;
  events: Record<'row' | 'create', TapEvent>;
  /** A choice in one of the sheets brings a closed date chip back. */
  recallsChip?: true;
}

/** The days that are listed until the user picks others: this year's. */
export const defaultRange = (): DateRange => [getYearStartDate(), dayjs(getYearStartDate()).add(1, 'year').toDate()];

/**
 * The Record type demands a design for each ListRoute, so a new route doesn't compile without one.
 * Only the deposits set recallsChip; in the expenses a closed chip stays away until a range is
 * picked.
 */
export const listDesigns: Record<ListRoute, ListDesign> = {
  AllExpenses: {
    side: moneySides.out,
    details: 'ExpenseDetailsScreen',
    texts: {
      title: 'expenses',
      direct: 'direct_expense',
      advance: 'pre_payment',
      first: 'first Expense',
      invitation: 'expenseParaMessage',
      create: 'createNewExpenseButton',
    },
    events: { row: 'ExpenseTCTapped', create: 'createNewExpenseButtonTapped' },
  },
  AllDeposits: {
    side: moneySides.in,
    details: 'DepositDetailsScreen',
    texts: {
      title: 'deposits',
      direct: 'direct_payment',
      advance: 'advance_payment',
      first: 'first Deposit',
      invitation: 'depositParaMessage',
      create: 'createNewDepositButton',
    },
    events: { row: 'DepositTCTapped', create: 'createNewDepositButtonTapped' },
    recallsChip: true,
  },
};
