/*
 * Shows one stored expense or deposit as a scrolling page with nothing to edit. The design
 * supplies the labels, the keys into the record and the values that differ between the two kinds,
 * so the markup has no branch on the kind itself. The rows of the organisation's own account and
 * those of the lines are built first, then placed under "from" and "to" in the order the design
 * asks for. The record arrives through the props, and a tap on the attachments leaves through a
 * callback.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomFieldShowComponentList } from '@/component/customFields/CustomFieldShowComponentList';
import { FormBlock } from '@/component/form/FormBlock';
import { AppDivider } from '@/component/frame/AppDivider';
import { ListRow } from '@/component/list/ListRow';
import { useAddedInView } from '@/component/list/useAddedInView';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { IconFact } from '@/component/text/IconFact';
import { getDisplayDate } from '@/core/format/dates';
import { type Amount, convertCurrency, convertCurrencyWithSymbol, currencyCodeToSymbol, getCurrencyCode, getCurrencySymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { getTotalAmount } from '../data/expenseDeposits';
import type { DetailsDesign } from './detailsDesigns';
import { totalInBase } from './namedRecord';

interface RecordPageProps {
  design: DetailsDesign;
  record: PaymentRecord;
  /**
   * Reached from the attachments row alone, so a record without attachments offers no way to it.
   */
  onAttachments(): void;
  /** How many the user has added here. */
  added: number;
}

/**
 * With accountFirst the own account fills the "from" block and the lines the "to" block; without
 * it they swap. The totals stay in the "to" block either way, below whichever part landed there.
 */
export function RecordPage({ design, record, onAttachments, added }: RecordPageProps) {
  const { side, texts, accountFirst } = design;
  const { contactName, documentDate, memo, amount, currency, unitPriceGstInclusive, customField, attachments } = record;
  const page = useRef<ScrollView>(null);
  useAddedInView(page, added, attachments?.length);
  // Bound to the record's currency, which can differ from the organisation's. The total in base
  // currency therefore bypasses this helper and is formatted by convertCurrency.
  const money = (value: Amount) => convertCurrencyWithSymbol(value, currencyCodeToSymbol(currency));

  // Name and code are joined after empty parts are dropped, so a missing name leaves the code
  // without a leading space. If both are missing the result is an empty string, not null, and the
  // row keeps its place with a blank value.
  const ownAccount = (
    <>
      <Row label={strings('payment_type_title')} value={design.paymentType(record)} testID="paymentType" />
      <Row label={strings(texts.ownAccount)} value={[record[side.accountNameKey], record[side.accountKey]].filter(Boolean).join(' ')} testID="ownAccount" />
      <Row label={strings('reference_number')} value={design.reference(record)} testID="reference" />
    </>
  );
  // The index serves as key for a line without an id and numbers the test ids, so two lines give
  // details_amount0 and details_amount1. The thick border starts at the second line, which makes
  // it a separator between lines and not a frame around them.
  const lines = (record[side.linesKey] ?? []).map((line, index) => (
    <View key={line.id ?? index} style={index > 0 && styles.nextLine}>
      <Row label={strings('amount')} value={money(line.paymentAmount)} testID={`amount${index}`} />
      <Row label={strings(texts.lineAccount)} value={design.lineAccount(line)} testID={`account${index}`} />
      <Row label={strings('tax_type')} value={design.lineTax(line)} testID={`tax${index}`} />
      <Row label={strings('account_total')} value={money(getTotalAmount(line, unitPriceGstInclusive))} testID={`total${index}`} />
    </View>
  ));

  return (
    <ScrollView ref={page} contentContainerStyle={styles.page}>
      <FormBlock spaced>
        <IconFact icon="account-circle" text={contactName} />
        <IconFact icon="event" text={documentDate && getDisplayDate(documentDate.slice(0, 10))} />
        <IconFact icon="notes" text={memo} />
      </FormBlock>
      <FormBlock title={strings('from_account_title')}>{accountFirst ? ownAccount : lines}</FormBlock>
      <FormBlock title={strings('to_account_title')} last={!!customField?.length || !attachments?.length}>
        {accountFirst ? lines : ownAccount}
        <Row label={strings('total_amount_title')} value={money(amount)} strong testID="total" />
        {!!currency && currency !== getCurrencyCode() && (
          <Row label={`${strings('total_amount_title')} (${getCurrencySymbol()})`} value={convertCurrency(totalInBase(side, record))} testID="totalInBase" />
        )}
        {!!unitPriceGstInclusive && (
          <AppText kind="caption" tone="secondary" style={styles.note}>
            {strings('account_amount_inclusive_tax')}
          </AppText>
        )}
      </FormBlock>
      {!!customField?.length && <CustomFieldShowComponentList inputList={customField} />}
      {!!attachments?.length && (
        <ListRow onPress={onAttachments} style={styles.attachments} testID="detailsAttachments">
          <Icon name="attachment" size={20} />
          <AppText kind="label" style={styles.grows}>{`${strings('attachments')} (${attachments.length})`}</AppText>
          <Icon name="navigate-next" />
        </ListRow>
      )}
    </ScrollView>
  );
}

/**
 * Null and undefined hide the whole row with its divider, whereas an empty string still draws the
 * label. The designs depend on that difference: a deposit line with a tax amount but no tax name
 * returns '' to keep its tax row, and one without a tax amount returns undefined to lose it.
 */
function Row({ label, value, strong, testID }: { label: string; value?: string | null; strong?: boolean; testID: string }) {
  if (value == null) return null;
  return (
    <>
      <View style={styles.row}>
        <AppText kind={strong ? 'heading' : 'detail'} tone={strong ? 'primary' : 'secondary'}>
          {label}
        </AppText>
        <AppText kind={strong ? 'heading' : 'label'} style={styles.value} testID={`details_${testID}`}>
          {value}
        </AppText>
      </View>
      {!strong && <AppDivider />}
    </>
  );
}

const styles = StyleSheet.create({
  page: { ...pageColumn, paddingBottom: dimension.verticalLarge },
  grows: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, paddingVertical: dimension.verticalDefault },
  value: { flex: 1, textAlign: 'right' },
  nextLine: { borderTopWidth: 3, borderTopColor: colors.navigationColor },
  note: { textAlign: 'right', paddingTop: dimension.verticalExtraSmall },
  attachments: {
    width: 'auto',
    alignSelf: 'stretch',
    gap: dimension.horizontalSmall,
    marginTop: dimension.verticalLarge,
    marginHorizontal: dimension.horizontalDefault,
    borderWidth: 1,
    borderColor: colors.grey5,
    borderBottomColor: colors.grey5,
    borderRadius: dimension.border.normal,
  },
});
