/*
 * Starts from a stored audit if the route carries one, otherwise from a new one with the given
 * items. useStockForm holds the values, and StockFormPage draws the lines below the warehouse row.
 */
import { WarehouseRow } from '@/component/form/WarehouseRow';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { StockFormPage } from './StockFormPage';
import { auditIn, newAudit, storedAudit } from './stockDesigns';
import { useStockForm } from './useStockForm';

/** Counts the stock of one warehouse. A stored audit is only read. */
export function InventoryAudit({ route }: ScreenProps<'InventoryAudit'>) {
  const params = route.params ?? {};
  const stockForm = useStockForm(params.stock ? storedAudit(params.stock) : newAudit(params.items), params);
  const { form, presenter, startLinesAnew, isStored } = stockForm;
  const { warehouses, warehouse } = form.values;

  // A new audit hides its lines until a warehouse is chosen; a stored one shows them regardless.
  // startLinesAnew is told whether the choice equals the present warehouse, and is given the
  // change to carry out.
  return (
    <StockFormPage stockForm={stockForm} title={strings('inventory_audit')} withoutLines={!warehouse && !isStored}>
      <WarehouseRow
        warehouse={warehouse}
        options={warehouses}
        onChosen={(chosen) => startLinesAnew(chosen.code === warehouse?.code, () => auditIn(chosen, presenter, form.change, params.items))}
        disabled={isStored}
        testIdPrefix="stockWarehouse"
      />
    </StockFormPage>
  );
}
