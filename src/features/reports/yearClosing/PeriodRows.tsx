/*
 * Shows the inputs that a period type needs: a date row for monthly and custom periods, quarter
 * and year for quarterly ones, and the year alone for the rest. What is picked goes to the parent
 * through onChange and comes back as "choice", so the only state kept here is whether the month
 * picker is open. A closing that was made fills the same rows from its own data and locks them.
 */
import { useState } from 'react';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SheetRow } from '@/component/form/SheetRow';
import { useRangeCalendar } from '@/component/picker/useRangeCalendar';
import { strings } from '@/core/localisation/strings';
import { yearsFrom } from '../data/months';
import type { ListedClosing, PeriodType } from '../data/yearClosing/closings';
import { MonthPicker } from './MonthPicker';
import { type PeriodChoice, periodTypes } from './periodTypes';

interface PeriodRowsProps {
  type: PeriodType;
  choice: PeriodChoice;
  /**
   * Receives just the part that was picked, such as { quarter: 2 }; the caller has to merge it, or
   * the year chosen before would be lost.
   */
  onChange(patch: PeriodChoice): void;
  /** A closing that was made: its period is shown, and nothing can be picked. */
  log?: ListedClosing;
}

const years = yearsFrom(2011, 69);
const quarterName = (quarter: number) => `${strings('close_period_quarter')} ${quarter}`;

/** The rows in which a period of this type is picked. */
export function PeriodRows({ type, choice, onChange, log }: PeriodRowsProps) {
  const [picksMonth, setPicksMonth] = useState(false);
  // The calendar hands over its days as separate arguments, which are gathered into one array for
  // the choice.
  const { calendar, open } = useRangeCalendar((...days) => onChange({ days }));
  const range = log ? { startDate: log.fromDate, endDate: log.toDate } : periodTypes[type].periodOf(choice)?.range;
  // Stays undefined until the choice makes a whole period, so the row is empty up to then.
  const days = range && `${range.startDate} ${range.endDate}`;
  // A stored one is called "QUARTER1".
  const quarter = log ? Number(log.period.slice(-1)) : choice.quarter;
  // Spread into each row, so that a closing that was made can't be changed through any of them.
  const locked = { disabled: !!log, disableIcon: !!log };

  if (type === 'MONTHLY' || type === 'CUSTOM') {
    // Year and month arrive together from the picker and are passed on as one patch. The picker
    // has to be taken away here, as it doesn't close itself.
    const takeMonth = (month: PeriodChoice) => {
      setPicksMonth(false);
      onChange(month);
    };
    // Both types show the resulting dates in the same row and differ in what a tap opens: the
    // range calendar for a custom period, the month picker for a monthly one.
    return (
      <>
        <SelectTextView
          {...locked}
          label={strings('close_period_date')}
          value={days}
          onClick={type === 'CUSTOM' ? open : () => setPicksMonth(true)}
          testIdPrefix="periodDate"
        />
        {picksMonth && <MonthPicker year={choice.year} month={choice.month} onChosen={takeMonth} onClose={() => setPicksMonth(false)} />}
        {calendar}
      </>
    );
  }

  // A yearly period shows its full dates, a quarterly one just the year, since the quarter has its
  // own row. For a closing that was made, the year is the first four characters of its start date:
  // "2024-04-01" gives "2024". The options are turned into numbers before they are compared or
  // stored, as the choice holds the year as a number.
  return (
    <>
      {type === 'QUARTERLY' && (
        <SheetRow
          {...locked}
          label={strings('close_period_quarter')}
          title={strings('select_quarter')}
          value={quarter && quarterName(quarter)}
          options={[1, 2, 3, 4]}
          nameOf={quarterName}
          isChosen={(one) => one === quarter}
          onChosen={(chosen) => onChange({ quarter: chosen })}
          testIdPrefix="periodQuarter"
        />
      )}
      <SheetRow
        {...locked}
        label={strings('close_period_year')}
        title={strings('select_year')}
        value={type === 'YEARLY' ? days : (log?.fromDate.slice(0, 4) ?? choice.year)}
        options={years}
        opensAt={String(choice.year ?? new Date().getFullYear())}
        nameOf={String}
        isChosen={(year) => Number(year) === choice.year}
        onChosen={(year) => onChange({ year: Number(year) })}
        testIdPrefix="periodYear"
      />
    </>
  );
}
