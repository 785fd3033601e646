/*
 * Draws the account lines of a form, each with its heading, account, amount, tax, total and tax
 * details. The handlers passed in decide which parts appear and whether they can be edited, so the
 * same code serves forms that edit and forms that only show. Nothing is stored or calculated here:
 * an input calls a handler with its line, and the owner returns with new `items`.
 * `getAccountListView` passes one `args` object down to the functions that draw the parts.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { TextButton } from '@/component/button/TextButton';
import { Touchable } from '@/component/button/Touchable';
import { getAmountBreakupItem } from '@/component/document/DocumentSummaryItem';
import { DocumentTaxDetails } from '@/component/document/DocumentTaxDetails';
import { FormBlock } from '@/component/form/FormBlock';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SuggestionField } from '@/component/form/SuggestionField';
import { typedRow } from '@/component/form/typedRow';
import { AppText } from '@/component/text/AppText';
import { convertCurrencyWithSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { type AccountEntry, type AccountLine, getDocumentKey } from './AccountLine';

/**
 * `Line` is the caller's own type, so handlers get back the very line that was passed in, with any
 * further fields it has.
 */
export interface AccountLinesProps<Line> {
  items: readonly Line[];
  accountListTitle?: string;
  /** The test id of a line is this and its number, from 1. */
  blockID?: string;
  accountLabel: string;
  /** "Amount" without it. The currency's symbol follows. */
  amountLabel?: string;
  currencySymbol: string;
  /** Offered while the user types. Without them the account is a plain row, whose tap comes without an entry. */
  accounts?: readonly AccountEntry[];
  /** Lines that are only read have no handlers: they show their account and their total. */
  onSelectAccountItem?(line: Line, entry?: AccountEntry): void;
  /**
   * Receives the text as the input reports it; turning it into a number and updating the totals is
   * up to the owner. Without this handler the amount row is left out.
   */
  onAmountChange?(line: Line, text: string): void;
  /** Without it the lines have no tax row. */
  onSelectTaxItem?(line: Line): void;
  /** "Tax type" without it. */
  taxLabel?: string;
  /**
   * Offered from the second line on, so the first line has no button even when this is set.
   */
  onRemove?(line: Line): void;
  /** A cross in place of the word "Remove". */
  removesByIcon?: boolean;
  /** Further rows of a line, above and below its total. */
  aboveTotal?(line: Line, index: number): ReactNode;
  belowTotal?(line: Line, index: number): ReactNode;
  /** Follows the last line. */
  accountView?: ReactNode;
}

/** The lines of a form, as a section of it. The test ids of a line's parts end in its place, from 0. */
export function getAccountListView<Line extends AccountLine>(args: AccountLinesProps<Line>) {
  return (
    <FormBlock title={args.accountListTitle}>
      {args.items.map((line, index) => getAccountItem(line, index, args))}
      {args.accountView}
    </FormBlock>
  );
}

/**
 * The order of the parts is fixed: head, account, amount, tax, the owner's rows around the total,
 * and then the tax details, if there are any.
 */
function getAccountItem<Line extends AccountLine>(line: Line, index: number, args: AccountLinesProps<Line>) {
  // Also goes into the label of the remove button, so that a screen reader tells the buttons of
  // several lines apart.
  const heading = strings('account_numbered', { number: index + 1 });
  // The key comes from the line and not from its place, so the lines that follow a removed one
  // keep their input state. The test id counts from 1: with a `blockID` of "line", the third item,
  // at index 2, becomes "line3". Without a `blockID` there is none.
  return (
    <View key={getDocumentKey(line)} style={styles.line} testID={args.blockID && `${args.blockID}${index + 1}`}>
      <View style={styles.head}>
        <AppText kind="label" tone="brand" style={styles.grows}>
          {heading}
        </AppText>
        {index > 0 && args.onRemove && removeButton(args, line, index, `${strings('remove')}: ${heading}`)}
      </View>
      {args.accounts ? <ItemAccountView args={args} item={line} index={index} /> : itemAccountView(args, line, index)}
      {args.onAmountChange && itemAmountView(args, line, index)}
      {args.onSelectTaxItem && itemTaxView(args, line, index)}
      {args.aboveTotal?.(line, index)}
      {itemAccountTotal(args, line, index)}
      {args.belowTotal?.(line, index)}
      {!!line.taxDetails?.length && <DocumentTaxDetails taxDetails={line.taxDetails} currencySymbol={args.currencySymbol} />}
    </View>
  );
}

function removeButton<Line extends AccountLine>({ onRemove, removesByIcon }: AccountLinesProps<Line>, line: Line, index: number, label: string) {
  const remove = () => onRemove?.(line);
  // The cross has the same test id on each line, while the button with the word carries the index
  // of its line.
  if (removesByIcon) return <IconButton name="close" label={label} onPress={remove} testID="close" />;
  // The button is lower than a usual touch target, so `hitSlop` widens the area that reacts
  // without moving its neighbours.
  return (
    <Touchable onPress={remove} aria-label={label} hitSlop={6} style={styles.remove} testID={`removeLine${index}`}>
      <AppText kind="caption" tone="error">
        {strings('remove')}
      </AppText>
    </Touchable>
  );
}

/** Emptying the field leaves the line its account. */
function ItemAccountView<Line extends AccountLine>({ args, item, index }: { args: AccountLinesProps<Line>; item: Line; index: number }) {
  // Drawn as a component, not called like the other parts, so React gives it a place of its own in
  // the tree. An account without a name shows its code instead.
  return (
    <SuggestionField
      entries={args.accounts ?? []}
      value={item.accountName || item.accountCode}
      placeholder={args.accountLabel}
      noHitsText={strings('not_found')}
      onSelect={(entry) => args.onSelectAccountItem?.(item, entry)}
      staysOpen
      testID={`lineAccount${index}`}
    />
  );
}

function itemAccountView<Line extends AccountLine>(args: AccountLinesProps<Line>, line: Line, index: number) {
  // A missing handler makes the row read-only: no required mark, no tap and no active icon. With
  // one, a tap passes the line alone, and the undefined `entry` tells the owner that the account
  // is still to be chosen.
  const { accountLabel, onSelectAccountItem: pick } = args;
  return (
    <SelectTextView
      label={accountLabel}
      required={!!pick}
      value={line.accountName}
      onClick={pick && (() => pick(line))}
      disableIcon={!pick}
      wholeTestID={`lineAccount${index}`}
    />
  );
}

function itemAmountView<Line extends AccountLine>(args: AccountLinesProps<Line>, line: Line, index: number) {
  // The number 0 shows as an empty field, so that a new line offers its label and not a zero to
  // delete. The comparison is strict, so a typed text "0" stays visible and the user can go on to
  // "0.5". The label joins name and symbol, for example "Amount (€)".
  return (
    <SelectTextInputView
      {...typedRow}
      label={`${args.amountLabel ?? strings('amount')} (${args.currencySymbol})`}
      required
      value={line.amount === 0 ? '' : line.amount}
      onChange={(text) => args.onAmountChange?.(line, text)}
      keyboardType="decimal-pad"
      wholeTestID={`lineAmount${index}`}
    />
  );
}

/**
 * Shows the name of the tax only. The tap hands over the line, and the owner has to remember it
 * until a tax is chosen.
 */
function itemTaxView<Line extends AccountLine>(args: AccountLinesProps<Line>, line: Line, index: number) {
  return (
    <SelectTextView
      label={args.taxLabel ?? strings('tax_type')}
      value={line.taxName}
      iconName="keyboard-arrow-down"
      onClick={() => args.onSelectTaxItem?.(line)}
      wholeTestID={`lineTax${index}`}
    />
  );
}

function itemAccountTotal<Line extends AccountLine>({ currencySymbol }: AccountLinesProps<Line>, line: Line, index: number) {
  // Takes the stored `totalAmount` instead of adding up amount and tax, so the owner must renew it
  // whenever either of them changes.
  const total = convertCurrencyWithSymbol(line.totalAmount, currencySymbol);
  return <View style={styles.total}>{getAmountBreakupItem(strings('account_total'), total, `lineTotal${index}`)}</View>;
}

export function getAddAccountView({ onAddItem }: { onAddItem(): void }) {
  // The wrapper calls `onAddItem` without arguments, so nothing the button might pass reaches the
  // handler.
  return <TextButton icon="add" text={strings('add_another_account')} onPress={() => onAddItem()} style={styles.add} testID="addLine" />;
}

/**
 * Shared by the remove and add buttons. It has to stand before `styles`, which spreads it as the
 * module loads.
 */
const bordered = { borderWidth: 1, borderColor: colors.grey5, borderRadius: dimension.border.normal };

const styles = StyleSheet.create({
  line: { marginTop: dimension.verticalDefault },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 32 },
  grows: { flex: 1 },
  remove: { ...bordered, minHeight: 32, justifyContent: 'center', paddingHorizontal: dimension.verticalDefault },
  total: { paddingTop: dimension.verticalSmall },
  add: { ...bordered, justifyContent: 'center', marginTop: dimension.verticalDefault },
});
