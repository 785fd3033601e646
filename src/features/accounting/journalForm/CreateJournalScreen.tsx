/*
 * Adds to the common journal form what a manual entry has of its own: a schedule, a currency, the
 * amount still out of balance, and the debit and credit lines. `JournalForm` owns the draft, and
 * `entryDesign` supplies its checks and its request body. The pickers opened here answer through
 * callbacks that patch the draft. The unbalanced amount is worked out afresh from the lines at
 * each render, so it needs no update of its own.
 */
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextView } from '@/component/form/SelectTextView';
import { convertCurrencyWithSymbol, getCurrencySymbolByCode, isMultiCurrencyEnabled } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useRenewed } from '@/core/session/useRenewed';
import { accountSearch } from '../data/accountSearch';
import type { Account } from '../data/accounts';
import { CreateJEAccountSectionView } from './CreateJEAccountSectionView';
import { type EntryDraft, entryDesign, unbalancedAmountOf } from './entryDesign';
import { type Change, JournalForm } from './JournalForm';

export function CreateJournalScreen({ navigation, route }: ScreenProps<'CreateJournalScreen'>) {
  // Governs the currency row alone. An entry stored at a rate other than 1 still has its lines
  // converted, since `open` in `entryDesign` looks at the rate too.
  const hasCurrencies = useRenewed(isMultiCurrencyEnabled);
  const pickAccount = (callback: (account: Account) => void) =>
    navigation.push('SearchItemScreen', {
      ...accountSearch(),
      sortPriority: ['Income', 'Other Income'],
      callback,
    });
  const pickSchedule = ({ recurringData }: EntryDraft, change: Change<EntryDraft>) =>
    navigation.push('DocumentRecurrenceScreen', {
      returnResult: true,
      localData: recurringData,
      // An inactive schedule is dropped, not kept: the row shows its state by whether
      // `recurringData` exists, and the same value is later passed on to `create`.
      callback: (schedule) => change(() => ({ recurringData: schedule.active ? schedule : undefined })),
    });
  const pickCurrency = ({ currency, exchangeRate: rate }: EntryDraft, change: Change<EntryDraft>) =>
    navigation.push('CurrencyChooser', {
      docCurrency: currency,
      exchangeRate: rate,
      // An answer without a code changes nothing. Code and rate are set in one patch because the
      // body sends them as a pair. The lines keep their numbers: 100 typed before the switch is
      // 100 of the new currency after it.
      onSetCurrency: ({ currencyCode, exchangeRate }) => currencyCode && change(() => ({ currency: currencyCode, exchangeRate })),
    });

  // The schedule is offered for new entries alone, as `JournalForm` hands `recurringData` to
  // `create` and not to an update. `changeLines` applies the section's function to the lines held
  // at that moment, so an account picked late does not undo lines edited meanwhile.
  return (
    <JournalForm design={entryDesign} params={route.params}>
      {(draft, change) => (
        <>
          <FormBlock>
            {!route.params?.journalEntryToDisplay && (
              <SelectTextView
                label={strings('set_recurring')}
                value={strings(draft.recurringData ? 'warehouse_item_active' : 'warehouse_item_inactive')}
                onClick={() => pickSchedule(draft, change)}
                testIdPrefix="recurrence"
              />
            )}
            {hasCurrencies && (
              <SelectTextView label={strings('currency')} value={draft.currency} onClick={() => pickCurrency(draft, change)} testIdPrefix="currency" />
            )}
            <SelectTextView
              label={strings('unbalanced_amount')}
              value={convertCurrencyWithSymbol(unbalancedAmountOf(draft), getCurrencySymbolByCode(draft.currency))}
              disableIcon
              hideDivider
            />
          </FormBlock>
          {(['DEBIT', 'CREDIT'] as const).map((side) => (
            <CreateJEAccountSectionView
              key={side}
              side={side}
              lines={draft[side]}
              currencySymbol={getCurrencySymbolByCode(draft.currency)}
              changeLines={(changed) => change((now) => ({ [side]: changed(now[side]) }))}
              pickAccount={pickAccount}
            />
          ))}
        </>
      )}
    </JournalForm>
  );
}
