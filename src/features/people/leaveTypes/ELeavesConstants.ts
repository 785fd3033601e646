/*
 * Holds the choices of the leave type's form and turns them into what pickers and lists show. Two
 * tables indexed by SelectType give each picker its title and its options; the functions below
 * them read those tables, so a new picker needs an entry in both. Texts are looked up at the
 * moment of the call instead of being stored. The sort options and the label colours of leave
 * types are kept here too.
 */
import { strings } from '@/core/localisation/strings';
import { colors } from '@/core/theme/ThemeConstants';
import type { LeaveTypeSort } from '../data/leaveRecords';

/** What a record stores, with its text, in the order in which pickers list them. */
type Options = Record<string, string>;

/** The tables of texts are getters, so that they follow the app's language. */
export const ELeavesConstants = {
  get LeaveAccural(): Options {
    return { monthly: strings('el_monthly'), yearly: strings('el_yearly'), one_time: strings('el_one_time') };
  },
  // Which days can be chosen depends on the accrual, so the outer key is a key of LeaveAccural. An
  // accrual added there needs an entry here and in LeaveAccuralOnDefault.
  get LeaveAccuralOn(): Record<string, Options | undefined> {
    return {
      monthly: { first_day_of_month: strings('el_first_day_of_month'), last_day_of_month: strings('el_last_day_of_month') },
      yearly: { first_day_of_year: strings('el_first_day_of_year'), last_day_of_year: strings('el_last_day_of_year') },
      one_time: { one_time: strings('el_one_time') },
    };
  },
  LeaveAccuralOnDefault: { one_time: 'one_time', yearly: 'first_day_of_year', monthly: 'first_day_of_month' } as Record<string, string>,
  get LeaveProrate(): Options {
    return { number_of_days: strings('el_number_of_days'), number_of_months: strings('el_number_of_months'), disabled: strings('el_disabled') };
  },
  get Gender(): Options {
    return { all: strings('All'), male: strings('el_male'), female: strings('el_female') };
  },
  get MaritalStatus(): Options {
    return {
      all: strings('All'),
      single: strings('el_single'),
      married: strings('el_married'),
      separated: strings('el_separated'),
      divorce: strings('el_divorced'),
      widowed: strings('el_widowed'),
    };
  },
  // Whether a type is paid is a boolean written as text, because object keys are strings. Code
  // that compares a value with these keys has to pass it through String first.
  get LeaveType(): Options {
    return { true: strings('el_paid'), false: strings('el_unpaid') };
  },
  LabelColor: ['green', 'deep-orange', 'indigo', 'yellow', 'deep-purple', 'grey'] as const,
};

/** The pickers of the leave type's form. */
export enum SelectType {
  /**
   * No picker is open. It is -1 and so truthy: test for it by comparison, not by truthiness.
   */
  None = -1,
  LeaveType = 1,
  LeaveProrate = 2,
  LeaveAccural = 3,
  LeaveAccuralOn = 4,
  Gender = 5,
  MaritalStatus = 6,
}

/**
 * Functions, not strings, since this table is built once on import and would otherwise keep the
 * language of that moment.
 */
const SelectTypeTitle: Record<SelectType, () => string> = {
  [SelectType.None]: () => '',
  [SelectType.LeaveType]: () => strings('el_leave_type'),
  [SelectType.LeaveProrate]: () => strings('el_leave_prorate'),
  [SelectType.LeaveAccural]: () => strings('el_leave_accural'),
  [SelectType.LeaveAccuralOn]: () => strings('el_leave_accural_date'),
  [SelectType.Gender]: () => strings('el_gender'),
  [SelectType.MaritalStatus]: () => strings('el_marital_status'),
};

const SelectTypeData: Record<SelectType, (accrual?: string | null) => Options> = {
  [SelectType.None]: () => ({}),
  [SelectType.LeaveType]: () => ELeavesConstants.LeaveType,
  [SelectType.LeaveProrate]: () => ELeavesConstants.LeaveProrate,
  [SelectType.LeaveAccural]: () => ELeavesConstants.LeaveAccural,
  // The one entry that uses the accrual. A missing or unknown accrual gives no options instead of
  // failing.
  [SelectType.LeaveAccuralOn]: (accrual) => ELeavesConstants.LeaveAccuralOn[accrual ?? ''] ?? {},
  [SelectType.Gender]: () => ELeavesConstants.Gender,
  [SelectType.MaritalStatus]: () => ELeavesConstants.MaritalStatus,
};

export const ELeavesTestHelper = { SelectTypeTitle, SelectTypeData };

export const getSelectLabel = (selectType: SelectType) => SelectTypeTitle[selectType]();

export const getBottomSheetTitle = (selectType = SelectType.None) => strings('select_named', { what: getSelectLabel(selectType) });

/**
 * The options keep the order in which their table lists them. LeaveType gives the ids 'true' and
 * 'false', as text and not as booleans.
 */
export const prepareBSData = (selectType: SelectType, accrual?: string | null) =>
  Object.entries(SelectTypeData[selectType](accrual)).map(([id, name]) => ({ id, name }));

/** The text of a stored key; nothing for one that the picker doesn't offer. */
export const getOptionText = (selectType: SelectType, key: unknown, accrual?: string | null) => SelectTypeData[selectType](accrual)[String(key)] ?? '';

export interface SortOption {
  id: LeaveTypeSort;
  name: string;
}

export const getLTListSortOptions = (): SortOption[] => [
  { id: { key: 'updatedAt', dir: 'desc' }, name: strings('date') },
  { id: { key: 'daysPerYear', dir: 'desc' }, name: strings('el_days_per_year') },
  { id: { key: 'leaveStatus', dir: 'asc' }, name: strings('status') },
];

const labelColors: Record<string, string> = {
  'deep-purple': colors.leaveDeepPurple,
  indigo: colors.leaveIndigo,
  yellow: colors.leaveYellow,
  'deep-orange': colors.leaveDeepOrange,
  grey: colors.leaveGrey,
  green: colors.leaveGreen,
};

/**
 * A missing or unknown name gives purple. A name added to LabelColor therefore needs its entry in
 * labelColors, or it would show as purple too.
 */
export const resolveLeaveTypeLabelColor = (colorName?: string | null) => labelColors[colorName ?? ''] ?? colors.purple;
