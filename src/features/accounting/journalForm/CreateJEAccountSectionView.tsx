import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { AppText } from '@/component/text/AppText';
import { convertCurrencyWithSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { Account } from '../data/accounts';
import { NewJournalEntryCreateEvents } from '../data/events';
import { type Side, totalOf } from '../data/journals/JournalEntry';
import { type DraftLine, emptyLine } from './entryDesign';

const sides = {
  DEBIT: {
    id: 'debit',
    field: 'DebitAmount',
    title: 'debit_accounts',
    add: 'add_another_account_debit',
    added: 'createAnotherDebitAccount',
    removed: 'removeAnotherDebitAccount',
    picks: 'selectDebitAccountTCTapped',
  },
  CREDIT: {
    id: 'credit',
    field: 'CreditAmount',
    title: 'credit_accounts',
    add: 'add_another_account_credit',
    added: 'createAnotherCreditAccount',
    removed: 'removeAnotherCreditAccount',
    picks: 'selectCreditAccountTCTapped',
  },
} as const;

interface SectionProps {
  side: Side;
  lines: DraftLine[];
  currencySymbol: string;
  changeLines(change: (lines: DraftLine[]) => DraftLine[]): void;
  pickAccount(callback: (account: Account) => void): void;
}

/** The debit or the credit lines of a journal, with their total. */
export function CreateJEAccountSectionView({ side, lines, currencySymbol, changeLines, pickAccount }: SectionProps) {
  const { id, field, title, add, added, removed, picks } = sides[side];
  const changeLine = (key: number, patch: Partial<DraftLine>) => changeLines((all) => all.map((line) => (line.key === key ? { ...line, ...patch } : line)));
  const addLine = () => {
    NewJournalEntryCreateEvents.track(added);
    changeLines((all) => [...all, emptyLine(side)]);
  };
  const removeLine = (key: number) => {
    NewJournalEntryCreateEvents.track(removed);
    changeLines((all) => all.filter((line) => line.key !== key));
  };
  const pick = (key: number) => {
    NewJournalEntryCreateEvents.track(picks);
    pickAccount(({ name, code, description }) => changeLine(key, { id: null, accountName: name, accountCode: code, description }));
  };

  return (
    <FormBlock title={strings(title)} action={<AppText kind="heading">{convertCurrencyWithSymbol(totalOf(lines), currencySymbol)}</AppText>}>
      {lines.map(({ key, amount, accountName }, place) => (
        <View key={key}>
          {lines.length > 1 && (
            <View style={styles.count}>
              <AppText kind="detail" tone="secondary">{`${strings('account ')}${place + 1}`}</AppText>
              <IconButton name="highlight-off" label={strings('delete')} onPress={() => removeLine(key)} testID={`${id}Remove${place}`} />
            </View>
          )}
          <AmountRow start={amount} onChange={(typed) => changeLine(key, { amount: typed })} testID={`${field}${place}`} />
          <SelectTextView
            label={strings('account')}
            required
            value={accountName}
            iconName="expand-more"
            onClick={() => pick(key)}
            wholeTestID={`${id}Account${place}`}
          />
        </View>
      ))}
      <SelectTextView label={strings(add)} iconName="add-circle" onClick={addLine} hideDivider wholeTestID={`${id}Add`} />
    </FormBlock>
  );
}

/** Keeps the text as typed, so that "12." doesn't lose its point. */
function AmountRow({ start, onChange, testID }: { start?: number | null; onChange(amount: number): void; testID: string }) {
  const [text, setText] = useState(start ? String(start) : '');
  const take = (typed: string) => {
    setText(typed);
    onChange(Number(typed) || 0);
  };
  return <SelectTextInputView label={strings('amount')} required keyboardType="decimal-pad" value={text} onChange={take} testID={testID} />;
}

const styles = StyleSheet.create({
  count: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
