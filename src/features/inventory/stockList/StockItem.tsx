/*
 * Draws one row of the stock list, for an audit, an adjustment or a transfer. The kind is told
 * from the properties the record has, and each kind has its own layout inside the same pressable
 * row. Adjustments and transfers share a heading with day and code on the left and put their own
 * figures or warehouses on the right.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { AppText } from '@/component/text/AppText';
import { Chip, type ChipColour } from '@/component/text/Chip';
import { getDisplayDate } from '@/core/format/dates';
import { convertCurrencyWithSymbol, currencyCodeToSymbol, getCurrencyCode } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { AuditRow, StockAdjustment, StockTransfer } from '../data/stockRecords';
import { findReason, type StockReason, StockType } from '../data/stockTypes';
import { codeOf, type StockRow } from './listDesigns';

/**
 * Typed by the reason values, so a reason added there without a colour here fails to compile.
 */
const reasonColours: Record<StockReason['value'], ChipColour> = {
  RETURNED: 'yellow',
  SHRINKAGE: 'red',
  OTHER: 'yellow',
  DAMAGED: 'red',
  STOCKTAKE: 'blue',
  PROMOTION: 'green',
  PHYSICAL_INVENTORY_AUDIT: 'yellow',
};

/**
 * What counts is that the property exists, not that it has a value: a record whose transferDate is
 * null is still drawn as a transfer. What has neither property is taken as an adjustment.
 */
export function StockItem({ row, onPress }: { row: StockRow; onPress(): void }) {
  return (
    <ListRow onPress={onPress} testID={`stockRow_${codeOf(row)}`} style={styles.row}>
      {'audit_code' in row ? <Audit audit={row} /> : 'transferDate' in row ? <Transfer transfer={row} /> : <Adjustment adjustment={row} />}
    </ListRow>
  );
}

const Audit = ({ audit }: { audit: AuditRow }) => (
  <>
    <AppText kind="record" style={styles.left}>
      {audit.audit_code}
    </AppText>
    <AppText kind="detail" tone="secondary">
      {getDisplayDate(audit.adjustment_date)}
    </AppText>
  </>
);

/**
 * Without a reason the right side stays empty. With one, it shows the total value in the current
 * currency, or, if that is 0 or missing, the quantity of the first item only. A type other than
 * STOCK_OUT is labelled as stock in.
 */
function Adjustment({ adjustment }: { adjustment: StockAdjustment }) {
  const { code, adjustmentDate, adjustmentReason, adjustmentType, totalValue, stockAdjustmentItems } = adjustment;
  return (
    <>
      <Heading date={adjustmentDate} code={code} reason={findReason(adjustmentReason)} />
      {!!adjustmentReason && (
        <View style={[styles.right, styles.top]}>
          <AppText kind="detail" tone="secondary">
            {strings(adjustmentType === 'STOCK_OUT' ? StockType.StockOut : StockType.StockIn)}
          </AppText>
          <AppText kind="heading">
            {totalValue ? convertCurrencyWithSymbol(totalValue, currencyCodeToSymbol(getCurrencyCode())) : stockAdjustmentItems?.[0]?.quantity}
          </AppText>
        </View>
      )}
    </>
  );
}

function Transfer({ transfer }: { transfer: StockTransfer }) {
  // The names come from one source, never mixed: if the transfer has at least one of the two, its
  // own are used and the other may stay blank. Only when it has neither does the first item supply
  // them; without items, both places are empty.
  const ends = transfer.srcWarehouseName || transfer.destWarehouseName ? transfer : transfer.stockTransferItems?.[0]?.stockTransferWarehouseInventoryData;
  return (
    <>
      <Heading date={transfer.transferDate} code={transfer.code} />
      <View style={styles.right}>
        <AppText kind="detail" tone="secondary" numberOfLines={1}>
          {ends?.srcWarehouseName}
        </AppText>
        <AppText kind="label" numberOfLines={1}>
          {ends?.destWarehouseName && `→ ${ends.destWarehouseName}`}
        </AppText>
      </View>
    </>
  );
}

/** The date begins with its day. The time behind it is none, and would turn it into the day before in America. */
const Heading = ({ date, code, reason }: { date?: string | null; code: string; reason?: StockReason }) => (
  <View style={styles.left}>
    <AppText kind="detail" tone="secondary">
      {date && getDisplayDate(date.slice(0, 10))}
    </AppText>
    <AppText kind="record">{code}</AppText>
    {reason && <Chip text={strings(reason.name)} colour={reasonColours[reason.value]} />}
  </View>
);

/**
 * The left side takes the spare width and the right side gives way when space is short, so a long
 * warehouse name is cut to its one line while date and code keep their room.
 */
const styles = StyleSheet.create({
  row: { paddingVertical: dimension.verticalDefault },
  left: { flexGrow: 1, alignItems: 'flex-start', gap: dimension.verticalExtraSmall },
  right: { flexShrink: 1, alignItems: 'flex-end', gap: dimension.verticalExtraSmall },
  top: { alignSelf: 'flex-start' },
});
