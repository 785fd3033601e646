/*
 * Draws one side of the journal form: a block with the side's total, its lines and a row that adds
 * another. The lines belong to the parent, and each edit goes up through `changeLines` as a
 * function from the old lines to the new ones. What a line keeps for itself is only the text of
 * its amount. Lines are told apart by `key` throughout; `place` serves just the visible number and
 * the test IDs.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { beforeArrows } from '@/component/form/typedRow';
import { AppText } from '@/component/text/AppText';
import { convertCurrencyWithSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useLatest } from '@/core/screen/useLatest';
import type { Account, Side } from '../data/accounts';
import { NewJournalEntryCreateEvents } from '../data/events';
import { totalOf } from '../data/journals/JournalEntry';
import { type DraftLine, emptyLine } from './entryDesign';

/**
 * What differs between the two sides. `added`, `removed` and `picks` are keys of
 * `NewJournalEntryCreateEvents`, `title` and `add` are keys for `strings`, and `id` and `field`
 * begin the test IDs: the first debit line has `DebitAmount0`, `debitAccount0` and, among several,
 * `debitRemove0`.
 */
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

/**
 * `changeLines` takes a function rather than a finished list, so that a change is applied to the
 * lines as they are at that moment.
 */
interface SectionProps {
  side: Side;
  lines: DraftLine[];
  currencySymbol: string;
  changeLines(change: (lines: DraftLine[]) => DraftLine[]): void;
  pickAccount(callback: (account: Account) => void): void;
}

/** The debit or the credit lines of a journal, with their total. */
export function CreateJEAccountSectionView({ side, lines, currencySymbol, changeLines, pickAccount }: SectionProps) {
  const { id, title, add, added } = sides[side];
  // The lines get this one getter instead of the two callbacks. As props of a memoised line,
  // callbacks made anew at each draw would defeat `memo` and draw every line again.
  const actions = useLatest({ changeLines, pickAccount });
  const addLine = () => {
    NewJournalEntryCreateEvents.track(added);
    changeLines((all) => [...all, emptyLine(side)]);
  };

  // The React key is the line's own, not its place. Each line holds its typed text in state, so
  // with places as keys, removing the first of two lines would leave its text standing beside the
  // second one's account.
  return (
    <FormBlock title={strings(title)} action={<AppText kind="heading">{convertCurrencyWithSymbol(totalOf(lines), currencySymbol)}</AppText>}>
      {lines.map((line, place) => (
        <CreateJEAccountItemView key={line.key} side={side} line={line} place={place} isOneOfSeveral={lines.length > 1} actions={actions} />
      ))}
      <SelectTextView label={strings(add)} iconName="add-circle" onClick={addLine} hideDivider wholeTestID={`${id}Add`} />
    </FormBlock>
  );
}

interface LineProps {
  side: Side;
  line: DraftLine;
  place: number;
  isOneOfSeveral: boolean;
  actions(): Pick<SectionProps, 'changeLines' | 'pickAccount'>;
}

/** A digit that is typed draws its own line anew, and no other. */
const CreateJEAccountItemView = memo(function CreateJEAccountItemView({ side, line, place, isOneOfSeveral, actions }: LineProps) {
  const { id, field, removed, picks } = sides[side];
  // The text is kept as typed, so that "12." doesn't lose its point.
  const [text, setText] = useState(line.amount ? String(line.amount) : '');

  // Finds the line by key, as its place may have moved since. The other lines stay the same
  // objects, which is what lets `memo` skip them, and two lines with the same key would both be
  // changed.
  const change = (patch: Partial<DraftLine>) => actions().changeLines((all) => all.map((one) => (one.key === line.key ? { ...one, ...patch } : one)));
  const takeAmount = (typed: string) => {
    // The field shows this text and not `line.amount`, which is read only when the line first
    // appears. An amount changed from elsewhere under the same key wouldn't show.
    setText(typed);
    // "12." counts as 12. An empty field, or text that is no number, such as "1,5", counts as 0,
    // so the total never becomes NaN while the text stays as typed.
    change({ amount: Number(typed) || 0 });
  };
  const pick = () => {
    NewJournalEntryCreateEvents.track(picks);
    // Runs later, once an account is picked, and takes the lines as they are then. Choosing an
    // account clears the line's `id` but leaves its amount and side alone.
    actions().pickAccount(({ name, code, description }) => change({ id: null, accountName: name, accountCode: code, description }));
  };
  const remove = () => {
    NewJournalEntryCreateEvents.track(removed);
    // Can't empty the side: the button that calls it is drawn only while there are several lines.
    actions().changeLines((all) => all.filter(({ key }) => key !== line.key));
  };

  return (
    <>
      {isOneOfSeveral && (
        <View style={styles.count}>
          <AppText kind="label" tone="secondary">
            {strings('account_numbered', { number: place + 1 })}
          </AppText>
          <IconButton name="highlight-off" label={strings('delete')} onPress={remove} style={styles.remove} testID={`${id}Remove${place}`} />
        </View>
      )}
      <SelectTextInputView
        {...beforeArrows}
        label={strings('amount')}
        required
        keyboardType="decimal-pad"
        value={text}
        onChange={takeAmount}
        testID={`${field}${place}`}
      />
      <SelectTextView label={strings('account')} required value={line.accountName} iconName="expand-more" onClick={pick} wholeTestID={`${id}Account${place}`} />
    </>
  );
});

const styles = StyleSheet.create({
  count: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  remove: { marginRight: -10 },
});
