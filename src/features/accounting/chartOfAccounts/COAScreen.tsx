/*
 * Lists the chart of accounts in sections, one for each nature, that open and close on a tap. The
 * presenter's page is sorted into sections and kept in state beside the names of the open ones;
 * rowsOf flattens both into the rows of a single list at each render. A tap on an account leads to
 * its details, and the add button, shown to users with the right to create, leads to the entry
 * form. A 'RefreshCOA' event loads the chart again.
 */
import { useEffect, useState } from 'react';
import { FlatList, View } from 'react-native';
import { AccountingItemView } from '@/component/accounting/AccountingItemView';
import { accountingStyles } from '@/component/accounting/accountingStyles';
import { ExpandableSectionHeaderView } from '@/component/accounting/ExpandableSectionHeaderView';
import { Touchable } from '@/component/button/Touchable';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { on } from '@/core/events';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { usePresenter } from '@/core/screen/usePresenter';
import type { Account } from '../data/accounts';
import { COAMainListEvents } from '../data/events';
import { COAPresenter } from './COAPresenter';
import { type COASection, sectionsOf } from './sections';

/** Heads and accounts are the rows of one list, so that a large section is drawn only as far as it shows. */
type Row = { key: string; endsSection: boolean } & ({ section: COASection } | { account: Account });

/**
 * A closed section gives one row, an open one its head and a row for each account: with 'Asset'
 * open and holding 3 accounts and 'Income' closed, the list has 5 rows.
 */
function rowsOf(sections: COASection[], open: string[]) {
  return sections.flatMap((section): Row[] => {
    const accounts = open.includes(section.name) ? section.coaSectionListItems : [];
    // FlatList takes its keys from the key property, as no keyExtractor is given. The prefixes
    // keep an account's key from matching that of a section.
    const rows = accounts.map((account, place) => ({ key: `account ${account.id}`, account, endsSection: place === accounts.length - 1 }));
    // A head ends its own section when no account rows follow it; otherwise the last account does.
    // So each section gets exactly one closing divider.
    return [{ key: `section ${section.name}`, section, endsSection: !rows.length }, ...rows];
  });
}

export function COAScreen({ navigation }: ScreenProps<'COAScreen'>) {
  const close = useCloseScreen();
  const [sections, setSections] = useState<COASection[]>([]);
  // Open sections are remembered by name and not by place, so they stay open when a refresh brings
  // them in another order. At first all are closed.
  const [open, setOpen] = useState<string[]>([]);
  const [presenter, work] = usePresenter(COAPresenter, { showCOA: ({ content }) => setSections(sectionsOf(content ?? [])) }, (opened) => opened.getCOA());
  // The first load is started by usePresenter above; this covers later changes, and remove ends
  // the subscription on unmounting.
  useEffect(() => on('RefreshCOA', presenter.getCOA).remove, [presenter]);

  const mayCreate = useRight(PERMISSIONS_BY_MODULE.COA.CREATE);

  // Starts from the names React passes in, so that quick taps in a row all count, and returns a
  // new array, since React would not redraw for the same one changed in place.
  const toggle = (name: string) => setOpen((names) => (names.includes(name) ? names.filter((other) => other !== name) : [...names, name]));
  const showGeneralLedgerFor = (coaLineItem: Account) => {
    COAMainListEvents.track('tableCellTapped');
    navigation.navigate('COADetailsScreen', { coaLineItem });
  };
  const createNewCOAPressed = () => {
    COAMainListEvents.track('createAccountButtonTapped');
    navigation.push('COAEntryFormScreen');
  };
  const back = () => {
    COAMainListEvents.track('navBackButtonTapped');
    close();
  };

  return (
    <ScreenFrame
      title={strings('chart_of_accounts')}
      onBack={back}
      work={work}
      inScreenLoader
      rightButtonIconName={mayCreate ? 'add' : undefined}
      onRightButtonClick={createNewCOAPressed}
    >
      <FlatList
        data={rowsOf(sections, open)}
        initialNumToRender={20}
        windowSize={7}
        contentContainerStyle={pageColumn}
        testID="chartOfAccounts"
        renderItem={({ item: row }) => (
          <>
            {'section' in row ? (
              <ExpandableSectionHeaderView
                title={row.section.name}
                chipTitle={`(${row.section.coaSectionListItems.length})`}
                isExpanded={open.includes(row.section.name)}
                onPress={() => toggle(row.section.name)}
                testIDSuffix={row.section.name}
              />
            ) : (
              <AccountRow account={row.account} showDivider={!row.endsSection} onPress={showGeneralLedgerFor} />
            )}
            {row.endsSection && <View style={accountingStyles.sectionDivider} />}
          </>
        )}
      />
    </ScreenFrame>
  );
}

/**
 * A missing code or group is dropped before joining, so that no stray space remains: '1001' and
 * 'Bank' give '1001 Bank', and without a code just 'Bank'. A missing balance is shown as 0.
 */
function AccountRow({ account, showDivider, onPress }: { account: Account; showDivider: boolean; onPress(account: Account): void }) {
  const { name, accountCode, accountGroup, currency, totalCOABalanceInAccountCurrency } = account;
  return (
    <Touchable onPress={() => onPress(account)} testID={`account_${name}`}>
      <AccountingItemView
        title={name}
        subTitle={[accountCode, accountGroup].filter(Boolean).join(' ')}
        value={convertCurrencyWithSymbol(totalCOABalanceInAccountCurrency ?? 0, currencyCodeToSymbol(currency))}
        showDivider={showDivider}
      />
    </Touchable>
  );
}
