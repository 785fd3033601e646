/*
 * Shows one journal with its debit and credit accounts and offers to edit, delete or repeat it, as
 * far as its type and the user's rights allow. The entry from the route is drawn at once and
 * replaced when the presenter has loaded it anew. After a saved edit or schedule the new entry is
 * put on view and the list behind is told; after a deletion the list is told and the screen
 * closes.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AccountingItemView } from '@/component/accounting/AccountingItemView';
import { accountingStyles } from '@/component/accounting/accountingStyles';
import { CustomFieldShowComponentList } from '@/component/customFields/CustomFieldShowComponentList';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { AppModules } from '@/core/constants/AppModules';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { getDateFromDDMMYYString, getDisplayDate } from '@/core/format/dates';
import { convertCurrency, roundToScale } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { usePresenter } from '@/core/screen/usePresenter';
import { AppFonts, dimension } from '@/core/theme/ThemeConstants';
import { type JournalEntry, JournalEntryType, type JournalLine, sidesOf, totalOf } from '../data/journals/JournalEntry';
import { ViewJournalScreenPresenter } from './ViewJournalScreenPresenter';

const { CREATE, EDIT, DELETE } = PERMISSIONS_BY_MODULE.JOURNAL_ENTRY;

export function ViewJournalScreen({ navigation, route }: ScreenProps<'ViewJournalScreen'>) {
  const { journalEntryToDisplay, refreshDashboardCallback } = route.params;
  // The route's entry is only the starting value. From then on the state is what counts, and the
  // edit form, too, is given this one.
  const [entry, setEntry] = useState(journalEntryToDisplay);
  const refreshViewOnUpdate = (saved: JournalEntry) => {
    refreshDashboardCallback?.();
    setEntry(saved);
  };
  const close = useCloseScreen();
  const notifyDeletionSuccess = () => {
    refreshDashboardCallback?.();
    close();
  };
  // Uses the id of the entry the screen was opened with; the loaded journal arrives through
  // `showEntry`.
  const [presenter, work] = usePresenter(ViewJournalScreenPresenter, { showEntry: setEntry, notifyDeletionSuccess }, (opened) =>
    opened.open(journalEntryToDisplay),
  );

  const [mayCreate, mayEdit, mayDelete] = [useRight(CREATE), useRight(EDIT), useRight(DELETE)];
  // Undefined for a type that is not in `JournalEntryType`, such as that of a sales invoice's
  // journal. That removes all three buttons, and for the other types it narrows the value to what
  // the repository accepts.
  const type = Object.values(JournalEntryType).find((written) => written === entry.type);
  const { DEBIT, CREDIT } = sidesOf(entry);
  // Rounding removes the noise of floating point: 0.3 - (0.1 + 0.2) is about -0.00000000000000006
  // and has to show as zero. A missing rate counts as 1. The final `|| 0` turns -0 and NaN into a
  // plain 0. A surplus on the debit side comes out negative.
  const unbalancedAmount = roundToScale(totalOf(CREDIT) - totalOf(DEBIT)) * (entry.currencyExchangeRate ?? 1) || 0;

  const setSchedule = () =>
    navigation.push('DocumentRecurrenceScreen', {
      documentType: AppModules.JournalEntry,
      documentCode: entry.jeCode,
      // Only the flag changes, so the entry is patched and not loaded again. The list is refreshed
      // as well, since its row marks a recurring journal with an icon.
      onSaved: (recurringJE) => refreshViewOnUpdate({ ...entry, recurringJE }),
    });
  // Nothing is sent before the user says yes. The promise is not awaited here, because success
  // comes back through `notifyDeletionSuccess`; after a refusal the journal stays on view.
  const askToDelete = () => askToConfirm({ title: strings('delete_journal_question'), onYes: () => type && void presenter.deleteJournalEntry(entry, type) });

  // A manual journal is edited in the journal form and any other known type in the transfer form.
  // An unknown type never gets that far, as it has no edit button.
  return (
    <ScreenFrame
      title={entry.jeCode}
      work={work}
      rightButtonIconName={type && mayEdit ? 'edit' : undefined}
      onRightButtonClick={() =>
        navigation.push(type === JournalEntryType.MANUAL_JE ? 'CreateJournalScreen' : 'CreateJournalFundTransferScreen', {
          journalEntryToDisplay: entry,
          refreshViewOnUpdate,
        })
      }
      rightButton2IconName={type && mayDelete ? 'delete' : undefined}
      onRightButton2Click={askToDelete}
      rightButton3IconName={type === JournalEntryType.MANUAL_JE && mayCreate ? 'repeat' : undefined}
      onRightButton3Click={setSchedule}
    >
      <ScrollView contentContainerStyle={pageColumn}>
        <AccountingItemView titleStyle={styles.plain} title={strings('date')} value={getDisplayDate(getDateFromDDMMYYString(entry.jeDate))} />
        {!!entry.documentSequenceCode && <AccountingItemView titleStyle={styles.plain} title={strings('document_code')} value={entry.documentSequenceCode} />}
        <AccountingItemView titleStyle={styles.plain} title={strings('unbalanced_amount')} value={convertCurrency(unbalancedAmount)} showDivider={false} />
        <JEAccountsView title={strings('debit_accounts')} lines={DEBIT} />
        <JEAccountsView title={strings('credit_accounts')} lines={CREDIT} />
        {!!entry.customField?.length && <CustomFieldShowComponentList inputList={entry.customField} />}
      </ScrollView>
    </ScreenFrame>
  );
}

/**
 * Lists the accounts of one side and adds their total, computed from the very lines shown. With a
 * single line the same amount therefore appears twice.
 */
function JEAccountsView({ title, lines }: { title: string; lines: JournalLine[] }) {
  return (
    <>
      <View style={accountingStyles.sectionDivider} />
      <AppText kind="heading" role="heading" style={styles.heading}>
        {title}
      </AppText>
      {lines.map(({ id, accountName, amount }, place) => (
        <AccountingItemView key={id ?? place} title={accountName ?? ''} value={convertCurrency(amount)} titleStyle={styles.plain} valueStyle={styles.plain} />
      ))}
      <AccountingItemView title={strings('total')} value={convertCurrency(totalOf(lines))} showDivider={false} />
    </>
  );
}

const styles = StyleSheet.create({
  plain: { fontWeight: AppFonts.InterMedium },
  heading: { paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalLarge, paddingBottom: dimension.verticalSmall },
});
