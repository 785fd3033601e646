/*
 * Shows one line of a stock form and turns what is done in it into patches for the list that owns
 * the line; the row keeps no copy of the line. A product picked from the suggestions or read by
 * the scanner goes to the presenter first, which hands it back through takeProduct, at once or
 * after its purchase price was fetched. Only then does withProduct build the patch that puts it
 * into the line. Count, price, reason and notes skip the presenter and go out through the details
 * below the product field.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { RemoveButton } from '@/component/button/RemoveButton';
import { TextButton } from '@/component/button/TextButton';
import { FormBlock } from '@/component/form/FormBlock';
import { SuggestionField } from '@/component/form/SuggestionField';
import { displayError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import type { Warehouse } from '@/features/product/data/Warehouse';
import type { StockProductEntry, WarehouseProduct } from '../data/StockProductEntry';
import type { StockKind } from '../data/stockTypes';
import { InventoryAuditItemDetails } from './InventoryAuditItemDetails';
import { InventoryAuditPresenter } from './InventoryAuditPresenter';
import { type LinePatch, withProduct } from './lineRules';

/** What a row can do to its form's lines. It stays the same object, so that typing in one row redraws no other. */
export interface LineList {
  /**
   * The key is the line's own number from newLine, not its place in the list, so a patch that
   * arrives late still finds its line after others were removed.
   */
  change(key: number, patch: LinePatch): void;
  remove(key: number): void;
  holds(pid: string): boolean;
}

interface InventoryAuditItemProps {
  line: StockProductEntry;
  index: number;
  kind: StockKind;
  list: LineList;
  /** The products of the warehouse. */
  items: WarehouseProduct[];
  /**
   * Without a warehouse the row is still drawn, but its empty search asks for one and scanning is
   * refused.
   */
  selectedWarehouse?: Warehouse;
  disabled: boolean;
}

/** One product of an adjustment, a transfer or an audit. */
export const InventoryAuditItem = memo(function InventoryAuditItem({ line, index, kind, list, items, selectedWarehouse, disabled }: InventoryAuditItemProps) {
  const change = (patch: LinePatch) => list.change(line.key, patch);
  // Not a mere test: it also shows the alert for a product that the list already holds. Call it
  // once per attempt, or the alert comes twice.
  const isNew = ({ pid }: WarehouseProduct) => {
    if (list.holds(pid)) displayError({ title: strings('alert'), message: strings('duplicate_product') });
    return !list.holds(pid);
  };
  // Another line may have taken the product while its price was on the way.
  const [presenter, { refreshing: waits }] = usePresenter(InventoryAuditPresenter, {
    takeProduct: (product) => isNew(product) && change(withProduct(line, product, kind)),
  });

  const choose = (product: WarehouseProduct) => {
    // Only stock that comes in needs its purchase price fetched, so a duplicate is turned away
    // here before the request. The other lines are checked once, in takeProduct.
    if (line.stockType !== 'STOCK_IN') presenter.choose(product);
    else if (isNew(product)) presenter.chooseAtPurchasePrice(product);
  };
  /** At its valuation. One that has none yet would come in for nothing. */
  const takeScanned = (product: WarehouseProduct) => (product.unitPrice ? presenter.choose(product) : choose(product));
  const scan = () => {
    if (!selectedWarehouse) return displayError({ title: strings('alert'), message: strings('msg_select_warehouse') });
    // The scanner may hand back no product, and then the line stays as it was.
    openRoute('InventoryAuditScannerScreen', { type: 'PRODUCT_SEARCH', allProducts: items, onBarcodeRead: (product) => product && takeScanned(product) });
  };

  return (
    <FormBlock>
      <View style={styles.head}>
        <SuggestionField
          entries={items}
          value={line.name}
          onSelect={choose}
          placeholder={strings('stock_select_item')}
          noHitsText={strings(selectedWarehouse ? 'no_products_found' : 'msg_select_warehouse')}
          staysOpen
          busy={waits}
          disabled={disabled}
          style={styles.product}
          testID={`stockLine${index}Product`}
        />
        {!disabled && <TextButton icon="qr-code-scanner" text={strings('scan')} onPress={scan} style={styles.scan} testID={`stockLine${index}Scan`} />}
      </View>
      <InventoryAuditItemDetails
        line={line}
        index={index}
        kind={kind}
        change={change}
        selectedWarehouse={selectedWarehouse}
        disabled={disabled}
        waits={waits}
      />
      {!disabled && <RemoveButton onPress={() => list.remove(line.key)} testID={`stockLine${index}Remove`} />}
    </FormBlock>
  );
});

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: dimension.horizontalSmall },
  product: { flex: 1 },
  scan: { minHeight: 48 },
});
