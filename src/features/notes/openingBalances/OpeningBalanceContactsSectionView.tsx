/*
 * Draws one contact of the list as a row with two totals, which a press unfolds into a row for
 * each opening document. The documents come with the contact, so unfolding needs no request.
 * Totals are written in the contact's currency, and each document's amount in the currency given
 * with that document.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { arrowIcon, getArrowIconName } from '@/component/accounting/accountingStyles';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { FactLine } from '@/component/text/FactLine';
import { getDisplayDate } from '@/core/format/dates';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { OpeningBalanceContact, OpeningBalanceDocument } from './toContacts';

const written = (amount?: number, currency?: string) => convertCurrencyWithSymbol(amount, currencyCodeToSymbol(currency));

/** A contact's two totals, which unfold into its opening documents. */
export function OpeningBalanceContactsSectionView({ contact }: { contact: OpeningBalanceContact }) {
  // Each row keeps its own state, so several contacts can be unfolded at once; a row that is
  // unmounted starts folded again. The document rows have type and number as their key, because an
  // invoice and a bill of the same contact may bear the same number.
  const [isExpanded, expand] = useState(false);
  return (
    <View testID={`openingContact_${contact.code}`}>
      <ListRow onPress={() => expand(!isExpanded)} aria-expanded={isExpanded} style={styles.header}>
        <View style={styles.grows}>
          <View style={styles.name}>
            <Chip text={contact.name} colour="blue" />
          </View>
          <FactLine name={strings('opening_invoice')} value={written(contact.totalOpeningInvoices, contact.currency)} />
          <FactLine name={strings('opening_bills')} value={written(contact.totalOpeningBills, contact.currency)} />
        </View>
        <Icon name={getArrowIconName(isExpanded)} {...arrowIcon} />
      </ListRow>
      {isExpanded &&
        contact.invoices.map((document) => <OpeningBalanceContactDocumentItemView key={document.type + document.documentSequenceCode} document={document} />)}
    </View>
  );
}

/**
 * The type also names the text shown: `sales_invoice` gives the key `sales_invoice_title`. A
 * further type would therefore need a text under such a key.
 */
function OpeningBalanceContactDocumentItemView({ document }: { document: OpeningBalanceDocument }) {
  return (
    <ListRow style={styles.document}>
      <View style={styles.grows}>
        <AppText kind="label">{document.documentSequenceCode}</AppText>
        <AppText kind="caption" tone="secondary">
          {strings(`${document.type}_title`)}
        </AppText>
        <AppText kind="caption" tone="secondary">
          {getDisplayDate(document.invoiceDueDate)}
        </AppText>
      </View>
      <AppText kind="label">{written(document.totalAmountInBaseCurrency, document.currency)}</AppText>
    </ListRow>
  );
}

/**
 * Shared by both kinds of row, because the right padding of a document row is worked out from the
 * gap in the header.
 */
const gap = dimension.horizontalSmall;

/**
 * A document row has no arrow, so its right padding makes up for the edge, the gap and the arrow's
 * width: with 16, 8 and 24 it would be 48. Taking the width from `arrowIcon.size` keeps the
 * amounts aligned when the icon's size changes. The doubled left padding sets the documents in
 * beneath their contact.
 */
const styles = StyleSheet.create({
  header: { gap, paddingVertical: dimension.verticalDefault },
  name: { alignItems: 'flex-start', marginBottom: dimension.verticalExtraSmall },
  grows: { flex: 1, gap: dimension.verticalExtraSmall },
  /** Its amount ends where the totals do, before their arrow. */
  document: {
    gap,
    paddingVertical: dimension.verticalSmall,
    paddingLeft: 2 * dimension.horizontalDefault,
    paddingRight: dimension.horizontalDefault + gap + arrowIcon.size,
  },
});
