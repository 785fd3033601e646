/*
 * Shows one ledger account with its opening and current balance and the journal entries booked on
 * it. The account handed over by the route is drawn first and gives way to the one the presenter
 * loads, while the entries start empty. A 'RefreshCOA' event runs the same load again, so that an
 * edit made on the form reaches this screen. Edit and delete are offered only once an account has
 * been loaded, no load is running, the account is not locked and the user holds the right.
 */
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { accountingStyles } from '@/component/accounting/accountingStyles';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { on } from '@/core/events';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { type Account, isLocked } from '../data/accounts';
import { COADetailsScreenPresenter, type GeneralLedger } from './COADetailsScreenPresenter';
import { GeneralLedgerJournalEntryItemView } from './GeneralLedgerJournalEntryItemView';
import { getUpdatedOpeningBalanceToShowAmount } from './sections';

/**
 * Serves both the first opening and each later refresh. The load is started first, and the alert
 * does not wait for its answer.
 */
function reloadScreen(presenter: COADetailsScreenPresenter, account: Account) {
  presenter.getGeneralLedgerFor(account);
  if (isLocked(account)) showSingleActionAlertDialog(strings('opening_balance_message'), '', strings('ok'));
}

export function COADetailsScreen({ navigation, route }: ScreenProps<'COADetailsScreen'>) {
  const { coaLineItem } = route.params;
  const close = useCloseScreen();
  // The account is undefined until the first answer, and again after an answer that holds no
  // active account; in both cases the route's account is drawn instead.
  const [{ account, entries }, displayGeneralLedger] = useState<GeneralLedger>({ entries: [] });
  const [presenter, work] = usePresenter(COADetailsScreenPresenter, { displayGeneralLedger, onDeleted: close }, (opened) => reloadScreen(opened, coaLineItem));
  // The subscription's remove is the effect's cleanup, so the listener goes when the screen
  // unmounts or the presenter or account changes. Without it a closed screen would go on loading.
  useEffect(() => on('RefreshCOA', () => reloadScreen(presenter, coaLineItem)).remove, [presenter, coaLineItem]);

  const shown = account ?? coaLineItem;
  // Signed by the account's nature: for an asset, an opening balance of 500 on the CREDIT side
  // gives -500, on the DEBIT side 500. The edit form is opened with the same signed figure.
  const openingBalanceToShow = getUpdatedOpeningBalanceToShowAmount(shown);
  const symbol = currencyCodeToSymbol(shown.currency);
  // While it is loaded again, the account at hand is that of before the edit.
  const isChangeable = !!account && !work.loading && !isLocked(coaLineItem);
  // Both hooks run on every render, before any condition is looked at, because React needs the
  // same hooks in the same order each time.
  const [mayEdit, mayDelete] = [useRight(PERMISSIONS_BY_MODULE.COA.EDIT), useRight(PERMISSIONS_BY_MODULE.COA.DELETE)];
  const deleteCOAPressed = () =>
    askToConfirm({
      title: strings('delete_ledger_account'),
      message: strings('delete_COA_message'),
      // Nothing is sent before the user confirms. The screen is then closed by the presenter
      // through onDeleted, not here.
      onYes: () => presenter.deleteAccount(shown.id),
    });

  return (
    <ScreenFrame
      title={shown.name}
      work={work}
      inScreenLoader
      rightButtonIconName={isChangeable && mayEdit ? 'edit' : undefined}
      onRightButtonClick={() => navigation.push('COAEntryFormScreen', { coaLineItem: shown, openingBalanceToShow })}
      rightButton2IconName={isChangeable && mayDelete ? 'delete' : undefined}
      onRightButton2Click={deleteCOAPressed}
    >
      <View style={styles.summary}>
        <View style={styles.balance}>
          <AppText kind="detail" tone="secondary">
            {strings('opening')}
          </AppText>
          <AppText kind="title" testID="openingBalance">
            {convertCurrencyWithSymbol(openingBalanceToShow, symbol)}
          </AppText>
        </View>
        <View style={[styles.balance, styles.current]}>
          <AppText kind="detail" tone="secondary">
            {strings('current')}
          </AppText>
          <AppText kind="title" testID="currentBalance">
            {convertCurrencyWithSymbol(shown.totalCOABalanceInAccountCurrency ?? 0, symbol)}
          </AppText>
        </View>
      </View>
      <View style={accountingStyles.sectionDivider} />
      <AppText kind="heading" role="heading" style={styles.heading}>
        {`${strings('entries')} (${entries.length})`}
      </AppText>
      <FlatList
        data={entries}
        keyExtractor={(_, place) => String(place)}
        initialNumToRender={20}
        windowSize={7}
        contentContainerStyle={pageColumn}
        testID="generalLedger"
        renderItem={({ item }) => <GeneralLedgerJournalEntryItemView generalLedgerJournalEntryItem={item} docCurrency={shown.currency} />}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  summary: {
    ...pageColumn,
    flexDirection: 'row',
    gap: dimension.horizontalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    paddingVertical: dimension.verticalLarge,
  },
  balance: { flex: 1, gap: 2 },
  current: { alignItems: 'flex-end' },
  heading: { ...pageColumn, paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalLarge, paddingBottom: dimension.verticalSmall },
});
