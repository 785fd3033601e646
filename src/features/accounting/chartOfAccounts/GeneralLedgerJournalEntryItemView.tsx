/*
 * Draws one journal entry of a ledger as a row: its number, a mark for its transaction type where
 * there is one, and its amount with the symbol of the currency handed in by the list.
 */
import { StyleSheet } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { AppText, TextSpan } from '@/component/text/AppText';
import { TransactionType } from '@/core/constants/AppModules';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { GeneralLedgerEntry, Side } from '../data/accounts';

interface EntryProps {
  generalLedgerJournalEntryItem: GeneralLedgerEntry;
  docCurrency?: string | null;
}

export function GeneralLedgerJournalEntryItemView({ generalLedgerJournalEntryItem, docCurrency }: EntryProps) {
  // An entry whose documentSequenceCode is empty or missing is shown by its jeCode instead.
  const { documentSequenceCode, jeCode, transactionType, amountInDocumentCurrency } = generalLedgerJournalEntryItem;
  // The cast only satisfies the type checker: a type outside the table gives undefined at run
  // time, and the mark is then left out below.
  const mark = TransactionType[transactionType as Side];
  return (
    <ListRow style={styles.row} testID="ledgerEntry">
      <AppText kind="label" style={styles.number}>
        {documentSequenceCode || jeCode}
        {!!mark && <TextSpan tone="secondary" weight="normal">{`  ${strings(mark)}`}</TextSpan>}
      </AppText>
      <AppText kind="detail" tone="secondary">
        {convertCurrencyWithSymbol(amountInDocumentCurrency, currencyCodeToSymbol(docCurrency))}
      </AppText>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48 },
  number: { flex: 1 },
});
