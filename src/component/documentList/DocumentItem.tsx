/*
 * Draws one row of a document list in three columns: a marker for the goods, then number, contact
 * and chip, then date, open amount and total. `chipText` joins a draft's state with its expiry,
 * and `getFulfillAndReceiveGoodsView` turns `frgStatus` into a circle. The row's own `type` picks
 * the wording of the marker, whereas the `type` prop of the list decides whether an open amount
 * counts as due. A tap hands the whole record back to `clickListener`.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { AppModules, type ByDocumentType, isSalesDocument } from '@/core/constants/AppModules';
import { createExpiresString, getDisplayDate } from '@/core/format/dates';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { strings, type TextKey } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { type DocumentRow, type DocumentRowOptions, keyOfDocumentRow } from './DocumentRow';

/**
 * Whether an open amount makes a document of this type due. A type that isn't listed here gives
 * undefined, which `chipText` turns into false.
 */
const payable: ByDocumentType<boolean> = {
  [AppModules.Quotation]: false,
  [AppModules.SalesOrder]: false,
  [AppModules.SalesInvoice]: true,
  [AppModules.PurchaseOrder]: false,
  [AppModules.PurchaseInvoiceProduct]: true,
  [AppModules.PurchaseInvoiceExpense]: true,
  [AppModules.Expense]: true,
};

/** A rejected draft shows its dates alone. */
const draftStates: Record<string, 'Draft' | 'pending_for_approval' | undefined> = { NOT_REQUIRED: 'Draft', PENDING_FOR_APPROVAL: 'pending_for_approval' };

/**
 * Up to two lines: a draft waiting for approval with an expiry gives its state, a line break and
 * the expiry text.
 */
function chipText({ cells, approvalStatus, expiryDate, dueAmount }: DocumentRow, cashType?: boolean, type?: string) {
  // Only a row with `cells` can have a state. A missing status looks up '' and finds nothing, as
  // does any status outside the table.
  const draftState = cells && draftStates[approvalStatus ?? ''];
  const state = draftState && strings(draftState);
  // Due needs both an open amount and a payable type: 50 open on a sales invoice is due, the same
  // 50 on a quotation isn't. A missing amount becomes NaN, which is not above 0.
  const expiry = cashType ? expiryDate : createExpiresString(expiryDate, Number(dueAmount) > 0 && !!payable[type ?? '']);
  // Leaves out whichever part is missing, so no blank line appears. With neither, the text is
  // empty and no chip is drawn.
  return [state, expiry].filter(Boolean).join('\n');
}

/**
 * Generic so that the listener gets the list's own record type back, with the fields that
 * `DocumentRow` doesn't know.
 */
export function DocumentItem<Row extends DocumentRow>({ document, clickListener, cashType, type }: { document: Row } & DocumentRowOptions<Row>) {
  const { codeSequenceCode, cells, contactName, amount, dueAmount, documentDate, hideExpiry, recurringActivated } = document;
  // `||` rather than `??`, so that an empty `currencyCode` falls back to `currency` too.
  const symbol = currencyCodeToSymbol(document.currencyCode || document.currency);
  // `hideExpiry` takes away the whole chip, a draft's state included.
  const chip = !hideExpiry && chipText(document, cashType, type);
  return (
    <ListRow onPress={() => clickListener.onDocumentItemClick(document)} style={styles.row} testID={`documentItem_${keyOfDocumentRow(document)}`}>
      {getFulfillAndReceiveGoodsView(document)}
      <View style={styles.what}>
        <View style={styles.number}>
          <AppText kind="caption" tone="secondary" numberOfLines={1} style={styles.shrinks}>
            {codeSequenceCode || String(cells?.documentSequenceCode || strings('Draft'))}
          </AppText>
          {!!recurringActivated && <Icon name="repeat" size={14} color={ApplicationTheme.textSecondary} />}
        </View>
        {!!contactName && (
          <AppText kind="record" style={styles.name}>
            {contactName}
          </AppText>
        )}
        {!!chip && <Chip text={chip} colour={/RP|MP/.test(codeSequenceCode ?? '') ? 'blue' : 'red'} />}
      </View>
      <View style={styles.figures}>
        <AppText kind="caption" tone="secondary">
          {getDisplayDate(documentDate ?? null)}
        </AppText>
        {Number(dueAmount) > 0 && (
          <AppText kind="caption" tone="error">
            {convertCurrencyWithSymbol(dueAmount, symbol)}
          </AppText>
        )}
        <AppText kind="heading">{convertCurrencyWithSymbol(amount, symbol)}</AppText>
      </View>
    </ListRow>
  );
}

/**
 * The order of the keys carries meaning: an entry's place, 0, 1 or 2, picks the empty, half or
 * full circle. The values are text keys for the label.
 */
const fulfilment = { UNFULFILLED: 'unfulfilled', PARTIAL_FULFILLED: 'partial_fulfilled', FULLY_FULFILLED: 'fully_fulfilled' } as const;
/**
 * Must keep the same order as `fulfilment`, since both share the styles picked by place.
 */
const receipt = { UNRECEIVED: 'unreceived', PARTIAL_RECEIVED: 'partial_received', FULLY_RECEIVED: 'fully_received' } as const;

/** A circle that fills as the goods move: empty, half, full. */
function getFulfillAndReceiveGoodsView({ type = '', frgStatus }: DocumentRow) {
  // A bare marker still takes up its width, so the texts of rows with and without a status line
  // up.
  if (!frgStatus) return <View style={styles.marker} />;
  const steps: [status: string, name: TextKey][] = Object.entries(isSalesDocument(type) ? fulfilment : receipt);
  // The place is -1 for a status that isn't in the chosen table, for instance 'UNRECEIVED' on a
  // sales document. Name and style are then undefined, which leaves a bare marker without a label.
  // 'PARTIAL_RECEIVED' on a purchase gives 1: the `begun` border with the half inside.
  const step = steps.findIndex(([status]) => status === frgStatus);
  const name = steps[step]?.[1];
  return (
    <View role="img" aria-label={name && strings(name)} style={[styles.marker, [styles.empty, styles.begun, styles.full][step]]} testID="goodsMarker">
      {step === 1 && <View style={styles.half} />}
    </View>
  );
}

/**
 * `half` is a plain rectangle; the marker's `overflow: 'hidden'` and its radius of 6 cut it to the
 * circle.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', gap: dimension.horizontalSmall, paddingVertical: dimension.verticalDefault },
  marker: { width: 12, height: 12, marginTop: 2, borderRadius: 6, overflow: 'hidden' },
  empty: { borderWidth: 1, borderColor: colors.grey4, backgroundColor: ApplicationTheme.navigationColor },
  begun: { borderWidth: 1, borderColor: ApplicationTheme.secondary },
  full: { backgroundColor: ApplicationTheme.secondary },
  half: { width: '50%', height: '100%', backgroundColor: ApplicationTheme.secondary },
  what: { flex: 1, alignItems: 'flex-start', gap: dimension.verticalExtraSmall },
  number: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalExtraSmall, maxWidth: '100%' },
  // In browsers a long word would run into the sum.
  name: { maxWidth: '100%' },
  shrinks: { flexShrink: 1 },
  figures: { maxWidth: '60%', alignItems: 'flex-end', gap: dimension.verticalExtraSmall },
});
