/*
 * Lays out the figures of one line in two forms: an adjustment or transfer shows what is
 * available, a price if stock comes in, and the quantity; an audit shows the count, the recorded
 * stock and their difference, then reason and notes. Input leaves through change as a patch, and
 * the rules for a count come from lineRules. The count is typed, or for serials follows from what
 * the scanner returns. For batches the scanner only assigns numbers to a count that was entered
 * before.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { TextInputView } from '@/component/form/TextInputView';
import { AppText } from '@/component/text/AppText';
import { displayError, showAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { Warehouse } from '@/features/product/data/Warehouse';
import type { StockProductEntry } from '../data/StockProductEntry';
import type { StockKind } from '../data/stockTypes';
import { isBatchTracking, isSerialTracking, type LinePatch, mayCount, offersTracking, varianceOf, withCount, withScanned } from './lineRules';
import { ReasonRow } from './ReasonRow';

interface DetailsProps {
  line: StockProductEntry;
  index: number;
  kind: StockKind;
  change(patch: LinePatch): void;
  selectedWarehouse?: Warehouse;
  disabled: boolean;
  /**
   * The chosen product is still to come, and would take with it what is typed meanwhile: of "125" the "5" would be left. So its
   * fields can't be changed, and are drawn anew (`key`) to lose the keyboard, or the "5" would be typed once they can.
   */
  waits: boolean;
}

/** A line's columns, and in an audit its reason and notes. */
export function InventoryAuditItemDetails(props: DetailsProps) {
  const { line, index, kind, change, disabled, waits } = props;
  // In an audit nobody picks this direction: withCount sets it from the count, and it decides the
  // colour of the variance and the reasons on offer.
  const comesIn = line.stockType === 'STOCK_IN';
  const system = (
    <AppText tone={disabled ? 'secondary' : undefined} style={styles.value} testID={`stockLine${index}System`}>
      {line.availableQuantity}
    </AppText>
  );

  // The price column belongs to stock that comes in. Its field ignores input until the line has a
  // product.
  if (kind !== 'INVENTORY_AUDIT')
    return (
      <View style={styles.columns}>
        <Column label={strings('available_qty')}>{system}</Column>
        {comesIn && (
          <Column label={strings('per_unit_value')}>
            <TextInputView
              key={String(waits)}
              value={line.perUnitValue}
              onChange={(perUnitValue) => line.pid && change({ perUnitValue })}
              placeholder={strings('enter_price')}
              keyboardType="decimal-pad"
              isSingleLine
              editable={!disabled && !waits}
              testID={`StockPrice${index}`}
            />
          </Column>
        )}
        <CountColumn {...props} label={strings('quantity')} />
      </View>
    );

  // The count stands before the recorded stock here, and the variance is derived from both at each
  // drawing, so it needs no update of its own. Notes of a disabled line are shown only if there
  // are any; an empty field would be of no use there.
  return (
    <>
      <View style={styles.columns}>
        <CountColumn {...props} label={strings('actual_qty')} />
        <Column label={strings('inventory_count')}>{system}</Column>
        <Column label={strings('variance')}>
          <AppText weight="bold" tone={comesIn ? 'success' : 'error'} style={styles.value} testID={`stockLine${index}Variance`}>
            {varianceOf(line)}
          </AppText>
        </Column>
      </View>
      <ReasonRow
        direction={line.stockType}
        reason={line.reason}
        onChosen={(reason) => change({ reason })}
        disabled={disabled}
        testIdPrefix={`stockLine${index}Reason`}
      />
      {(!disabled || line.notes !== '') && (
        <TextInputView
          value={line.notes}
          onChange={(notes) => change({ notes })}
          placeholder={strings('NOTES')}
          autoCapitalize="sentences"
          numberOfLines={3}
          editable={!disabled}
          testID={`StockLineNotes${index}`}
        />
      )}
    </>
  );
}

function Column({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={styles.column}>
      <AppText kind="caption" tone="secondary" numberOfLines={1}>
        {label}
      </AppText>
      {children}
    </View>
  );
}

/** Serials are counted by scanning them, so their field opens the scanner. */
function CountColumn({ label, line, index, kind, change, selectedWarehouse, disabled, waits }: DetailsProps & { label: string }) {
  // A serial line's count is the number of its scanned serials, so its field is never editable and
  // the count can't drift away from them.
  const isSerial = isSerialTracking(line);

  // Takes a typed count in one of three ways: ignored, taken after a question, or taken at once if
  // mayCount allows it. With 5 available and stock going out of an adjustment, "5" is taken, while
  // "6" makes no patch and the line keeps its former count.
  const count = (text: string) => {
    // A field that reports the text it already has must not raise the question about the batches.
    if (text === line.physicalCount) return;
    // The assigned batches made up the former quantity, so they go in the same patch that brings
    // the new count. Kept, they would no longer add up, and lineFault would report the line.
    const discard = () => change({ ...withCount(line, text, kind), batchDetails: [] });
    if (isBatchTracking(line) && line.physicalCount !== '' && line.batchDetails.length)
      showAlertDialog(strings('confirm'), strings('discard_batch_changes'), strings('yes'), strings('no'), discard);
    else if (mayCount(line, text, kind)) change(withCount(line, text, kind));
  };
  // Serves both the press on a serial field and the tracking button beside the count.
  const scan = () => {
    // Neither of the two is disabled while a product is on its way. Numbers scanned now would
    // belong to the former product, and withProduct would clear them on its arrival.
    if (waits) return;
    if (!selectedWarehouse) return displayError({ title: strings('alert'), message: strings('msg_select_warehouse') });
    openRoute('InventoryAuditScannerScreen', {
      type: line.stockType,
      productData: line,
      selectedWarehouse,
      isStockTransfer: kind === 'STOCK_TRANSFER',
      isStockAdjustment: kind === 'STOCK_ADJUSTMENT',
      // The entries are laid over the line as it was when the scanner opened. For serials this
      // sets the numbers and the count together, for batches only the numbers.
      onBarcodeRead: (entries) => change(withScanned(line, entries, kind)),
    });
  };

  // On a serial line the field lets touches through, so that the Touchable around it gets the
  // press and opens the scanner. With pointer events left on, the field itself would take the
  // press.
  const field = (
    <TextInputView
      key={String(waits)}
      value={line.physicalCount}
      onChange={count}
      label={label}
      placeholder={strings(isSerial ? 'qty' : 'enter_qty')}
      keyboardType="decimal-pad"
      isSingleLine
      editable={!disabled && !isSerial && !waits}
      pointerEvents={isSerial ? 'none' : 'auto'}
      testID={`StockQuantity${index}`}
    />
  );
  // The tracking button appears for serials, and for batches once the count moves something: a
  // batch line without a count has nothing to assign yet.
  return (
    <Column label={label}>
      <View style={styles.count}>
        <View style={styles.column}>
          {isSerial ? (
            <Touchable onPress={scan} disabled={disabled} aria-label={label}>
              {field}
            </Touchable>
          ) : (
            field
          )}
        </View>
        {!disabled && offersTracking(line, kind) && (
          <IconButton
            name="qr-code-scanner"
            color={ApplicationTheme.secondary}
            label={strings('stock_serials_and_batches')}
            onPress={scan}
            testID={`stockLine${index}Tracking`}
          />
        )}
      </View>
    </Column>
  );
}

/**
 * Columns share the width equally, and the zero minimum keeps long content from widening its own
 * column at the cost of the others.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: dimension.horizontalDefault, paddingTop: dimension.verticalDefault },
  column: { flex: 1, minWidth: 0 },
  count: { flexDirection: 'row', alignItems: 'center' },
  value: { paddingVertical: 12 },
});
